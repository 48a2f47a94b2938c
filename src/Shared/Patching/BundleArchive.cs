using System.Buffers.Binary;
using System.Text;

/// <param name="Offset">The position of the file's content in the pack.</param>
public readonly record struct BundleArchiveEntry(string Name, long Offset, int Length);

/// <summary>
/// An uncompressed archive, used for bundles and expansion files. It contains the number of files, and for each file the length
/// of the name, the name, the length of the content and the content. All numbers are big-endian.
/// </summary>
public static class BundleArchive
{
    const int MaxNameBytes = 255;

    public static void Write(Stream pack, IReadOnlyCollection<(string Name, byte[] Bytes)> files)
    {
        WriteNumber(pack, files.Count);
        foreach (var (name, bytes) in files)
        {
            var nameBytes = Encoding.UTF8.GetBytes(name);
            if (nameBytes.Length is 0 or > MaxNameBytes)
                throw new ArgumentException($"\"{name}\" is not a valid file name in a pack: 1 to {MaxNameBytes} bytes fit.");
            WriteNumber(pack, nameBytes.Length);
            pack.Write(nameBytes);
            WriteNumber(pack, bytes.Length);
            pack.Write(bytes);
        }
    }

    /// <summary>Reads the entries one by one, so that the files before a damaged position can still be used.</summary>
    /// <param name="start">The position of the pack in the stream.</param>
    /// <exception cref="InvalidDataException">The pack is damaged or incomplete.</exception>
    public static IEnumerable<BundleArchiveEntry> Entries(Stream pack, long start = 0)
    {
        pack.Position = start;
        var count = ReadNumber(pack);
        for (var i = 0; i < count; i++)
        {
            var nameBytes = new byte[ReadNumber(pack) is >= 1 and <= MaxNameBytes and var length ? length : throw Damaged()];
            if (pack.ReadAtLeast(nameBytes, nameBytes.Length, throwOnEndOfStream: false) < nameBytes.Length)
                throw Damaged();
            var entry = new BundleArchiveEntry(Encoding.UTF8.GetString(nameBytes), pack.Position + sizeof(int), ReadNumber(pack));
            if (entry.Length < 0 || entry.Offset + entry.Length > pack.Length)
                throw Damaged();
            yield return entry;
            pack.Position = entry.Offset + entry.Length;
        }
    }

    static InvalidDataException Damaged() => new("The pack is damaged.");

    static void WriteNumber(Stream pack, int number)
    {
        Span<byte> bytes = stackalloc byte[sizeof(int)];
        BinaryPrimitives.WriteInt32BigEndian(bytes, number);
        pack.Write(bytes);
    }

    static int ReadNumber(Stream pack)
    {
        Span<byte> bytes = stackalloc byte[sizeof(int)];
        return pack.ReadAtLeast(bytes, bytes.Length, throwOnEndOfStream: false) == bytes.Length
            ? BinaryPrimitives.ReadInt32BigEndian(bytes)
            : throw Damaged();
    }
}
