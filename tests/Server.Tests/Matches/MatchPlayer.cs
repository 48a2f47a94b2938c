using System.Diagnostics.CodeAnalysis;
using G.Network;
using G.Util;
using Server;
using Swingvale;

/// <summary>A person's end of the wire, without a game behind it.</summary>
sealed class MatchPlayer<TProtocol> : TcpClient where TProtocol : class, IMessage
{
    readonly List<TProtocol> messages = [];
    readonly List<TProtocol> all = [];

    public MatchPlayer(long suid, Invitation invitation)
    {
        Suid = suid;
        (AutoProcess, ConnectLimit) = (false, TimeSpan.FromMinutes(1)); // the server is there, however busy the computer
        KeyChain.Set(KeyIndex.Common, invitation.Key);
        Connect(invitation.Host, invitation.Port);
    }

    public long Suid { get; }

    /// <summary>How the server calls this player in front of others.</summary>
    public long PlayerId { get; private set; }

    public bool IsConnected => State == TcpState.Connected;

    public bool IsConnecting => State == TcpState.Connecting;

    /// <summary>Everything that came and was not taken.</summary>
    public IReadOnlyList<TProtocol> Messages => messages;

    public void Send(TProtocol message)
    {
        var key = message switch
        {
            IAliveQ => KeyIndex.None,
            ILogin or SwingvaleBattle.TryLeaveQ => KeyIndex.Common,
            _ => KeyIndex.Remote,
        };
        var bytes = Wire.Write(message);
        Send(bytes, 0, bytes.Length, key);
    }

    public bool TryTake<T>([NotNullWhen(true)] out T? message) where T : class, TProtocol
    {
        message = messages.OfType<T>().FirstOrDefault();
        return message is not null && messages.Remove(message);
    }

    /// <summary>The last message of a kind, taken or not.</summary>
    public T? Last<T>() where T : class, TProtocol => all.OfType<T>().LastOrDefault();

    /// <summary>All that was said in this way, in any protocol.</summary>
    public IEnumerable<T> Heard<T>() => all.OfType<T>();

    /// <summary>Forgets what has come.</summary>
    public void Clear() => messages.Clear();

    protected override bool OnProcess(ReadOnlyMemory<byte> body, KeyIndex key)
    {
        var message = Wire.Read<TProtocol?>(body)!;
        switch (message)
        {
            case SwingvaleBattle.AuthA login: Enter(login.PlayerId, login.RemoteKey); break;
            case SwingvaleBattleRoyale.AuthA login: Enter(login.PlayerId, login.RemoteKey); break;
            case SwingvaleTournament.AuthA login: Enter(login.RemoteId, login.RemoteKey); break;
            case SwingvaleChallenge.AuthA login: Enter(Suid, login.RemoteKey); break;
            case IReconnectA { Result: Result.OK } back: Enter(back.PlayerId, back.RemoteKey); break;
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
