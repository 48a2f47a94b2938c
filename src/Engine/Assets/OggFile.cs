using System.Buffers.Binary;

namespace Engine;

/// <summary>Knows the pages of a sound's file, without decoding them.</summary>
public static class OggFile
{
    const int HeaderSize = 27;

    public static float Seconds(ReadOnlySpan<byte> file)
    {
        var lastPage = file.LastIndexOf("OggS"u8);
        if (lastPage < 0 || lastPage + 14 > file.Length)
            throw new InvalidDataException("not an Ogg Vorbis sound");
        return EndOf(file[lastPage..]) / (float)RateOf(file);
    }

    /// <summary>The file without the pages that are over before this second.</summary>
    /// <param name="early">Samples that are left before it.</param>
    public static byte[] From(ReadOnlySpan<byte> file, float second, out int early)
    {
        var sample = (long)(second * RateOf(file));
        var (first, at, begin) = (0, 0, 0L);
        for (; at + HeaderSize < file.Length && EndOf(file[at..]) <= sample; at += LengthOf(file[at..]))
        {
            begin = EndOf(file[at..]);
            if (begin == 0)
                first = at + LengthOf(file[at..]);
        }
        early = (int)(sample - begin);
        return [.. file[..first], .. file[at..]];
    }

    static int RateOf(ReadOnlySpan<byte> file)
    {
        var header = file.IndexOf("\u0001vorbis"u8);
        var rate = header < 0 || header + 16 > file.Length ? 0 : BinaryPrimitives.ReadInt32LittleEndian(file[(header + 12)..]);
        return rate > 0 ? rate : throw new InvalidDataException("no sample rate");
    }

    /// <summary>The sample with which a page ends; 0 for those that tell how to decode the others.</summary>
    static long EndOf(ReadOnlySpan<byte> page) => BinaryPrimitives.ReadInt64LittleEndian(page[6..]);

    static int LengthOf(ReadOnlySpan<byte> page)
    {
        int count = page[HeaderSize - 1];
        var length = HeaderSize + count;
        foreach (var part in page.Slice(HeaderSize, count))
            length += part;
        return length;
    }
}
