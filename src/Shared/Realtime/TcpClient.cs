using System.Net;
using System.Net.Sockets;
using G.Util;

namespace G.Network;

/// <summary>
/// The game's connection to a match server. No method waits for the network. For example, <see cref="Connect()"/> only starts to
/// connect. If <see cref="AutoProcess"/> is false, call <see cref="Process"/> once per frame. It completes the connection and
/// handles received messages.
/// </summary>
public class TcpClient
{
    readonly Lock gate = new();
    readonly SocketFrameHandler handle;
    string? hostName;
    volatile TcpState state = TcpState.Disconnected;
    Task<SocketFrameConnection>? connecting;
    CancellationTokenSource? timeout;
    SocketFrameConnection? connection;

    public TcpClient() => handle = OnProcess;

    public TcpClient(string host, int port) : this(IPAddress.Parse(host), port)
    {
    }

    public TcpClient(IPAddress host, int port) : this() => (Host, Port) = (host, port);

    public IPAddress? Host { get; set; }

    public int Port { get; set; }

    public KeyChain KeyChain { get; set; } = new();

    /// <summary>Whether messages are handled as soon as they arrive, on a worker thread.</summary>
    public bool AutoProcess { get; set; } = true;

    public TimeSpan ConnectTimeout { get; set; } = TimeSpan.FromSeconds(4);

    /// <summary>
    /// A message that is sent as soon as the next call of <see cref="Connect()"/> has established a connection. Used for the
    /// login, because a server with too many connections closes those that haven't logged in yet.
    /// </summary>
    public (byte[] Words, KeyIndex Key)? FirstMessage { get; set; }

    /// <summary>The current connection, or null. Used to monitor its traffic.</summary>
    public SocketFrameConnection? Connection => connection;

    /// <summary>The state of the connection. If <see cref="AutoProcess"/> is true, worker threads can change it.</summary>
    public TcpState State => state;

    /// <summary>Starts to connect to <see cref="Host"/> and <see cref="Port"/>.</summary>
    /// <returns>True if the game starts to connect. False if it is already connected or connecting, or has no address.</returns>
    public virtual bool Connect()
    {
        lock (gate)
        {
            if (state != TcpState.Disconnected)
                return false;
            if (hostName is null && Host is null)
            {
                OnFault("The server's address is missing.", null);
                OnConnect(-1);
                return false;
            }
            EndPoint server = hostName is null ? new IPEndPoint(Host!, Port) : new DnsEndPoint(hostName, Port);
            state = TcpState.Connecting;
            timeout = new CancellationTokenSource(ConnectTimeout);
            connecting = OpenAsync(server, FirstMessage, timeout.Token);
            FirstMessage = null;
            if (AutoProcess)
                connecting.ContinueWith(_ => Process(), TaskScheduler.Default);
            return true;
        }
    }

    /// <param name="host">An IP address or a host name.</param>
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
            timeout?.Cancel();
            connecting?.ContinueWith(task => task.Result.Close(), TaskContinuationOptions.OnlyOnRanToCompletion);
            connection?.Close();
            (connecting, connection) = (null, null);
            state = TcpState.Disconnected;
            OnDisconnect();
        }
    }

    /// <summary>Sends a message. Without a connection, the message is dropped.</summary>
    public void Send(byte[] bytes, int offset, int count, KeyIndex key)
    {
        try
        {
            connection?.Send(KeyChain, key, bytes, offset, count);
        }
        catch (Exception e)
        {
            OnFault("A message can't be sent, so the connection is closed.", e);
            Disconnect();
        }
    }

    /// <summary>Reports changes of the connection's state and handles all received messages.</summary>
    public virtual void Process()
    {
        lock (gate)
        {
            CompleteConnect();
            if (connection is not { } current)
                return;
            var isClosed = current.IsClosed;
            try
            {
                isClosed |= !current.Process(KeyChain, handle);
            }
            catch (Exception e)
            {
                OnFault("The server sent an invalid message, so the connection is closed.", e);
                isClosed = true;
            }
            if (isClosed && connection == current)
                Disconnect();
        }
    }

    /// <param name="error">0 if the connection was established, -1 if it failed.</param>
    protected virtual void OnConnect(int error)
    {
    }

    protected virtual void OnDisconnect()
    {
    }

    /// <summary>Handles a message. If it returns false or throws an exception, the connection is closed.</summary>
    protected virtual bool OnProcess(ReadOnlyMemory<byte> body, KeyIndex key) => true;

    /// <summary>Called after an error that the player may notice.</summary>
    protected virtual void OnFault(string text, Exception? cause)
    {
    }

    /// <summary>Handles the result of a connection attempt that has ended since the last call.</summary>
    void CompleteConnect()
    {
        if (connecting is not { IsCompleted: true } ended)
            return;
        connecting = null;
        if (ended.IsCompletedSuccessfully)
        {
            connection = ended.Result;
            state = TcpState.Connected;
            OnConnect(0);
            return;
        }
        state = TcpState.Disconnected;
        OnFault($"Can't connect to {hostName ?? Host?.ToString()}:{Port}.", ended.Exception?.InnerException);
        OnConnect(-1);
    }

    async Task<SocketFrameConnection> OpenAsync(
        EndPoint server, (byte[] Words, KeyIndex Key)? firstMessage, CancellationToken timeout)
    {
        var socket = server is IPEndPoint address
            ? new Socket(address.AddressFamily, SocketType.Stream, ProtocolType.Tcp)
            : new Socket(SocketType.Stream, ProtocolType.Tcp);
        try
        {
            await socket.ConnectAsync(server, timeout).ConfigureAwait(false);
            var newConnection = new SocketFrameConnection(socket, () =>
            {
                if (AutoProcess)
                    Process();
            });
            newConnection.Start();
            if (firstMessage is var (bytes, key))
                newConnection.Send(KeyChain, key, bytes, 0, bytes.Length);
            return newConnection;
        }
        catch
        {
            socket.Dispose();
            throw;
        }
    }
}
