using MessagePack;

namespace Swingvale;

public interface IRankedPlayer
{
    long Suid { get; set; }
    string? Nickname { get; set; }
    string? PhotoUrl { get; set; }
    string? Country { get; set; }
    int PreviousGlobalRank { get; set; }
}

[MessagePackObject]
public class GlobalRank : IRankedPlayer, IComparable<GlobalRank>
{
    [Key(0)] public int Rank { get; set; }
    [Key(1)] public long Suid { get; set; }
    [Key(2)] public string? Nickname { get; set; }
    [Key(3)] public string? PhotoUrl { get; set; } // a URL, "PicId:" with the number of a profile picture, or empty
    [Key(4)] public int Trophy { get; set; }
    [Key(5)] public long Gold { get; set; }
    [Key(6)] public string? Country { get; set; }
    [Key(7)] public int PreviousGlobalRank { get; set; }

    /// <summary>Sorts by trophies, then by gold, best first.</summary>
    public int CompareTo(GlobalRank? other) => other is null ? -1
        : other.Trophy.CompareTo(Trophy) is not 0 and var trophies ? trophies
        : other.Gold.CompareTo(Gold);
}

/// <summary>The reward for a range of ranks in the world ranking.</summary>
[MessagePackObject]
public class GlobalRankReward
{
    [Key(0)] public int RankMin { get; set; } // the first rank for which players get this reward
    [Key(1)] public int RankMax { get; set; } // the last rank for which players get this reward
    [Key(2)] public int RewardBasicId { get; set; } // ID of the reward box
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
public class NationalUserRank : IRankedPlayer
{
    [Key(0)] public int Rank { get; set; }
    [Key(1)] public long Suid { get; set; }
    [Key(2)] public string? Nickname { get; set; }
    [Key(3)] public string? PhotoUrl { get; set; }
    [Key(4)] public int Trophy { get; set; }
    [Key(5)] public string? Country { get; set; }
    [Key(6)] public int PreviousGlobalRank { get; set; }
}
