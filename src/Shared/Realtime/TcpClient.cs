using System.Net;
using System.Net.Sockets;
using G.Util;

namespace G.Network;

/// <summary>
/// The game's end of a match server's connection. It never waits: <see cref="Connect()"/> only begins, and
/// <see cref="Process"/>, called once per frame whatever the state, reports what has come of it and hands on the
/// messages. Its keys outlive a connection.
/// </summary>
public class TcpClient
{
    readonly Lock gate = new();
    readonly FrameHandler handle;
    string? hostName;
    volatile TcpState state = TcpState.Disconnected;
    Task<FrameConnection>? attempt;
    CancellationTokenSource? limit;
    FrameConnection? connection;

    public TcpClient() => handle = OnProcess;

    public TcpClient(string host, int port) : this(IPAddress.Parse(host), port)
    {
    }

    public TcpClient(IPAddress host, int port) : this() => (Host, Port) = (host, port);

    public IPAddress? Host { get; set; }

    public int Port { get; set; }

    public KeyChain KeyChain { get; set; } = new();

    /// <summary>True: messages are handled on the thread that received them. The game's own clients wait for its frame.</summary>
    public bool AutoProcess { get; set; } = true;

    /// <summary>How long a server may take to accept.</summary>
    public TimeSpan ConnectLimit { get; set; } = TimeSpan.FromSeconds(4);

    /// <summary>
    /// Said as soon as the next connection stands, before the game's frame looks at it: where many strangers push in, a server
    /// soon sends silent ones away.
    /// </summary>
    public (byte[] Words, KeyIndex Key)? Greeting { get; set; }

    /// <summary>The running connection, for whoever watches its traffic.</summary>
    public FrameConnection? Connection => connection;

    /// <summary>Changes only within <see cref="Process"/> and the calls below.</summary>
    public TcpState State => state;

    /// <summary>Begins to connect to <see cref="Host"/> and <see cref="Port"/>.</summary>
    /// <returns>False when there is a connection already, or no address.</returns>
    public virtual bool Connect()
    {
        lock (gate)
        {
            if (state != TcpState.Disconnected)
                return false;
            if (hostName is null && Host is null)
            {
                OnFault("There is no address to connect to.", null);
                OnConnect(-1);
                return false;
            }
            EndPoint server = hostName is null ? new IPEndPoint(Host!, Port) : new DnsEndPoint(hostName, Port);
            state = TcpState.Connecting;
            limit = new CancellationTokenSource(ConnectLimit);
            attempt = OpenAsync(server, Greeting, limit.Token);
            Greeting = null;
            if (AutoProcess)
                attempt.ContinueWith(_ => Process(), TaskScheduler.Default);
            return true;
        }
    }

    /// <param name="host">An address, or a name to look up.</param>
    /// <param name="port">The server's port.</param>
    public virtual bool Connect(string host, int port)
    {
        if (state != TcpState.Disconnected)
            return false;
        var isAddress = IPAddress.TryParse(host, out var address);
        (Host, hostName, Port) = (address, isAddress ? null : host, port);
        return Connect();
    }

    public virtual bool Connect(IPAddress host, int port)
    {
        if (state != TcpState.Disconnected)
            return false;
        (Host, hostName, Port) = (host, null, port);
        return Connect();
    }

    public virtual void Disconnect()
    {
        lock (gate)
        {
            if (state is not (TcpState.Connecting or TcpState.Connected))
                return;
            state = TcpState.Disconnecting;
            limit?.Cancel();
            attempt?.ContinueWith(late => late.Result.Close(), TaskContinuationOptions.OnlyOnRanToCompletion);
            connection?.Close();
            (attempt, connection) = (null, null);
            state = TcpState.Disconnected;
            OnDisconnect();
        }
    }

    /// <summary>Sends one message's bytes; without a connection they are dropped.</summary>
    public void Send(byte[] bytes, int offset, int count, KeyIndex key)
    {
        try
        {
            connection?.Send(KeyChain, key, bytes, offset, count);
        }
        catch (Exception e)
        {
            OnFault("A message can't be sent, so the connection ends.", e);
            Disconnect();
        }
    }

    /// <summary>Reports a change of the connection and handles every message that has arrived.</summary>
    public virtual void Process()
    {
        lock (gate)
        {
            Settle();
            if (connection is not { } current)
                return;
            var over = current.Closed;
            try
            {
                over |= !current.Process(KeyChain, handle);
            }
            catch (Exception e)
            {
                OnFault("The server sent bytes that are no message, so the connection ends.", e);
                over = true;
            }
            if (over && connection == current)
                Disconnect();
        }
    }

    /// <param name="error">0 when the connection stands, -1 when it could not be made.</param>
    protected virtual void OnConnect(int error)
    {
    }

    protected virtual void OnDisconnect()
    {
    }

    /// <summary>Decodes and handles one message. False, or an exception, ends the connection.</summary>
    protected virtual bool OnProcess(ReadOnlyMemory<byte> body, KeyIndex key) => true;

    /// <summary>Something went wrong that the player may notice.</summary>
    protected virtual void OnFault(string text, Exception? cause)
    {
    }

    /// <summary>Draws the consequence of an attempt that has ended since the last call.</summary>
    void Settle()
    {
        if (attempt is not { IsCompleted: true } ended)
            return;
        attempt = null;
        if (ended.IsCompletedSuccessfully)
        {
            connection = ended.Result;
            state = TcpState.Connected;
            OnConnect(0);
            return;
        }
        state = TcpState.Disconnected;
        OnFault($"No connection to {hostName ?? Host?.ToString()}:{Port}.", ended.Exception?.InnerException);
        OnConnect(-1);
    }

    async Task<FrameConnection> OpenAsync(
        EndPoint server, (byte[] Words, KeyIndex Key)? greeting, CancellationToken limit)
    {
        var socket = server is IPEndPoint address
            ? new Socket(address.AddressFamily, SocketType.Stream, ProtocolType.Tcp)
            : new Socket(SocketType.Stream, ProtocolType.Tcp);
        try
        {
            await socket.ConnectAsync(server, limit).ConfigureAwait(false);
            var line = new FrameConnection(socket, () =>
            {
                if (AutoProcess)
                    Process();
            });
            line.Start();
            if (greeting is var (words, key))
                line.Send(KeyChain, key, words, 0, words.Length);
            return line;
        }
        catch
        {
            socket.Dispose();
            throw;
        }
    }
}
