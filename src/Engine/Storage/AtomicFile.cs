namespace Engine;

/// <summary>
/// Reads and writes small files. New contents replace the old file at once, so that a crash can't leave a half-written file.
/// Files that can't be read are treated as missing.
/// </summary>
public static class AtomicFile
{
    /// <summary>Reads a file. Returns null if it doesn't exist or can't be read.</summary>
    public static byte[]? Read(string path) => Read(path, File.ReadAllBytes);

    /// <summary>Reads the lines of a file. Returns null if it doesn't exist or can't be read.</summary>
    public static string[]? ReadLines(string path) => Read(path, File.ReadAllLines);

    /// <summary>Writes lines of text to a file in UTF-8. See <see cref="Write"/> for the parameters.</summary>
    public static void WriteLines(string path, IEnumerable<string> lines, bool isPrecious = true) =>
        Write(path, System.Text.Encoding.UTF8.GetBytes(string.Join('\n', lines) + "\n"), isPrecious);

    /// <param name="isPrecious">
    /// Whether the data must survive a power failure. If not, writing doesn't wait for the disk, and isn't retried if another
    /// program has the file open.
    /// </param>
    /// <param name="isPrivate">Whether only the current user can read the file. Has no effect on Windows.</param>
    public static void Write(string path, ReadOnlySpan<byte> bytes, bool isPrecious = true, bool isPrivate = true)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        var temporaryPath = path + ".new";
        Change(() => File.Delete(temporaryPath)); // a leftover file of another user can be deleted, but not overwritten
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (isPrivate && !OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        using (var file = new FileStream(temporaryPath, options))
        {
            file.Write(bytes);
            file.Flush(flushToDisk: isPrecious);
        }
        Change(() => File.Move(temporaryPath, path, overwrite: true));

        void Change(Action change)
        {
            if (isPrecious)
                LockedFileRetry.Run(change);
            else
                change();
        }
    }

    /// <summary>Deletes a file. If that fails, a warning is logged.</summary>
    public static void Delete(string path)
    {
        try
        {
            File.Delete(path);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warn($"{path} can't be deleted: {e.Message}");
        }
    }

    static T? Read<T>(string path, Func<string, T> read) where T : class
    {
        try
        {
            return File.Exists(path) ? read(path) : null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warn($"{path} can't be read: {e.Message}");
            return null;
        }
    }
}
