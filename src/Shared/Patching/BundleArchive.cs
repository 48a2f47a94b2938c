using System.Buffers.Binary;
using System.Text;

/// <param name="Offset">The position of the file's content in the stream that contains the archive.</param>
public readonly record struct BundleArchiveEntry(string Name, long Offset, int Length);

/// <summary>
/// Reads and writes uncompressed archives of files. An archive contains the number of files, and for each file the length of the
/// name, the name, the length of the content and the content. All numbers are big-endian.
/// </summary>
public static class BundleArchive
{
    const int MaxNameBytes = 255;

    public static void Write(Stream archive, IReadOnlyCollection<(string Name, byte[] Bytes)> files)
    {
        WriteNumber(archive, files.Count);
        foreach (var (name, bytes) in files)
        {
            var nameBytes = Encoding.UTF8.GetBytes(name);
            if (nameBytes.Length is 0 or > MaxNameBytes)
                throw new ArgumentException($"\"{name}\" is not a valid file name in an archive: 1 to {MaxNameBytes} bytes fit.");
            WriteNumber(archive, nameBytes.Length);
            archive.Write(nameBytes);
            WriteNumber(archive, bytes.Length);
            archive.Write(bytes);
        }
    }

    /// <summary>Reads the entries one by one, so that the files before a damaged position can still be used.</summary>
    /// <param name="start">The position of the archive in the stream.</param>
    /// <exception cref="InvalidDataException">Thrown if the archive is damaged or incomplete.</exception>
    public static IEnumerable<BundleArchiveEntry> ReadEntries(Stream archive, long start = 0)
    {
        archive.Position = start;
        var count = ReadNumber(archive);
        for (var i = 0; i < count; i++)
        {
            var nameBytes = new byte[ReadNumber(archive) is >= 1 and <= MaxNameBytes and var length ? length : throw Damaged()];
            if (archive.ReadAtLeast(nameBytes, nameBytes.Length, throwOnEndOfStream: false) < nameBytes.Length)
                throw Damaged();
            var entry = new BundleArchiveEntry(
                Encoding.UTF8.GetString(nameBytes), archive.Position + sizeof(int), ReadNumber(archive));
            if (entry.Length < 0 || entry.Offset + entry.Length > archive.Length)
                throw Damaged();
            yield return entry;
            archive.Position = entry.Offset + entry.Length;
        }
    }

    static InvalidDataException Damaged() => new("The archive is damaged.");

    static void WriteNumber(Stream archive, int number)
    {
        Span<byte> bytes = stackalloc byte[sizeof(int)];
        BinaryPrimitives.WriteInt32BigEndian(bytes, number);
        archive.Write(bytes);
    }

    static int ReadNumber(Stream archive)
    {
        Span<byte> bytes = stackalloc byte[sizeof(int)];
        return archive.ReadAtLeast(bytes, bytes.Length, throwOnEndOfStream: false) == bytes.Length
            ? BinaryPrimitives.ReadInt32BigEndian(bytes)
            : throw Damaged();
    }
}
