using System.Runtime;
using Engine;

/// <summary>
/// .NET compiles much of what it runs only when that is first needed: a press that opens a match then holds up the picture. It
/// can note what an evening needed, and compile that the next time on another thread, before anybody asks for it.
/// Of a game in a single file, and on a single core, it notes nothing.
/// </summary>
/// <param name="notes">Their file. A process has one folder for such files.</param>
public sealed class KnownCode(string notes) : IDisposable
{
    readonly Lock gate = new();
    byte[]? before;
    bool isOver;

    /// <summary>Gets ready what was needed the last time, and notes what is needed from now on. Works on any thread.</summary>
    public void Begin()
    {
        lock (gate)
        {
            if (isOver || before is not null)
                return;
            before = SafeFile.Read(notes) ?? [];
            ProfileOptimization.SetProfileRoot(Path.GetDirectoryName(notes)!);
            ProfileOptimization.StartProfile(Path.GetFileName(notes));
        }
    }

    /// <summary>
    /// Writes the notes, unless there is much less in them than before: after a short look at the lobby the next match should
    /// still open at once.
    /// </summary>
    public void Dispose()
    {
        lock (gate)
        {
            isOver = true;
            if (before is null)
                return;
            ProfileOptimization.StartProfile(""); // ends the last one, and writes it
            try
            {
                if (File.Exists(notes) && new FileInfo(notes).Length < before.Length * 3L / 4)
                    File.WriteAllBytes(notes, before);
            }
            catch (Exception trouble) when (trouble is IOException or UnauthorizedAccessException)
            {
                // a full disk: then the next match opens like the first one
            }
            before = null;
        }
    }
}
