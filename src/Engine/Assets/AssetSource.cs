namespace Engine;

/// <summary>Where files of content come from. Paths use "/" and are looked up without regard to case.</summary>
public interface IAssetSource
{
    /// <summary>The file's bytes, or none when there is no such file.</summary>
    byte[]? Read(string path);

    /// <summary>The file's first bytes, to see what it is without reading it all.</summary>
    /// <returns>How many have come; 0 also when there is no such file.</returns>
    int ReadStart(string path, Span<byte> start)
    {
        var bytes = Read(path).AsSpan();
        bytes = bytes[..Math.Min(bytes.Length, start.Length)];
        bytes.CopyTo(start);
        return bytes.Length;
    }

    bool Has(string path);

    /// <summary>Where the file lies on the disk, if it lies there by itself.</summary>
    string? FindFile(string path) => null;

    IEnumerable<string> Names { get; }
}

public sealed class NoAssets : IAssetSource
{
    public byte[]? Read(string path) => null;
    public bool Has(string path) => false;
    public IEnumerable<string> Names => [];
}

/// <summary>Files in a folder.</summary>
public sealed class FolderAssets : IAssetSource
{
    readonly Dictionary<string, string> files = new(StringComparer.OrdinalIgnoreCase);

    public FolderAssets(string folder)
    {
        if (!Directory.Exists(folder))
            return;
        foreach (var file in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories))
            files[Path.GetRelativePath(folder, file).Replace('\\', '/')] = file;
    }

    public IEnumerable<string> Names => files.Keys;
    public bool Has(string path) => files.ContainsKey(path);
    public string? FindFile(string path) => files.GetValueOrDefault(path);
    public byte[]? Read(string path) => files.TryGetValue(path, out var file) ? File.ReadAllBytes(file) : null;

    public int ReadStart(string path, Span<byte> start)
    {
        if (!files.TryGetValue(path, out var name))
            return 0;
        using var file = File.OpenHandle(name);
        return RandomAccess.Read(file, start, 0);
    }
}
