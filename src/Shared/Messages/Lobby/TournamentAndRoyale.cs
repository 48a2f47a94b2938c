using MessagePack;
using Swingvale;

namespace SwingvaleGame;

[MessagePackObject]
public class TournamentWinCountRewardTapReq() : Protocol(
    ProtocolId.TournamentWinCountRewardTap), IAccountChangeRequest<TournamentWinCountRewardTapRes>
{
    [Key(1)] public TournamentType TournamentType { get; set; }
}

[MessagePackObject]
public class TournamentWinCountRewardTapRes() : ProtocolRes(ProtocolId.TournamentWinCountRewardTap), IGemBalances
{
    [Key(2)] public int RewardStep { get; set; }
    [Key(3)] public long RewardCash { get; set; }
    [Key(4)] public long TotalCash { get; set; }
    [Key(5)] public long TotalFreeCash { get; set; }
    [Key(6)] public int WinCount { get; set; }
}

[MessagePackObject]
public class TournamentInfoGetReq() : Protocol(ProtocolId.TournamentInfoGet), IRequest<TournamentInfoGetRes>;

[MessagePackObject]
public class TournamentInfoGetRes() : ProtocolRes(ProtocolId.TournamentInfoGet)
{
    [Key(2)] public List<TournamentInfo>? TournamentInfos { get; set; } // the three types of tournaments
}

[MessagePackObject]
public class BattleRoyaleWinCountRewardTapReq() : Protocol(
    ProtocolId.BattleRoyaleWinCountRewardTap), IAccountChangeRequest<BattleRoyaleWinCountRewardTapRes>
{
    [Key(1)] public BattleRoyaleType BattleRoyaleType { get; set; }
}

[MessagePackObject]
public class BattleRoyaleWinCountRewardTapRes() : ProtocolRes(ProtocolId.BattleRoyaleWinCountRewardTap), IGemBalances
{
    [Key(2)] public int RewardStep { get; set; }
    [Key(3)] public long RewardCash { get; set; }
    [Key(4)] public long TotalCash { get; set; }
    [Key(5)] public long TotalFreeCash { get; set; }
    [Key(6)] public int WinCount { get; set; }
}

[MessagePackObject]
public class BattleRoyaleInfoGetReq() : Protocol(ProtocolId.BattleRoyaleInfoGet), IRequest<BattleRoyaleInfoGetRes>;

[MessagePackObject]
public class BattleRoyaleInfoGetRes() : ProtocolRes(ProtocolId.BattleRoyaleInfoGet)
{
    [Key(2)] public List<BattleRoyaleInfo>? BattleRoyaleInfos { get; set; } // the three types of battle royale
}

/// <summary>The entrance fee and rewards of a type of tournament, with the player's progress.</summary>
[MessagePackObject]
public class TournamentInfo
{
    [Key(0)] public int WinCount { get; set; }
    [Key(1)] public int RewardStep { get; set; } // number of claimed rewards, up to 3
    [Key(2)] public int EntryFee { get; set; }
    [Key(3)] public int WinningPrize { get; set; }
    [Key(4)] public int WinCount1 { get; set; } // number of wins needed for the first reward
    [Key(5)] public int WinCount2 { get; set; }
    [Key(6)] public int WinCount3 { get; set; }
    [Key(7)] public int RewardCash1 { get; set; } // the first reward, in gems
    [Key(8)] public int RewardCash2 { get; set; }
    [Key(9)] public int RewardCash3 { get; set; }
    [Key(10)] public bool Round2Ticket { get; set; } // whether the player has won entry to the second round
    [Key(11)] public int WinningPrize2 { get; set; }
    [Key(12)] public int Round1SkipCash { get; set; } // price for starting in the second round, in gems
}

/// <summary>The entrance fee and rewards of a type of battle royale, with the player's progress.</summary>
[MessagePackObject]
public class BattleRoyaleInfo
{
    [Key(0)] public bool Lock { get; set; }
    [Key(1)] public int EntryFee { get; set; }
    [Key(2)] public int WinningPrize { get; set; }
    [Key(3)] public int WinCount { get; set; }
    [Key(4)] public int RewardStep { get; set; }
    [Key(5)] public int WinCount1 { get; set; }
    [Key(6)] public int WinCount2 { get; set; }
    [Key(7)] public int WinCount3 { get; set; }
    [Key(8)] public int RewardCash1 { get; set; }
    [Key(9)] public int RewardCash2 { get; set; }
    [Key(10)] public int RewardCash3 { get; set; }
    [Key(11)] public int OpenTrophy { get; set; } // number of trophies that unlock this battle royale
    [Key(12)] public int LimitStatus { get; set; } // maximum for each of a batter's abilities
    [Key(13)] public int PlayerOnline { get; set; }
    [Key(14)] public int StarCount { get; set; }
    [Key(15)] public int StarMaxCount { get; set; } // number of stars needed to fill the reward box
    [Key(16)] public int BoxRemainCount { get; set; } // 1 if a reward box can be filled now, 0 until BoxRemainTime has passed
    [Key(17)] public TimeSpan BoxRemainTime { get; set; }
}
