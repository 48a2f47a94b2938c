using System.Runtime;

/// <summary>
/// .NET compiles much of what it runs only when that is first needed: a press that opens a match then holds up the picture. It
/// can note what an evening needed, and compile that the next time on another thread, before anybody asks for it.
/// </summary>
/// <param name="folder">Keeps the notes. A process has one.</param>
public sealed class KnownCode(string folder) : IDisposable
{
    const string FileName = "known.code";

    readonly string notes = Path.Combine(folder, FileName);
    byte[]? before;

    /// <summary>Gets ready what was needed the last time, and notes what is needed from now on.</summary>
    public void Begin()
    {
        Dispose(); // the title may come back
        before = File.Exists(notes) ? File.ReadAllBytes(notes) : [];
        ProfileOptimization.SetProfileRoot(folder);
        ProfileOptimization.StartProfile(FileName);
    }

    /// <summary>
    /// Writes the notes, unless there is much less in them than before: after a short look at the lobby the next match should
    /// still open at once.
    /// </summary>
    public void Dispose()
    {
        if (before is null)
            return;
        ProfileOptimization.StartProfile(""); // ends the last one, and writes it
        if (File.Exists(notes) && new FileInfo(notes).Length < before.Length * 3L / 4)
            File.WriteAllBytes(notes, before);
        before = null;
    }
}
