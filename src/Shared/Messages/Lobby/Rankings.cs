using MessagePack;
using Swingvale;

namespace SwingvaleGame;

[MessagePackObject]
public class GlobalRankGetReq() : Protocol(ProtocolId.GlobalRankGet), IRequest<GlobalRankGetRes>;

[MessagePackObject]
public class GlobalRankGetRes() : ProtocolRes(ProtocolId.GlobalRankGet)
{
    [Key(2)] public List<GlobalRank>? TopRanks { get; set; }
    // The players around this player's rank, and this player's recent opponents. Null if the player isn't in the ranking.
    [Key(3)] public List<GlobalRank>? MyRanks { get; set; }
    [Key(4)] public List<GlobalRankReward>? RankRewards { get; set; }
    [Key(5)] public TimeSpan RemainTime { get; set; }
    [Key(6)] public int MyRank { get; set; } // 0 if the player isn't in the ranking
}

[MessagePackObject]
public class FriendRankGetReq() : Protocol(ProtocolId.FriendRankGet), IRequest<FriendRankGetRes>
{
    [Key(1)] public List<string>? FacebookIds { get; set; }
}

[MessagePackObject]
public class FriendRankGetRes() : ProtocolRes(ProtocolId.FriendRankGet)
{
    [Key(2)] public List<GlobalRank>? Ranks { get; set; }
}

[MessagePackObject]
public class TournamentRankGetReq() : Protocol(ProtocolId.TournamentRankGet), IRequest<TournamentRankGetRes>;

[MessagePackObject]
public class TournamentRankGetRes() : ProtocolRes(ProtocolId.TournamentRankGet);

/// <summary>Requests the player's result in the previous season of the world ranking.</summary>
[MessagePackObject]
public class GlobalRankEndCheckReq() : Protocol(ProtocolId.GlobalRankEndCheck), IAccountChangeRequest<GlobalRankEndCheckRes>;

[MessagePackObject]
public class GlobalRankEndCheckRes() : ProtocolRes(ProtocolId.GlobalRankEndCheck)
{
    [Key(2)] public bool IsEnded { get; set; }
    [Key(3)] public int PreviousGlobalRank { get; set; } // 0 if the player wasn't in the ranking
    [Key(4)] public int RewardBasicId { get; set; } // ID of the reward box, or 0
    [Key(5)] public int RewardCount { get; set; }
    [Key(6)] public TimeSpan RemainTime { get; set; }
}

[MessagePackObject]
public class NationalRankGetReq() : Protocol(ProtocolId.NationalRankGet), IRequest<NationalRankGetRes>;

[MessagePackObject]
public class NationalRankGetRes() : ProtocolRes(ProtocolId.NationalRankGet)
{
    [Key(2)] public List<NationalRank>? TopRanks { get; set; }
    [Key(3)] public List<NationalRank>? MyRanks { get; set; } // not sent, because TopRanks contains all countries
    [Key(4)] public int PreviousNationRank { get; set; }
    [Key(5)] public int MyRanking { get; set; } // the player's rank in their country, or 0
    [Key(6)] public TimeSpan RemainTime { get; set; }
}

[MessagePackObject]
public class NationalUserRankGetReq() : Protocol(ProtocolId.NationalUserRankGet), IRequest<NationalUserRankGetRes>
{
    [Key(1)] public string? Country { get; set; }
}

[MessagePackObject]
public class NationalUserRankGetRes() : ProtocolRes(ProtocolId.NationalUserRankGet)
{
    [Key(2)] public List<NationalUserRank>? TopRanks { get; set; } // the best players of the country, who form its national team
    [Key(3)] public List<NationalUserRank>? MyRanks { get; set; } // the players around this player's rank, or null
}

[MessagePackObject]
public class NationalUserPreviousRankGetReq() : Protocol(
    ProtocolId.NationalUserPreviousRankGet), IRequest<NationalUserPreviousRankGetRes>;

[MessagePackObject]
public class NationalUserPreviousRankGetRes() : ProtocolRes(ProtocolId.NationalUserPreviousRankGet)
{
    [Key(2)] public List<NationalUserRank>? TopRanks { get; set; }
}
