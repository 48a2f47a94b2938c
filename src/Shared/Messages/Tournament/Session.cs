using MessagePack;
using Swingvale;

namespace SwingvaleTournament;

[MessagePackObject]
public class AliveQ() : Protocol(ProtocolId.AliveQ), IKeepAliveMessage;

[MessagePackObject]
public class AliveA() : Protocol(ProtocolId.AliveA), IConnectionStatusNotification
{
    [Key(1)] public AliveInfo? AliveInfo { get; set; }

    IEnumerable<AliveInfo> IConnectionStatusNotification.Players
    {
        get => AliveInfo is null ? [] : [AliveInfo];
        set => AliveInfo = value.FirstOrDefault();
    }
}

[MessagePackObject]
public class AuthQ() : Protocol(ProtocolId.AuthQ), ILoginMessage
{
    [Key(1)] public string? AccountPass { get; set; }
    [Key(2)] public long Suid { get; set; }
    [Key(3)] public TournamentType TournamentType { get; set; }
    [Key(4)] public int Round { get; set; }
}

[MessagePackObject]
public class AuthA() : Protocol(ProtocolId.AuthA)
{
    [Key(1)] public string? RemoteKey { get; set; } // session key, which encrypts most of the following messages
    [Key(2)] public int RemoteId { get; set; } // the player's ID in this tournament
    [Key(3)] public string? TournamentKey { get; set; } // key that is needed to reconnect. It is the same as in BattleStart
}

[MessagePackObject]
public class Error() : Protocol(ProtocolId.Error), IError
{
    [Key(1)] public Result Result { get; set; }
}

[MessagePackObject]
public class ReconnectQ() : Protocol(ProtocolId.ReconnectQ), IReconnectRequest
{
    [Key(1)] public string? AccountPass { get; set; }
    [Key(2)] public long Suid { get; set; }
    [Key(3)] public int RemoteId { get; set; }
    [Key(4)] public int BattleId { get; set; }
    [Key(5)] public string? BattleKey { get; set; }
}

[MessagePackObject]
public class ReconnectA() : Protocol(ProtocolId.ReconnectA), IReconnectResponse
{
    [Key(1)] public Result Result { get; set; }
    [Key(2)] public int RemoteId { get; set; }
    [Key(3)] public string? RemoteKey { get; set; }

    long IPlayerMessage.PlayerId { get => RemoteId; set => RemoteId = (int)value; }
}

/// <summary>Announces that the other player has reconnected.</summary>
[MessagePackObject]
public class ReconnectB() : Protocol(ProtocolId.ReconnectB), IPlayerReconnectedNotification
{
    [Key(1)] public int OldRemoteId { get; set; }
    [Key(2)] public int NewRemoteId { get; set; }

    long IPlayerMessage.PlayerId { get => OldRemoteId; set => OldRemoteId = NewRemoteId = (int)value; }
}

/// <summary>Announces that a player has left the match and won't return.</summary>
[MessagePackObject]
public class Disconnected() : Protocol(ProtocolId.Disconnected), IPlayerDisconnectedNotification
{
    [Key(1)] public int RemoteId { get; set; }

    long IPlayerMessage.PlayerId { get => RemoteId; set => RemoteId = (int)value; }
}
