namespace Engine;

/// <summary>Writes whole files or none: beside the old one first, then in its place.</summary>
public static class SafeFile
{
    /// <param name="isPrecious">Off for what may go with a power cut: then nobody waits for the disk.</param>
    public static void WriteLines(string path, IEnumerable<string> lines, bool isPrecious = true) =>
        Write(path, System.Text.Encoding.UTF8.GetBytes(string.Join('\n', lines) + "\n"), isPrecious);

    /// <param name="isPrivate">Other users of the computer can't read it.</param>
    public static void Write(string path, ReadOnlySpan<byte> bytes, bool isPrecious = true, bool isPrivate = true)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        var beside = path + ".new";
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (isPrivate && !OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        using (var file = new FileStream(beside, options))
        {
            file.Write(bytes);
            file.Flush(flushToDisk: isPrecious);
        }
        File.Move(beside, path, overwrite: true);
    }
}
