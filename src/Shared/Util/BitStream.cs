namespace G.Util;

/// <summary>Reads and writes a byte array bit by bit, highest bit first. Positions, offsets and lengths are in bits.</summary>
public sealed class BitStream(byte[] source) : Stream
{
    public BitStream(int byteCount) : this(new byte[byteCount])
    {
    }

    public byte[] Source { get; } = source;

    public override long Position { get; set; }

    public override long Length => 8L * Source.Length;

    public override bool CanRead => true;
    public override bool CanSeek => true;
    public override bool CanWrite => true;

    /// <summary>Reads bits into the start of the buffer. The offset is the number of bits to skip in the stream.</summary>
    public override int Read(byte[] buffer, int offset, int count)
    {
        Position += offset;
        var read = (int)Math.Clamp(Length - Position, 0, count);
        for (var i = 0; i < read; i++)
            Copy(Source, Position++, buffer, i);
        return read;
    }

    /// <summary>Writes bits of the buffer, starting at the offset. Bits that don't fit into the stream are dropped.</summary>
    public override void Write(byte[] buffer, int offset, int count)
    {
        for (var end = Math.Min(Position + count, Length); Position < end; Position++)
            Copy(buffer, offset++, Source, Position);
    }

    public override long Seek(long offset, SeekOrigin origin) => Position = offset + origin switch
    {
        SeekOrigin.Current => Position,
        SeekOrigin.End => Length,
        _ => 0,
    };

    public override void Flush() => throw new NotSupportedException();

    public override void SetLength(long value) => throw new NotSupportedException();

    static void Copy(byte[] from, long fromBit, byte[] to, long toBit)
    {
        var mask = (byte)(0x80 >> (int)(toBit & 7));
        var set = (from[fromBit >> 3] << (int)(fromBit & 7) & 0x80) != 0;
        to[toBit >> 3] = (byte)(set ? to[toBit >> 3] | mask : to[toBit >> 3] & ~mask);
    }
}
