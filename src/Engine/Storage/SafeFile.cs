namespace Engine;

/// <summary>
/// The player's small files. They are written whole or not at all: beside the old one first, then in its place. One that can't
/// be read, such as root's after a start with <c>sudo</c>, is like none, and the next that is written takes its place.
/// </summary>
public static class SafeFile
{
    /// <returns>None without a file that can be read.</returns>
    public static byte[]? Read(string path) => Read(path, File.ReadAllBytes);

    /// <returns>None without a file that can be read.</returns>
    public static string[]? ReadLines(string path) => Read(path, File.ReadAllLines);

    /// <param name="isPrecious">
    /// Off for what may go with a power cut: then nobody waits for the disk, nor for a tool that holds the file.
    /// </param>
    public static void WriteLines(string path, IEnumerable<string> lines, bool isPrecious = true) =>
        Write(path, System.Text.Encoding.UTF8.GetBytes(string.Join('\n', lines) + "\n"), isPrecious);

    /// <param name="isPrivate">Other users of the computer can't read it.</param>
    public static void Write(string path, ReadOnlySpan<byte> bytes, bool isPrecious = true, bool isPrivate = true)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        var beside = path + ".new";
        Change(() => File.Delete(beside)); // half a file of somebody else's couldn't be written to
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (isPrivate && !OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        using (var file = new FileStream(beside, options))
        {
            file.Write(bytes);
            file.Flush(flushToDisk: isPrecious);
        }
        Change(() => File.Move(beside, path, overwrite: true));

        void Change(Action change)
        {
            if (isPrecious)
                HeldFile.Await(change);
            else
                change();
        }
    }

    /// <summary>What can't be deleted stays.</summary>
    public static void Delete(string path)
    {
        try
        {
            File.Delete(path);
        }
        catch (Exception trouble) when (trouble is IOException or UnauthorizedAccessException)
        {
            Log.Warn($"{path} can't be deleted: {trouble.Message}");
        }
    }

    static T? Read<T>(string path, Func<string, T> read) where T : class
    {
        try
        {
            return File.Exists(path) ? read(path) : null;
        }
        catch (Exception trouble) when (trouble is IOException or UnauthorizedAccessException)
        {
            Log.Warn($"{path} can't be read: {trouble.Message}");
            return null;
        }
    }
}
