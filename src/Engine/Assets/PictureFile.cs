using System.Buffers.Binary;

namespace Engine;

/// <summary>Reads a picture's size from its file; the pixels are decoded by the renderer.</summary>
public static class PictureFile
{
    private static ReadOnlySpan<byte> PngStart => [0x89, (byte)'P', (byte)'N', (byte)'G'];

    public static Picture Describe(string name, byte[] bytes)
    {
        if (bytes.Length < 24 || !bytes.AsSpan().StartsWith(PngStart)) throw new InvalidDataException("not a PNG picture");
        var width = BinaryPrimitives.ReadInt32BigEndian(bytes.AsSpan(16));
        var height = BinaryPrimitives.ReadInt32BigEndian(bytes.AsSpan(20));
        if (width is <= 0 or > 16384 || height is <= 0 or > 16384) throw new InvalidDataException($"size {width} x {height}");
        return new Picture(name, width, height) { FileBytes = bytes };
    }
}
