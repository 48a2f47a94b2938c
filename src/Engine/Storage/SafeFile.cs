namespace Engine;

/// <summary>Writes whole files or none: beside the old one first, then in its place.</summary>
public static class SafeFile
{
    /// <summary>Other users of the computer can't read it.</summary>
    static FileStreamOptions Own
    {
        get
        {
            var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
            if (!OperatingSystem.IsWindows())
                options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
            return options;
        }
    }

    /// <param name="isPrecious">Off for what may go with a power cut: then nobody waits for the disk.</param>
    public static void WriteLines(string path, IEnumerable<string> lines, bool isPrecious = true) =>
        Write(path, System.Text.Encoding.UTF8.GetBytes(string.Join('\n', lines) + "\n"), isPrecious);

    public static void Write(string path, ReadOnlySpan<byte> bytes, bool isPrecious = true)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        var beside = path + ".new";
        using (var file = new FileStream(beside, Own))
        {
            file.Write(bytes);
            file.Flush(flushToDisk: isPrecious);
        }
        File.Move(beside, path, overwrite: true);
    }
}
