using Engine;
using Microsoft.Win32.SafeHandles;

/// <summary>Reads the files in a bundle from the disk. Can be used from any thread.</summary>
public sealed class BundleAssetSource : IAssetSource, IDisposable
{
    readonly Dictionary<string, BundleArchiveEntry> entries;
    readonly SafeFileHandle file;

    /// <summary>Opens the bundle that begins at the given position of a file.</summary>
    /// <exception cref="InvalidDataException">Thrown if the bundle is damaged.</exception>
    public BundleAssetSource(string path, long start = 0)
    {
        using (var pack = File.OpenRead(path))
            entries = BundleArchive.ReadEntries(pack, start).ToDictionary(entry => entry.Name, StringComparer.OrdinalIgnoreCase);
        file = File.OpenHandle(path, share: FileShare.ReadWrite | FileShare.Delete);
    }

    public IEnumerable<string> Names => entries.Keys;

    public bool Has(string path) => entries.ContainsKey(path);

    public byte[]? Read(string path)
    {
        if (!entries.TryGetValue(path, out var entry))
            return null;
        var bytes = new byte[entry.Length];
        for (var read = 0; read < bytes.Length;)
        {
            var count = RandomAccess.Read(file, bytes.AsSpan(read), entry.Offset + read);
            if (count == 0)
                throw new InvalidDataException("The bundle ends too early.");
            read += count;
        }
        return bytes;
    }

    public int ReadStart(string path, Span<byte> start) => entries.TryGetValue(path, out var entry)
        ? RandomAccess.Read(file, start[..(int)Math.Min(entry.Length, start.Length)], entry.Offset)
        : 0;

    public void Dispose() => file.Dispose();
}
