using System.Buffers.Binary;

namespace Engine;

/// <summary>Reads the type and size of a picture file. The renderer decodes the pixels.</summary>
public static class PictureHeaderReader
{
    /// <summary>Number of bytes that are needed to read the size of a PNG or QOI picture.</summary>
    public const int StartLength = 24;

    static ReadOnlySpan<byte> PngStart => [0x89, (byte)'P', (byte)'N', (byte)'G'];
    static ReadOnlySpan<byte> JpgStart => [0xFF, 0xD8, 0xFF];

    /// <summary>Returns the file extension for a picture's format, such as ".png".</summary>
    /// <exception cref="InvalidDataException">Thrown if the file isn't a PNG, QOI or JPEG picture.</exception>
    public static string GetExtension(ReadOnlySpan<byte> bytes) =>
        bytes.StartsWith(PngStart) ? ".png"
        : bytes.StartsWith("qoif"u8) ? ".qoi"
        : bytes.StartsWith(JpgStart) ? ".jpg"
        : throw new InvalidDataException("not a PNG, QOI or JPEG picture");

    public static Picture Describe(string name, byte[] bytes) => Describe(name, bytes, () => bytes);

    /// <param name="start">
    /// The beginning of the file. JPEG pictures need the whole file, because the position of their size varies.
    /// </param>
    public static Picture Describe(string name, ReadOnlySpan<byte> start, Func<byte[]?> read)
    {
        var (width, height) = GetExtension(start) switch
        {
            ".png" => SizeAt(start, 16),
            ".qoi" => SizeAt(start, 4),
            _ => SizeOfJpg(start),
        };
        if (width is <= 0 or > 16384 || height is <= 0 or > 16384)
            throw new InvalidDataException($"invalid size of {width} x {height} pixels");
        return new Picture(name, width, height) { ReadFile = read };
    }

    static (int Width, int Height) SizeAt(ReadOnlySpan<byte> bytes, int at) => bytes.Length < at + 8
        ? throw new InvalidDataException("the file ends too early")
        : (BinaryPrimitives.ReadInt32BigEndian(bytes[at..]), BinaryPrimitives.ReadInt32BigEndian(bytes[(at + 4)..]));

    /// <summary>Returns the size of a JPEG picture, which is stored in the start-of-frame segment.</summary>
    static (int Width, int Height) SizeOfJpg(ReadOnlySpan<byte> bytes)
    {
        const int tables = 0xC4, extension = 0xC8, arithmetic = 0xCC;
        var at = 2;
        while (at + 9 <= bytes.Length && bytes[at] == 0xFF)
        {
            if (bytes[at + 1] is >= 0xC0 and <= 0xCF and not (tables or extension or arithmetic))
            {
                return (
                    BinaryPrimitives.ReadUInt16BigEndian(bytes[(at + 7)..]),
                    BinaryPrimitives.ReadUInt16BigEndian(bytes[(at + 5)..]));
            }
            at += 2 + BinaryPrimitives.ReadUInt16BigEndian(bytes[(at + 2)..]);
        }
        throw new InvalidDataException("the file ends too early");
    }
}
