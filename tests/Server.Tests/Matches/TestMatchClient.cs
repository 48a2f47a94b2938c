using System.Diagnostics.CodeAnalysis;
using G.Network;
using G.Util;
using Server;
using Swingvale;

/// <summary>A player's connection to a match server. The test sends the messages that a game would send.</summary>
sealed class TestMatchClient<TProtocol> : TcpClient where TProtocol : class, IMessage
{
    readonly List<TProtocol> messages = [];
    readonly List<TProtocol> all = [];

    public TestMatchClient(long suid, MatchConnectionDetails invitation)
    {
        Suid = suid;
        (AutoProcess, ConnectTimeout) = (false, TimeSpan.FromMinutes(1));
        KeyChain.Set(KeyIndex.Common, invitation.Key);
        Connect(invitation.Host, invitation.Port);
    }

    public long Suid { get; }

    /// <summary>The ID that other players receive for this player.</summary>
    public long PlayerId { get; private set; }

    public bool IsConnected => State == TcpState.Connected;

    public bool IsConnecting => State == TcpState.Connecting;

    /// <summary>The received messages that the test hasn't taken yet.</summary>
    public IReadOnlyList<TProtocol> Messages => messages;

    public void Send(TProtocol message)
    {
        var key = message switch
        {
            IKeepAliveMessage => KeyIndex.None,
            ILoginMessage or SwingvaleBattle.TryLeaveQ => KeyIndex.Common,
            _ => KeyIndex.Remote,
        };
        var bytes = MessageSerializer.Serialize(message);
        Send(bytes, 0, bytes.Length, key);
    }

    public bool TryTake<T>([NotNullWhen(true)] out T? message) where T : class, TProtocol
    {
        message = messages.OfType<T>().FirstOrDefault();
        return message is not null && messages.Remove(message);
    }

    /// <summary>Returns the last received message of this type, even if the test has already taken it.</summary>
    public T? Last<T>() where T : class, TProtocol => all.OfType<T>().LastOrDefault();

    /// <summary>Returns all received messages of this type, including those that the test has already taken.</summary>
    public IEnumerable<T> GetAll<T>() => all.OfType<T>();

    public void Clear() => messages.Clear();

    protected override bool OnProcess(ReadOnlyMemory<byte> body, KeyIndex key)
    {
        var message = MessageSerializer.Deserialize<TProtocol?>(body)!;
        switch (message)
        {
            case SwingvaleBattle.AuthA login: Enter(login.PlayerId, login.RemoteKey); break;
            case SwingvaleBattleRoyale.AuthA login: Enter(login.PlayerId, login.RemoteKey); break;
            case SwingvaleTournament.AuthA login: Enter(login.RemoteId, login.RemoteKey); break;
            case SwingvaleChallenge.AuthA login: Enter(Suid, login.RemoteKey); break;
            case IReconnectResponse { Result: Result.OK } back: Enter(back.PlayerId, back.RemoteKey); break;
        }
        messages.Add(message);
        all.Add(message);
        return true;
    }

    void Enter(long playerId, string? remoteKey)
    {
        PlayerId = playerId;
        KeyChain.Set(KeyIndex.Remote, remoteKey);
    }
}
