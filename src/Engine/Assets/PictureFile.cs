using System.Buffers.Binary;

namespace Engine;

/// <summary>Reads a picture's size from its file; the pixels are decoded by the renderer.</summary>
public static class PictureFile
{
    private static ReadOnlySpan<byte> PngStart => [0x89, (byte)'P', (byte)'N', (byte)'G'];

    public static bool IsPng(ReadOnlySpan<byte> bytes) => bytes.StartsWith(PngStart);

    public static Picture Describe(string name, byte[] bytes)
    {
        var sizeAt = IsPng(bytes) ? 16 : bytes.AsSpan().StartsWith("qoif"u8) ? 4 : throw new InvalidDataException("not a PNG or QOI picture");
        if (bytes.Length < sizeAt + 8) throw new InvalidDataException("the file ends too early");
        var width = BinaryPrimitives.ReadInt32BigEndian(bytes.AsSpan(sizeAt));
        var height = BinaryPrimitives.ReadInt32BigEndian(bytes.AsSpan(sizeAt + 4));
        if (width is <= 0 or > 16384 || height is <= 0 or > 16384) throw new InvalidDataException($"size {width} x {height}");
        return new Picture(name, width, height) { FileBytes = bytes };
    }
}
