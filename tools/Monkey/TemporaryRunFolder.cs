/// <summary>The temporary files of a run. Folders of earlier runs that were killed are deleted at the start.</summary>
sealed class TemporaryRunFolder : IDisposable
{
    const string Prefix = "monkey-", MarkName = "in-use";

    readonly string folder;

    /// <summary>A locked file that marks the folder as in use. The system releases it when the program ends.</summary>
    readonly FileStream lockFile;

    public TemporaryRunFolder()
    {
        foreach (var left in Directory.GetDirectories(Path.GetTempPath(), Prefix + "*"))
            RemoveUnused(left);
        folder = Directory.CreateTempSubdirectory(Prefix).FullName;
        lockFile = Take(folder, FileMode.CreateNew);
        foreach (var place in new[] { "TMPDIR", "TMP" }) // Unix uses the first variable, Windows the second
            Environment.SetEnvironmentVariable(place, folder);
    }

    public void Dispose()
    {
        lockFile.Dispose();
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
            // Another run is using this folder, or it can't be deleted.
        }
    }

    static FileStream Take(string folder, FileMode mode) =>
        new(Path.Combine(folder, MarkName), mode, FileAccess.ReadWrite, FileShare.None);
}
