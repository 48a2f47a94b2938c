using System.Diagnostics.CodeAnalysis;
using G.Network;
using G.Util;
using Server;
using Swingvale;
using SwingvaleBattle;

/// <summary>A person's end of the wire, without a game behind it.</summary>
sealed class DuelPlayer : TcpClient
{
    readonly List<Protocol> messages = [];

    public DuelPlayer(long suid, Invitation invitation)
    {
        Suid = suid;
        AutoProcess = false;
        KeyChain.Set(KeyIndex.Common, invitation.Key);
        Connect(invitation.Host, invitation.Port);
    }

    public long Suid { get; }

    /// <summary>How the server calls this player in front of others.</summary>
    public long PlayerId { get; private set; }

    public bool IsConnected => State == TcpState.Connected;

    public bool IsConnecting => State == TcpState.Connecting;

    public BattleMatch? Match { get; private set; }

    /// <summary>Everything that came and was not taken.</summary>
    public IReadOnlyList<Protocol> Messages => messages;

    public void Send(Protocol message)
    {
        var key = message.ProtocolId switch
        {
            ProtocolId.AliveQ => KeyIndex.None,
            <= ProtocolId.TryLeaveQ => KeyIndex.Common,
            _ => KeyIndex.Remote,
        };
        var bytes = Wire.Write(message);
        Send(bytes, 0, bytes.Length, key);
    }

    public bool TryTake<T>([NotNullWhen(true)] out T? message) where T : Protocol
    {
        message = messages.OfType<T>().FirstOrDefault();
        return message is not null && messages.Remove(message);
    }

    /// <summary>Forgets what has come.</summary>
    public void Clear() => messages.Clear();

    /// <summary>Reports a ball as the game does.</summary>
    public void Score(int points, int id, EnemyScreenType result = EnemyScreenType.Homerun) => Send(new ScoreResultQ
    {
        AddScore = points,
        ResultType = (int)result,
        CyclingDirections = [false, true, false],
        Id = id,
        SecureScore = ScoreResult.Seal(points, 0, (int)result, id),
    });

    protected override bool OnProcess(ReadOnlyMemory<byte> body, KeyIndex key)
    {
        var message = Wire.Read<Protocol?>(body)!;
        if (message is AuthA login)
        {
            PlayerId = login.PlayerId;
            KeyChain.Set(KeyIndex.Remote, login.RemoteKey);
        }
        if (message is ReconnectA { Result: Result.OK } back)
            KeyChain.Set(KeyIndex.Remote, back.RemoteKey);
        Match = message as BattleMatch ?? Match;
        messages.Add(message);
        return true;
    }
}
