using MessagePack;
using Swingvale;

namespace SwingvaleGame;

[MessagePackObject]
public class ChallengeInfoGetReq() : Protocol(ProtocolId.ChallengeInfoGet);

[MessagePackObject]
public class ChallengeInfoGetRes() : ProtocolRes(ProtocolId.ChallengeInfoGet)
{
    [Key(2)] public bool IsUpdated { get; set; }
    [Key(3)] public TimeSpan RemainTime { get; set; }
    [Key(4)] public long CurrentGold { get; set; }
    [Key(5)] public long MaxGold { get; set; }
    [Key(6)] public ChallengeRank? CurrentMyRank { get; set; }
    [Key(7)] public ChallengeRank? BeforeMyRank { get; set; }
    [Key(8)] public List<EnterTicketInfo>? EnterTickets { get; set; }
    [Key(9)] public List<ChallengeRank>? BeforeRank { get; set; }
    [Key(10)] public List<ChallengeRank>? CurrentRank { get; set; }
    [Key(11)] public int RewardBasicId { get; set; }
    [Key(12)] public List<GoldBuff>? GoldBuffs { get; set; }
    [Key(13)] public int SelectedGoldBuff { get; set; }
}

[MessagePackObject]
public class ChallengeRewardGetReq() : Protocol(ProtocolId.ChallengeRewardGet);

[MessagePackObject]
public class ChallengeRewardGetRes() : ProtocolRes(ProtocolId.ChallengeRewardGet)
{
    [Key(2)] public bool IsRewarded { get; set; }
    [Key(3)] public List<ItemData>? Items { get; set; }
    [Key(4)] public long TotalGold { get; set; }
    [Key(5)] public long TotalCash { get; set; }
    [Key(6)] public long TotalFreeGold { get; set; }
    [Key(7)] public long TotalFreeCash { get; set; }
}

[MessagePackObject]
public class ChallengeRank
{
    [Key(0)] public int Rank { get; set; }
    [Key(1)] public long Suid { get; set; }
    [Key(2)] public long Point { get; set; }
    [Key(3)] public string? Nickname { get; set; }
    [Key(4)] public string? PhotoUrl { get; set; }
    [Key(5)] public string? Country { get; set; }
    [Key(6)] public int RewardBasicId { get; set; }
    [Key(7)] public int PreviousGlobalRank { get; set; }
}

[MessagePackObject]
public class EnterTicketInfo
{
    [Key(0)] public PriceType Type { get; set; }
    [Key(1)] public int Count { get; set; }
}
