using System.Buffers.Binary;
using System.Net;
using System.Net.Sockets;
using G.Util;

namespace G.Network;

/// <summary>Processes the decrypted body of a frame. Returns false if the body is invalid, which closes the connection.</summary>
public delegate bool SocketFrameHandler(ReadOnlyMemory<byte> body, KeyIndex key);

/// <summary>
/// A socket connection that transfers frames, used by both the game and the servers. A frame consists of its total length (two
/// bytes), the index of the key (one byte) and the body. There is a separate object for each connection, so that late callbacks
/// can't affect the next connection.
/// </summary>
/// <param name="socket">A connected socket, which this object will close.</param>
/// <param name="arrived">Called when data has arrived or the connection has ended, usually on a worker thread.</param>
public sealed class SocketFrameConnection(Socket socket, Action? arrived = null)
{
    public const int BufferSize = 16384;
    public const int MaxBodySize = 4096;
    const int HeaderSize = 3;

    readonly byte[] recvBuffer = new byte[BufferSize];
    readonly LinearBufferStream recvStream = new(BufferSize);
    readonly SemaphoreSlim spaceAvailable = new(0);
    readonly Lock receiving = new(), sending = new();
    LinearBufferStream sendQueue = new(BufferSize), inTransit = new(BufferSize);
    bool isWaitingForSpace, flushing;
    long framesSent, framesRead;
    int closed;

    /// <summary>Whether the connection has been closed, by either side. Frames that arrived before can still be read.</summary>
    public bool IsClosed => Volatile.Read(ref closed) != 0;

    /// <summary>Whether the socket has unread data or has been closed.</summary>
    public bool HasUnreadData
    {
        get
        {
            try
            {
                return IsClosed || socket.Poll(0, SelectMode.SelectRead);
            }
            catch (ObjectDisposedException)
            {
                return true; // another thread has closed the socket after IsClosed was read
            }
        }
    }

    /// <summary>The number of frames that were added to the send queue.</summary>
    public long FramesSent => Interlocked.Read(ref framesSent);

    public long FramesRead => Interlocked.Read(ref framesRead);

    public EndPoint? LocalEndPoint { get; private set; }

    public EndPoint? RemoteEndPoint { get; private set; }

    /// <summary>Starts to receive data.</summary>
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
            End();
        }
    }

    /// <summary>Adds a frame to the send queue. Frames are sent in the order of the calls.</summary>
    /// <exception cref="IOException">Thrown if the queue is full, usually because the other side has stopped reading.</exception>
    public void Send(KeyChain keys, KeyIndex key, byte[] bytes, int offset, int count)
    {
        var body = keys.Encrypt(key, bytes, offset, count) ?? bytes.AsSpan(offset, count);
        if (body.Length > MaxBodySize)
            throw new ArgumentException($"A body of {body.Length} bytes is too long: {MaxBodySize} is the limit.", nameof(count));
        Span<byte> header = stackalloc byte[HeaderSize];
        BinaryPrimitives.WriteUInt16LittleEndian(header, (ushort)(body.Length + HeaderSize));
        header[2] = (byte)key;
        lock (sending)
        {
            if (IsClosed)
                return;
            if (sendQueue.Writable < body.Length + HeaderSize)
                throw new IOException("SendBuffer Full");
            sendQueue.Write(header);
            sendQueue.Write(body);
            framesSent++;
            if (flushing)
                return;
            flushing = true;
        }
        _ = FlushAsync();
    }

    /// <summary>Passes all complete frames to a handler, in the order of their arrival.</summary>
    /// <returns>True if successful, or false if the received data is invalid or the handler has returned false.</returns>
    public bool Process(KeyChain keys, SocketFrameHandler handle)
    {
        var buffer = MemoryPool.Instance.CheckOut4096();
        try
        {
            while (TryDequeueFrame(buffer, out var length, out var key))
            {
                if (length < 0)
                    return false;
                var body = keys.Decrypt(key, buffer, 0, length) ?? buffer.AsMemory(0, length);
                var isValid = handle(body, key);
                Interlocked.Increment(ref framesRead);
                if (!isValid)
                    return false;
            }
            return true;
        }
        finally
        {
            MemoryPool.Instance.CheckIn(buffer);
        }
    }

    /// <summary>Closes the connection. The operating system normally still transmits data that it has already accepted.</summary>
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
            // The other side has already ended the connection. Only the socket still has to be closed.
        }
        socket.Close();
        spaceAvailable.Release();
    }

    /// <summary>Removes the next complete frame from the buffer. For invalid data, returns true and a length of -1.</summary>
    bool TryDequeueFrame(byte[] body, out int length, out KeyIndex key)
    {
        (length, key) = (-1, KeyIndex.None);
        lock (receiving)
        {
            Span<byte> header = stackalloc byte[HeaderSize];
            if (recvStream.Peek(header) < HeaderSize)
                return false;
            var total = BinaryPrimitives.ReadUInt16LittleEndian(header);
            if (total is < HeaderSize or > HeaderSize + MaxBodySize)
                return true;
            if (recvStream.Readable < total)
                return false;
            (length, key) = (total - HeaderSize, (KeyIndex)header[2]);
            recvStream.OnRead(HeaderSize);
            recvStream.Peek(body.AsSpan(0, length));
            recvStream.OnRead(length);
            if (isWaitingForSpace)
                spaceAvailable.Release();
            isWaitingForSpace = false;
            return true;
        }
    }

    async Task ReceiveAsync()
    {
        try
        {
            while (!IsClosed)
            {
                var free = GetFreeSpace();
                if (free == 0)
                {
                    await spaceAvailable.WaitAsync().ConfigureAwait(false);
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
            // The connection has ended, so there is nothing left to receive.
        }
        End();
    }

    void End()
    {
        Close();
        arrived?.Invoke();
    }

    /// <summary>Returns how many bytes can be received now.</summary>
    int GetFreeSpace()
    {
        lock (receiving)
        {
            recvStream.Optimize();
            isWaitingForSpace = recvStream.Writable == 0;
            return recvStream.Writable;
        }
    }

    /// <summary>Sends all queued frames. New frames are collected in a second buffer in the meantime.</summary>
    async Task FlushAsync()
    {
        try
        {
            while (true)
            {
                lock (sending)
                {
                    flushing = sendQueue.Readable > 0;
                    if (!flushing)
                        return;
                    (sendQueue, inTransit) = (inTransit, sendQueue);
                }
                while (inTransit.Readable > 0)
                {
                    ReadOnlyMemory<byte> rest = inTransit.ReadableArraySegment;
                    inTransit.OnRead(await socket.SendAsync(rest).ConfigureAwait(false));
                }
            }
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException)
        {
            Close();
        }
    }
}
