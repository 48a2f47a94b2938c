namespace Engine;

/// <summary>Writes whole files or none: beside the old one first, then in its place.</summary>
public static class SafeFile
{
    public static void WriteLines(string path, IEnumerable<string> lines) =>
        Write(path, System.Text.Encoding.UTF8.GetBytes(string.Join('\n', lines) + "\n"));

    public static void Write(string path, ReadOnlySpan<byte> bytes)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        var beside = path + ".new";
        using (var file = new FileStream(beside, FileMode.Create, FileAccess.Write))
        {
            file.Write(bytes);
            file.Flush(flushToDisk: true);
        }
        File.Move(beside, path, overwrite: true);
    }
}
