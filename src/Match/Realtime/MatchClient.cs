using Engine;
using G.Network;
using G.Util;
using MessagePack;
using Swingvale;

/// <summary>
/// What the clients of all match servers share: messages to frames and back, the key that each travels under, and
/// the sign of life. All of it runs within the game's frame.
/// </summary>
public abstract class MatchClient<TProtocol> : TcpClient where TProtocol : class, IMessage
{
    const double AlivePeriod = 2;

    static readonly Vocabulary words = Vocabulary.Of<TProtocol>();

    double nextAlive;

    protected MatchClient() => AutoProcess = false;

    /// <summary>Gets the messages that play has no part in: those of matching, and of what follows a match.</summary>
    public event Action<TProtocol>? Processing;

    /// <summary>Called at each new connection, to log in.</summary>
    public Action? ConnectCallback { get; set; }

    /// <summary>The ballpark, while one stands.</summary>
    protected static InGameController? InGame => App.Current.Scenes.Get<InGameController>();

    /// <summary>Play, once it is loaded.</summary>
    protected static InGameController? Playing => InGame is { State: not IngameState.Loading } play ? play : null;

    /// <summary>Connects, and sends the login as soon as the line stands.</summary>
    public void Connect(string host, int port, TProtocol login)
    {
        Greeting = (Write(login), KeyOf(login.Id));
        Connect(host, port);
    }

    public void Send(TProtocol message)
    {
        var key = KeyOf(message.Id);
        if (key == KeyIndex.Common && KeyChain.Get(key) is null)
        {
            Log.Error($"{message.GetType().Name} names the account, so it is not sent without a key.");
            return;
        }
        if (key == KeyIndex.Remote && KeyChain.Get(key) is null)
            return; // the server doesn't know yet who is back: what happens meanwhile is lost to the others
        var bytes = Write(message);
        Send(bytes, 0, bytes.Length, key);
    }

    /// <summary>Says something that all protocols have; one that lacks it stays silent.</summary>
    public void Send<T>(Action<T>? fill = null) where T : class
    {
        if (!words.Has<T>())
            return;
        var message = words.New<T>();
        fill?.Invoke(message);
        Send((TProtocol)(object)message);
    }

    public bool GetDisconnect() => State is TcpState.Disconnected or TcpState.Disconnecting;

    /// <summary>Asked again and again after a loss: begins to connect to the same server when nothing is under way.</summary>
    /// <returns>Whether a connection stands.</returns>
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
        Send<IAliveQ>();
    }

    /// <summary>The key that a message goes out under.</summary>
    protected abstract KeyIndex KeyOf(int id);

    /// <summary>A message that this game doesn't know is passed over. Otherwise it ends the connection.</summary>
    protected virtual bool GoesOnWithoutUnknown => false;

    /// <returns>False for a message that <see cref="Processing"/> should get.</returns>
    protected abstract bool Handle(TProtocol message);

    protected override void OnConnect(int error)
    {
        if (error != 0)
            return;
        nextAlive = App.Current.Time.RealNow + AlivePeriod;
        ConnectCallback?.Invoke();
    }

    /// <summary>Each connection has a key of its own. With the old one the server would make no sense of anything.</summary>
    protected override void OnDisconnect() => KeyChain.Reset(KeyIndex.Remote);

    protected override bool OnProcess(ReadOnlyMemory<byte> body, KeyIndex key)
    {
        var message = Wire.Read<TProtocol?>(body);
        if (message is { Id: 0 })
            return true; // it says nothing
        if (message is null || !MessageFormatter<TProtocol>.IsItself(message))
            return GoesOnWithoutUnknown;
        if (KeyChain.Get(key) is null && KeyOf(message.Id) != KeyIndex.None)
        {
            Log.Warn($"{message.GetType().Name} came in the clear and is ignored.");
            return true;
        }
        try
        {
            if (!Handle(message))
                Processing?.Invoke(message);
        }
        catch (Exception e) when (e is not MessagePackSerializationException)
        {
            Log.Error(e); // our own fault, and no reason to hang up
        }
        return true;
    }

    protected override void OnFault(string text, Exception? cause) => Log.Warn($"{text} {cause?.Message}");

    /// <summary>Logins name the account, whichever mode they belong to.</summary>
    static byte[] Write(TProtocol message)
    {
        if (message is ILogin login)
            (login.AccountPass, login.Suid) = (User.AccountId, User.Suid);
        return Wire.Write(message);
    }
}
