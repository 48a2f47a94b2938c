using System.Buffers.Binary;
using System.Net;
using System.Net.Sockets;
using G.Util;

namespace G.Network;

/// <summary>Takes one frame's plain body; false when it makes no sense and the connection should close.</summary>
public delegate bool FrameHandler(ReadOnlyMemory<byte> body, KeyIndex key);

/// <summary>
/// One socket that carries frames, at either end: two bytes of total length, one that names the key, the body.
/// It serves one connection only, so what completes late can never touch the next one.
/// </summary>
/// <param name="socket">Connected; it now belongs to this object.</param>
/// <param name="arrived">Called on a worker thread when there is something to process, or the connection has ended.</param>
public sealed class FrameConnection(Socket socket, Action? arrived = null)
{
    public const int BufferSize = 16384;
    public const int MaxBody = 4096;
    const int HeaderSize = 3;

    readonly byte[] recvBuffer = new byte[BufferSize];
    readonly LinearBufferStream recvStream = new(BufferSize);
    readonly SemaphoreSlim room = new(0);
    readonly Lock receiving = new(), sending = new();
    LinearBufferStream queued = new(BufferSize), flying = new(BufferSize);
    bool starved, flushing;
    long framesSent, framesRead;
    int closed;

    /// <summary>Whether either side has hung up. Frames that came before can still be read.</summary>
    public bool Closed => Volatile.Read(ref closed) != 0;

    /// <summary>Something has come that nobody has taken from the line yet. It may be its end.</summary>
    public bool HasNews
    {
        get
        {
            try
            {
                return Closed || socket.Poll(0, SelectMode.SelectRead);
            }
            catch (ObjectDisposedException)
            {
                return true; // just now
            }
        }
    }

    /// <summary>Frames sent: as many as the other end's <see cref="FramesRead"/> when none is under way.</summary>
    public long FramesSent => Interlocked.Read(ref framesSent);

    public long FramesRead => Interlocked.Read(ref framesRead);

    public EndPoint? LocalEndPoint { get; private set; }

    public EndPoint? RemoteEndPoint { get; private set; }

    /// <summary>Begins to read from the connected socket.</summary>
    public void Start()
    {
        try
        {
            socket.NoDelay = true;
            LocalEndPoint = socket.LocalEndPoint;
            RemoteEndPoint = socket.RemoteEndPoint;
            _ = ReceiveAsync();
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException)
        {
            End(); // either side has hung up already
        }
    }

    /// <summary>Queues one frame. Frames leave in the order of the calls.</summary>
    /// <exception cref="IOException">The other side has stopped reading and the queue is full.</exception>
    public void Send(KeyChain keys, KeyIndex key, byte[] bytes, int offset, int count)
    {
        var body = keys.Encrypt(key, bytes, offset, count) ?? bytes.AsSpan(offset, count);
        if (body.Length > MaxBody)
            throw new ArgumentException($"A body of {body.Length} bytes is too long: {MaxBody} is the limit.", nameof(count));
        Span<byte> header = stackalloc byte[HeaderSize];
        BinaryPrimitives.WriteUInt16LittleEndian(header, (ushort)(body.Length + HeaderSize));
        header[2] = (byte)key;
        lock (sending)
        {
            if (Closed)
                return;
            if (queued.Writable < body.Length + HeaderSize)
                throw new IOException("SendBuffer Full");
            queued.Write(header);
            queued.Write(body);
            framesSent++;
            if (flushing)
                return;
            flushing = true;
        }
        _ = FlushAsync();
    }

    /// <summary>Hands on every frame that has arrived whole, in order.</summary>
    /// <returns>False when the bytes aren't frames, or the handler refused one.</returns>
    public bool Process(KeyChain keys, FrameHandler handle)
    {
        var work = MemoryPool.Instance.CheckOut4096();
        try
        {
            while (Take(work, out var length, out var key))
            {
                if (length < 0)
                    return false;
                var body = keys.Decrypt(key, work, 0, length) ?? work.AsMemory(0, length);
                var understood = handle(body, key);
                Interlocked.Increment(ref framesRead);
                if (!understood)
                    return false;
            }
            return true;
        }
        finally
        {
            MemoryPool.Instance.CheckIn(work);
        }
    }

    /// <summary>Hangs up. What was sent before and fits the system's buffers still arrives.</summary>
    public void Close()
    {
        if (Interlocked.Exchange(ref closed, 1) != 0)
            return;
        try
        {
            socket.Shutdown(SocketShutdown.Both);
        }
        catch (SocketException)
        {
            // The other side was faster.
        }
        socket.Close();
        room.Release();
    }

    /// <summary>Cuts off the next whole frame; a length of -1 means that there can't be one.</summary>
    bool Take(byte[] body, out int length, out KeyIndex key)
    {
        (length, key) = (-1, KeyIndex.None);
        lock (receiving)
        {
            Span<byte> header = stackalloc byte[HeaderSize];
            if (recvStream.Peek(header) < HeaderSize)
                return false;
            var total = BinaryPrimitives.ReadUInt16LittleEndian(header);
            if (total is < HeaderSize or > HeaderSize + MaxBody)
                return true;
            if (recvStream.Readable < total)
                return false;
            (length, key) = (total - HeaderSize, (KeyIndex)header[2]);
            recvStream.OnRead(HeaderSize);
            recvStream.Peek(body.AsSpan(0, length));
            recvStream.OnRead(length);
            if (starved)
                room.Release();
            starved = false;
            return true;
        }
    }

    async Task ReceiveAsync()
    {
        try
        {
            while (!Closed)
            {
                var free = FreeRoom();
                if (free == 0)
                {
                    await room.WaitAsync().ConfigureAwait(false);
                    continue;
                }
                var count = await socket.ReceiveAsync(recvBuffer.AsMemory(0, free)).ConfigureAwait(false);
                if (count == 0)
                    break;
                lock (receiving)
                    recvStream.Write(recvBuffer, 0, count);
                arrived?.Invoke();
            }
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException)
        {
            // Both mean that the connection is over, whoever ended it.
        }
        End();
    }

    void End()
    {
        Close();
        arrived?.Invoke();
    }

    /// <summary>How much may be read now. With 0 the reader is asked to tell when it has made room.</summary>
    int FreeRoom()
    {
        lock (receiving)
        {
            recvStream.Optimize();
            starved = recvStream.Writable == 0;
            return recvStream.Writable;
        }
    }

    /// <summary>Sends all that is queued. While one buffer is on its way, new frames gather in the other.</summary>
    async Task FlushAsync()
    {
        try
        {
            while (true)
            {
                lock (sending)
                {
                    flushing = queued.Readable > 0;
                    if (!flushing)
                        return;
                    (queued, flying) = (flying, queued);
                }
                while (flying.Readable > 0)
                {
                    ReadOnlyMemory<byte> rest = flying.ReadableArraySegment;
                    flying.OnRead(await socket.SendAsync(rest).ConfigureAwait(false));
                }
            }
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException)
        {
            Close();
        }
    }
}
