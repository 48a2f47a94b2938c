using Engine;
using G.Network;
using G.Util;
using MessagePack;
using Swingvale;

/// <summary>
/// The base class of all clients for match servers. It reads, writes and encrypts
/// messages and sends keep-alive messages. All handlers run on the main thread.
/// </summary>
public abstract class MatchClient<TProtocol> : TcpClient where TProtocol : class, IMessage
{
    const double AlivePeriod = 2;

    static readonly MessageFactory messages = MessageFactory.Of<TProtocol>();

    double nextAlive;

    protected MatchClient() => AutoProcess = false;

    /// <summary>Raised for messages that the gameplay doesn't handle, such as those of matchmaking.</summary>
    public event Action<TProtocol>? Processing;

    /// <summary>Called after each new connection.</summary>
    public Action? ConnectCallback { get; set; }

    /// <summary>The controller of the ballpark scene, or null if another scene is open.</summary>
    protected static InGameController? InGame => App.Current.Scenes.Get<InGameController>();

    /// <summary>The controller of the ballpark scene, or null if another scene is open or the match is still loading.</summary>
    protected static InGameController? Playing => InGame is { State: not IngameState.Loading } play ? play : null;

    /// <summary>Connects to a server and logs in as soon as the connection is established.</summary>
    public void Connect(string host, int port, TProtocol login)
    {
        FirstMessage = (Write(login), GetKey(login.Id));
        Connect(host, port);
    }

    public void Send(TProtocol message)
    {
        var key = GetKey(message.Id);
        if (key == KeyIndex.Common && KeyChain.Get(key) is null)
        {
            Log.Error($"{message.GetType().Name} contains account data and isn't sent without a key.");
            return;
        }
        if (key == KeyIndex.Remote && KeyChain.Get(key) is null)
            return; // dropped, because the server hasn't sent the session key for this connection yet
        var bytes = Write(message);
        Send(bytes, 0, bytes.Length, key);
    }

    /// <summary>Sends a message if the server's protocol supports it.</summary>
    public void Send<T>(Action<T>? fill = null) where T : class
    {
        if (!messages.Has<T>())
            return;
        var message = messages.Create<T>();
        fill?.Invoke(message);
        Send((TProtocol)(object)message);
    }

    public bool GetDisconnect() => State is TcpState.Disconnected or TcpState.Disconnecting;

    /// <summary>Tries to reconnect to the same server. Call this repeatedly after a lost connection.</summary>
    /// <returns>True if the connection is established.</returns>
    public bool Reconnect()
    {
        if (State == TcpState.Disconnected)
            Connect();
        return State == TcpState.Connected;
    }

    public override void Process()
    {
        base.Process();
        if (State != TcpState.Connected || App.Current.Time.RealNow < nextAlive)
            return;
        nextAlive = App.Current.Time.RealNow + AlivePeriod;
        Send<IKeepAliveMessage>();
    }

    protected abstract KeyIndex GetKey(int id);

    /// <summary>Whether unknown messages are ignored. Otherwise, they end the connection.</summary>
    protected virtual bool CanIgnoreUnknownMessages => false;

    /// <summary>Handles a message. Returns false if the message should be passed to <see cref="Processing"/>.</summary>
    protected abstract bool Handle(TProtocol message);

    protected override void OnConnect(int error)
    {
        if (error != 0)
            return;
        nextAlive = App.Current.Time.RealNow + AlivePeriod;
        ConnectCallback?.Invoke();
    }

    /// <summary>Deletes the session key, because every connection uses a new one.</summary>
    protected override void OnDisconnect() => KeyChain.Reset(KeyIndex.Remote);

    protected override bool OnProcess(ReadOnlyMemory<byte> body, KeyIndex key)
    {
        var message = MessageSerializer.Deserialize<TProtocol?>(body);
        if (message is { Id: 0 })
            return true;
        if (message is null || !BinaryMessageFormatter<TProtocol>.HasValidId(message))
            return CanIgnoreUnknownMessages;
        if (KeyChain.Get(key) is null && GetKey(message.Id) != KeyIndex.None)
        {
            Log.Warn($"{message.GetType().Name} was received unencrypted and is ignored.");
            return true;
        }
        try
        {
            if (!Handle(message))
                Processing?.Invoke(message);
        }
        catch (Exception e) when (e is not MessagePackSerializationException)
        {
            Log.Error(e); // a bug in a message handler shouldn't disconnect the player
        }
        return true;
    }

    protected override void OnFault(string text, Exception? cause) => Log.Warn($"{text} {cause?.Message}");

    /// <summary>Serialises a message. Adds the player's account data to login messages.</summary>
    static byte[] Write(TProtocol message)
    {
        if (message is ILoginMessage login)
            (login.AccountPass, login.Suid) = (User.AccountId, User.Suid);
        return MessageSerializer.Serialize(message);
    }
}
