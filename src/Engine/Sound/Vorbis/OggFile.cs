using System.Buffers.Binary;

namespace Engine;

/// <summary>A sound's file: packets one after the other, cut into pages.</summary>
sealed class OggFile(byte[] file)
{
    const int HeaderLength = 27, HighestRate = 192_000;

    /// <summary>A part as long as this goes on in the next one, perhaps on the next page.</summary>
    const int LongestPart = 255;

    int at;

    /// <summary>The lengths of the page's parts that are still to be read.</summary>
    ReadOnlyMemory<byte> parts;

    /// <summary>Where reading can go on later.</summary>
    public (int At, ReadOnlyMemory<byte> Parts) Place
    {
        get => (at, parts);
        set => (at, parts) = value;
    }

    public static float Seconds(ReadOnlySpan<byte> file) => LengthOf(file) / (float)RateOf(file);

    /// <summary>Samples of one side, as the last page counts them.</summary>
    public static int LengthOf(ReadOnlySpan<byte> file)
    {
        var last = file.LastIndexOf("OggS"u8);
        var length = last < 0 || last + HeaderLength > file.Length
            ? -1
            : BinaryPrimitives.ReadInt32LittleEndian(file[(last + 6)..]);
        return length >= 0 ? length : throw new InvalidDataException("it is no Ogg sound");
    }

    /// <returns>False at the file's end.</returns>
    public bool Read(Packet packet)
    {
        packet.Clear();
        while (parts.Length > 0 || TurnPage())
        {
            int length = parts.Span[0];
            parts = parts[1..];
            if (at + length > file.Length)
                return false;
            packet.Add(file.AsSpan(at, length));
            at += length;
            if (length < LongestPart)
                return true;
        }
        return false;
    }

    static int RateOf(ReadOnlySpan<byte> file)
    {
        var header = file.IndexOf("\u0001vorbis"u8);
        var rate = header < 0 || header + 16 > file.Length ? 0 : BinaryPrimitives.ReadInt32LittleEndian(file[(header + 12)..]);
        return rate is > 0 and <= HighestRate ? rate : throw new InvalidDataException("it has no sample rate");
    }

    bool TurnPage()
    {
        var page = file.AsMemory(at);
        if (page.Length < HeaderLength || !page.Span.StartsWith("OggS"u8))
            return false;
        int count = page.Span[HeaderLength - 1];
        if (page.Length < HeaderLength + count)
            return false;
        parts = page.Slice(HeaderLength, count);
        at += HeaderLength + count;
        return count > 0 || TurnPage();
    }
}
