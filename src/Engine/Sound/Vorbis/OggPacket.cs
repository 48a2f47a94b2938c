namespace Engine;

/// <summary>A packet from an Ogg file. Its bits are read one by one, starting with the lowest bit of each byte.</summary>
sealed class OggPacket
{
    byte[] bytes = new byte[4096];
    int length, at;

    /// <summary>Whether more bits were read than the packet contains. The missing bits are 0.</summary>
    public bool IsOver { get; private set; }

    public void Clear() => (length, at, IsOver) = (0, 0, false);

    public void Add(ReadOnlySpan<byte> part)
    {
        if (length + part.Length > bytes.Length)
            Array.Resize(ref bytes, 2 * bytes.Length);
        part.CopyTo(bytes.AsSpan(length));
        length += part.Length;
    }

    public bool ReadFlag() => ReadBit() != 0;

    public int ReadBit()
    {
        if (at >= 8 * length)
        {
            IsOver = true;
            return 0;
        }
        return bytes[at >> 3] >> (at++ & 7) & 1;
    }

    public int Read(int bits)
    {
        var value = 0;
        for (var i = 0; i < bits; i++)
            value |= ReadBit() << i;
        return value;
    }

    /// <summary>Reads a number with as many bits as its highest possible value needs.</summary>
    public int ReadUpTo(int highest) => Read(32 - int.LeadingZeroCount(highest));

    /// <summary>Reads an index and returns the array's element at that index.</summary>
    public T Pick<T>(T[] all, int bits) =>
        Read(bits) is var number && number < all.Length ? all[number] : throw new InvalidDataException("an index is too high");
}
