using System.Buffers.Binary;

namespace Engine;

/// <summary>Reads packets from an Ogg file. Packets are divided into segments, and segments are grouped into pages.</summary>
sealed class OggFile(byte[] file)
{
    const int HeaderLength = 27, HighestRate = 192_000;

    /// <summary>Maximum length of a segment in bytes. After such a segment, the packet continues in the next one.</summary>
    const int MaxSegmentLength = 255;

    int at;

    /// <summary>The lengths of the segments on the current page that haven't been read yet.</summary>
    ReadOnlyMemory<byte> segments;

    /// <summary>The reading position, which can be saved and restored.</summary>
    public (int At, ReadOnlyMemory<byte> Segments) Position
    {
        get => (at, segments);
        set => (at, segments) = value;
    }

    public static float Seconds(ReadOnlySpan<byte> file) => GetSampleCount(file) / (float)RateOf(file);

    /// <summary>Returns the number of samples per channel, which is stored in the last page.</summary>
    public static int GetSampleCount(ReadOnlySpan<byte> file)
    {
        var last = file.LastIndexOf("OggS"u8);
        var length = last < 0 || last + HeaderLength > file.Length
            ? -1
            : BinaryPrimitives.ReadInt32LittleEndian(file[(last + 6)..]);
        return length >= 0 ? length : throw new InvalidDataException("it isn't an Ogg file");
    }

    /// <summary>Reads the next packet. Returns false at the end of the file.</summary>
    public bool Read(OggPacket packet)
    {
        packet.Clear();
        while (segments.Length > 0 || ReadPage())
        {
            int length = segments.Span[0];
            segments = segments[1..];
            if (at + length > file.Length)
                return false;
            packet.Add(file.AsSpan(at, length));
            at += length;
            if (length < MaxSegmentLength)
                return true;
        }
        return false;
    }

    static int RateOf(ReadOnlySpan<byte> file)
    {
        var header = file.IndexOf("\u0001vorbis"u8);
        var rate = header < 0 || header + 16 > file.Length ? 0 : BinaryPrimitives.ReadInt32LittleEndian(file[(header + 12)..]);
        return rate is > 0 and <= HighestRate ? rate : throw new InvalidDataException("its sample rate is missing or invalid");
    }

    bool ReadPage()
    {
        var page = file.AsMemory(at);
        if (page.Length < HeaderLength || !page.Span.StartsWith("OggS"u8))
            return false;
        int count = page.Span[HeaderLength - 1];
        if (page.Length < HeaderLength + count)
            return false;
        segments = page.Slice(HeaderLength, count);
        at += HeaderLength + count;
        return count > 0 || ReadPage();
    }
}
