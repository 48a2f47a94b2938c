/// <summary>
/// Holds all temporary files of a run, and goes with it. The next run removes what killed ones have left: games make many files,
/// and a disk full of them stops everybody.
/// </summary>
sealed class RunFolder : IDisposable
{
    const string Prefix = "monkey-", MarkName = "in-use";

    readonly string folder;

    /// <summary>The system lets go of it with the program, however that ends.</summary>
    readonly FileStream mark;

    public RunFolder()
    {
        foreach (var left in Directory.GetDirectories(Path.GetTempPath(), Prefix + "*"))
            RemoveUnused(left);
        folder = Directory.CreateTempSubdirectory(Prefix).FullName;
        mark = Take(folder, FileMode.CreateNew);
        foreach (var place in new[] { "TMPDIR", "TMP" }) // on Unix, and on Windows
            Environment.SetEnvironmentVariable(place, folder);
    }

    public void Dispose()
    {
        mark.Dispose();
        RemoveUnused(folder);
    }

    static void RemoveUnused(string folder)
    {
        try
        {
            Take(folder, FileMode.Open).Dispose();
            Directory.Delete(folder, recursive: true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // somebody plays there, or removes it just now
        }
    }

    static FileStream Take(string folder, FileMode mode) =>
        new(Path.Combine(folder, MarkName), mode, FileAccess.ReadWrite, FileShare.None);
}
