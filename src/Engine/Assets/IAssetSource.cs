namespace Engine;

/// <summary>Provides the game's content files. Paths use "/" and ignore case.</summary>
public interface IAssetSource
{
    /// <summary>Returns the contents of a file, or null if it doesn't exist.</summary>
    byte[]? Read(string path);

    /// <summary>Reads the first bytes of a file, for example to find out the type of a picture.</summary>
    /// <returns>Returns the number of bytes that were read, or 0 if the file doesn't exist.</returns>
    int ReadStart(string path, Span<byte> start)
    {
        var bytes = Read(path).AsSpan();
        bytes = bytes[..Math.Min(bytes.Length, start.Length)];
        bytes.CopyTo(start);
        return bytes.Length;
    }

    bool Has(string path);

    /// <summary>Returns where a content file is on the disk. Null if it doesn't exist or is part of a larger file.</summary>
    string? FindFile(string path) => null;

    IEnumerable<string> Names { get; }
}

public sealed class EmptyAssetSource : IAssetSource
{
    public byte[]? Read(string path) => null;
    public bool Has(string path) => false;
    public IEnumerable<string> Names => [];
}

/// <summary>Provides the content files in a folder. Files that are added to the folder later aren't found.</summary>
public sealed class FolderAssetSource : IAssetSource
{
    readonly Dictionary<string, string> files = new(StringComparer.OrdinalIgnoreCase);

    public FolderAssetSource(string folder)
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
