using MessagePack;
using Swingvale;

namespace SwingvaleGame;

[MessagePackObject]
public class ChallengeInfoGetReq() : Protocol(ProtocolId.ChallengeInfoGet), IRequest<ChallengeInfoGetRes>;

[MessagePackObject]
public class ChallengeInfoGetRes() : ProtocolRes(ProtocolId.ChallengeInfoGet)
{
    [Key(2)] public bool IsUpdated { get; set; } // whether an earlier day has a result that the player hasn't confirmed yet
    [Key(3)] public TimeSpan RemainTime { get; set; }
    [Key(4)] public long CurrentGold { get; set; } // gold earned in today's challenge
    [Key(5)] public long MaxGold { get; set; }
    [Key(6)] public ChallengeRank? CurrentMyRank { get; set; }
    [Key(7)] public ChallengeRank? BeforeMyRank { get; set; }
    // The ways to pay for the next attempt, or null if no more attempts are possible today.
    [Key(8)] public List<EnterTicketInfo>? EnterTickets { get; set; }
    [Key(9)] public List<ChallengeRank>? BeforeRank { get; set; }
    [Key(10)] public List<ChallengeRank>? CurrentRank { get; set; }
    [Key(11)] public int RewardBasicId { get; set; } // ID of the unclaimed reward box from an earlier day, or 0
    [Key(12)] public List<GoldBuff>? GoldBuffs { get; set; }
    [Key(13)] public int SelectedGoldBuff { get; set; } // position of the player's bonus in GoldBuffs, from 1, or 0 for none
}

[MessagePackObject]
public class ChallengeRewardGetReq() : Protocol(ProtocolId.ChallengeRewardGet), IAccountChangeRequest<ChallengeRewardGetRes>;

[MessagePackObject]
public class ChallengeRewardGetRes() : ProtocolRes(ProtocolId.ChallengeRewardGet), IGrantedItems
{
    [Key(2)] public bool IsRewarded { get; set; }
    [Key(3)] public List<ItemData>? Items { get; set; }
    [Key(4)] public long TotalGold { get; set; }
    [Key(5)] public long TotalCash { get; set; }
    [Key(6)] public long TotalFreeGold { get; set; }
    [Key(7)] public long TotalFreeCash { get; set; }
}

/// <summary>A player's entry in the ranking of a challenge day.</summary>
[MessagePackObject]
public class ChallengeRank : IRankedPlayer
{
    [Key(0)] public int Rank { get; set; } // 0 if the player isn't in the ranking
    [Key(1)] public long Suid { get; set; }
    [Key(2)] public long Point { get; set; }
    [Key(3)] public string? Nickname { get; set; }
    [Key(4)] public string? PhotoUrl { get; set; }
    [Key(5)] public string? Country { get; set; }
    [Key(6)] public int RewardBasicId { get; set; } // ID of the reward box for this rank, or 0
    [Key(7)] public int PreviousGlobalRank { get; set; }
}

/// <summary>A way to pay for the next attempt at the challenge.</summary>
[MessagePackObject]
public class EnterTicketInfo
{
    [Key(0)] public PriceType Type { get; set; } // None if the attempt is free
    [Key(1)] public int Count { get; set; } // price in the currency given by Type, or 0 for a free attempt or a video
}
