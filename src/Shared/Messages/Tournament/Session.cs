using MessagePack;
using Swingvale;

namespace SwingvaleTournament;

[MessagePackObject]
public class AliveQ() : Protocol(ProtocolId.AliveQ);

[MessagePackObject]
public class AliveA() : Protocol(ProtocolId.AliveA)
{
    [Key(1)] public AliveInfo? AliveInfo { get; set; }
}

[MessagePackObject]
public class AuthQ() : Protocol(ProtocolId.AuthQ)
{
    [Key(1)] public string? AccountPass { get; set; }
    [Key(2)] public long Suid { get; set; }
    [Key(3)] public TournamentType TournamentType { get; set; }
    [Key(4)] public int Round { get; set; }
}

[MessagePackObject]
public class AuthA() : Protocol(ProtocolId.AuthA)
{
    [Key(1)] public string? RemoteKey { get; set; } // cipher key for what follows
    [Key(2)] public int RemoteId { get; set; } // the player's id here
    [Key(3)] public string? TournamentKey { get; set; } // cipher key of the tournament, and proof on coming back
}

[MessagePackObject]
public class Error() : Protocol(ProtocolId.Error)
{
    [Key(1)] public Result Result { get; set; }
}

[MessagePackObject]
public class ReconnectQ() : Protocol(ProtocolId.ReconnectQ)
{
    [Key(1)] public string? AccountPass { get; set; }
    [Key(2)] public long Suid { get; set; }
    [Key(3)] public int RemoteId { get; set; }
    [Key(4)] public int BattleId { get; set; }
    [Key(5)] public string? BattleKey { get; set; }
}

[MessagePackObject]
public class ReconnectA() : Protocol(ProtocolId.ReconnectA)
{
    [Key(1)] public Result Result { get; set; }
    [Key(2)] public int RemoteId { get; set; }
    [Key(3)] public string? RemoteKey { get; set; }
}

/// <summary>The other player is back, under a new id.</summary>
[MessagePackObject]
public class ReconnectB() : Protocol(ProtocolId.ReconnectB)
{
    [Key(1)] public int OldRemoteId { get; set; }
    [Key(2)] public int NewRemoteId { get; set; }
}

/// <summary>A player's connection has broken.</summary>
[MessagePackObject]
public class Disconnected() : Protocol(ProtocolId.Disconnected)
{
    [Key(1)] public int RemoteId { get; set; }
}
