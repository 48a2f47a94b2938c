using System.Buffers.Binary;

namespace Engine;

/// <summary>Reads a sound's length from its Ogg pages, without decoding it.</summary>
public static class OggFile
{
    public static float Seconds(ReadOnlySpan<byte> file)
    {
        var header = file.IndexOf("\u0001vorbis"u8);
        var lastPage = file.LastIndexOf("OggS"u8);
        if (header < 0 || lastPage < 0 || header + 16 > file.Length || lastPage + 14 > file.Length)
            throw new InvalidDataException("not an Ogg Vorbis sound");
        var rate = BinaryPrimitives.ReadInt32LittleEndian(file[(header + 12)..]);
        var samples = BinaryPrimitives.ReadInt64LittleEndian(file[(lastPage + 6)..]);
        return rate <= 0 ? throw new InvalidDataException("no sample rate") : samples / (float)rate;
    }
}
