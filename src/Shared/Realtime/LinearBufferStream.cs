namespace G.Network;

/// <summary>
/// A byte buffer of fixed size. New bytes are added at the end, and the oldest bytes are read first. Call <see cref="Optimize"/>
/// from time to time to make room for new bytes. The class isn't thread-safe.
/// </summary>
public sealed class LinearBufferStream(int capacity) : Stream
{
    readonly byte[] buffer = new byte[capacity];
    int readable, offsetR, offsetW;
    int backupReadable = -1, backupOffsetR = -1, backupOffsetW = -1;

    public int Capacity => buffer.Length;
    public int Readable => readable;
    public int Writable => Capacity - offsetW;

    public ArraySegment<byte> ReadableArraySegment => new(buffer, offsetR, readable);
    public ArraySegment<byte> WritableArraySegment => Writable > 0 ? new(buffer, offsetW, Writable) : default;

    public override bool CanRead => true;
    public override bool CanWrite => true;
    public override bool CanSeek => false;
    public override long Length => throw new NotSupportedException();
    public override long Position
    {
        get => throw new NotSupportedException();
        set => throw new NotSupportedException();
    }

    /// <summary>Copies the next bytes without removing them from the buffer.</summary>
    public int Peek(byte[] destination, int offset, int count)
    {
        ValidateBufferArguments(destination, offset, count);
        return Peek(destination.AsSpan(offset, count));
    }

    public int Peek(Span<byte> destination)
    {
        var count = Math.Min(readable, destination.Length);
        buffer.AsSpan(offsetR, count).CopyTo(destination);
        return count;
    }

    public override int Read(byte[] destination, int offset, int count)
    {
        ValidateBufferArguments(destination, offset, count);
        return Read(destination.AsSpan(offset, count));
    }

    public override int Read(Span<byte> destination)
    {
        var count = Peek(destination);
        offsetR += count;
        readable -= count;
        return count;
    }

    public override void Write(byte[] source, int offset, int count)
    {
        ValidateBufferArguments(source, offset, count);
        Write(source.AsSpan(offset, count));
    }

    public override void Write(ReadOnlySpan<byte> source)
    {
        if (source.Length > Writable)
            throw new ArgumentException($"{source.Length} bytes don't fit: there is room for {Writable}.", nameof(source));
        source.CopyTo(buffer.AsSpan(offsetW));
        OnWrite(source.Length);
    }

    /// <summary>Removes the oldest bytes after the caller has read them, for example with <c>Peek</c>.</summary>
    public bool OnRead(int count)
    {
        if ((uint)count > (uint)readable)
            return false;
        readable -= count;
        offsetR += count;
        if (readable == 0)
            Reset();
        return true;
    }

    /// <summary>Makes new bytes readable, after the caller has written them to <see cref="WritableArraySegment"/>.</summary>
    public bool OnWrite(int count)
    {
        if ((uint)count > (uint)Writable)
            return false;
        offsetW += count;
        readable += count;
        return true;
    }

    /// <summary>Moves unread bytes to the start of the buffer to make space. Does nothing if there are no unread bytes.</summary>
    public void Optimize()
    {
        if (readable < 1 || offsetR < 1)
            return;
        Buffer.BlockCopy(buffer, offsetR, buffer, 0, readable);
        offsetR = 0;
        offsetW = readable;
    }

    /// <summary>Saves the positions for reading and writing, so that <see cref="Restore"/> can return to them.</summary>
    public void Save() => (backupReadable, backupOffsetR, backupOffsetW) = (readable, offsetR, offsetW);

    public void Restore()
    {
        if (backupReadable < 0)
            throw new InvalidOperationException("Nothing was saved: call Save before Restore.");
        (readable, offsetR, offsetW) = (backupReadable, backupOffsetR, backupOffsetW);
    }

    public override void Flush() => Reset();

    public void Reset() => readable = offsetR = offsetW = 0;

    public override long Seek(long offset, SeekOrigin origin) => throw new NotSupportedException();

    public override void SetLength(long value) => throw new NotSupportedException();
}
