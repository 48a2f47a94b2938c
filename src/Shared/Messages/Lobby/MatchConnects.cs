using MessagePack;
using Swingvale;

namespace SwingvaleGame;

/// <summary>Requests the address of the duel server.</summary>
[MessagePackObject]
public class BattleConnectReq() : Protocol(ProtocolId.BattleConnect), IRequest<BattleConnectRes>;

[MessagePackObject]
public class BattleConnectRes() : ProtocolRes(ProtocolId.BattleConnect)
{
    [Key(2)] public string? BattleHost { get; set; }
    [Key(3)] public int BattlePort { get; set; }
    [Key(4)] public string? BattleKey { get; set; } // encryption key for the login on the duel server
}

/// <summary>Requests the address of the tournament server.</summary>
[MessagePackObject]
public class TournamentConnectReq() : Protocol(ProtocolId.TournamentConnect), IRequest<TournamentConnectRes>;

[MessagePackObject]
public class TournamentConnectRes() : ProtocolRes(ProtocolId.TournamentConnect)
{
    [Key(2)] public string? TournamentHost { get; set; }
    [Key(3)] public int TournamentPort { get; set; }
    [Key(4)] public string? TournamentKey { get; set; } // encryption key for the login on the tournament server
}

/// <summary>Requests the address of the battle royale server.</summary>
[MessagePackObject]
public class BattleRoyaleConnectReq() : Protocol(ProtocolId.BattleRoyaleConnect), IRequest<BattleRoyaleConnectRes>;

[MessagePackObject]
public class BattleRoyaleConnectRes() : ProtocolRes(ProtocolId.BattleRoyaleConnect)
{
    [Key(2)] public string? BattleRoyaleHost { get; set; }
    [Key(3)] public int BattleRoyalePort { get; set; }
    [Key(4)] public string? BattleRoyaleKey { get; set; } // encryption key for the login on the battle royale server
}

/// <summary>Requests the address of the challenge server.</summary>
[MessagePackObject]
public class ChallengeConnectReq() : Protocol(ProtocolId.ChallengeConnect), IRequest<ChallengeConnectRes>
{
    [Key(1)] public int SelectBatterId { get; set; }
    [Key(2)] public DateTime ChallengeDate { get; set; } // day of the challenge, from GameModeSelectInfoRes
    [Key(3)] public bool WithAd { get; set; } // whether the player pays by watching a video
    [Key(4)] public PriceType EntryType { get; set; }
}

[MessagePackObject]
public class ChallengeConnectRes() : ProtocolRes(ProtocolId.ChallengeConnect)
{
    [Key(2)] public string? ChallengeHost { get; set; }
    [Key(3)] public int ChallengePort { get; set; }
    [Key(4)] public string? ChallengeKey { get; set; } // encryption key for the login on the challenge server
}
