using MessagePack;

namespace Swingvale;

[MessagePackObject]
public class GlobalRank
{
    [Key(0)] public int Rank { get; set; }
    [Key(1)] public long Suid { get; set; }
    [Key(2)] public string? Nickname { get; set; }
    [Key(3)] public string? PhotoUrl { get; set; }
    [Key(4)] public int Trophy { get; set; }
    [Key(5)] public long Gold { get; set; }
    [Key(6)] public string? Country { get; set; }
    [Key(7)] public int PreviousGlobalRank { get; set; }
}

[MessagePackObject]
public class GlobalRankReward
{
    [Key(0)] public int RankMin { get; set; }
    [Key(1)] public int RankMax { get; set; }
    [Key(2)] public int RewardBasicId { get; set; }
    [Key(3)] public int RewardCount { get; set; }
}

[MessagePackObject]
public class NationalRank
{
    [Key(0)] public int Rank { get; set; }
    [Key(1)] public string? Country { get; set; }
    [Key(2)] public int Trophy { get; set; }
}

[MessagePackObject]
public class NationalUserRank
{
    [Key(0)] public int Rank { get; set; }
    [Key(1)] public long Suid { get; set; }
    [Key(2)] public string? Nickname { get; set; }
    [Key(3)] public string? PhotoUrl { get; set; }
    [Key(4)] public int Trophy { get; set; }
    [Key(5)] public string? Country { get; set; }
    [Key(6)] public int PreviousGlobalRank { get; set; }
}
