using MessagePack;

namespace Swingvale;

public enum LeagueGrade
{
    None = 0,
    Rookie = 1,
    SingleBegin = 2,
    Single1 = SingleBegin,
    Single2 = 3,
    Single3 = 4,
    SingleEnd = Single3,
    ProBegin = 5,
    Pro1 = ProBegin,
    Pro2 = 6,
    Pro3 = 7,
    ProEnd = Pro3,
    MajorBegin = 8,
    Major1 = MajorBegin,
    Major2 = 9,
    Major3 = 10,
    MajorEnd = Major3,
    WorldBegin = 11,
    World1 = WorldBegin,
    World2 = 12,
    World3 = 13,
    WorldEnd = World3,
    End = 14,
}

/// <summary>A league group in one season, with its ranking.</summary>
[MessagePackObject]
public class LeagueInfo
{
    [Key(0)] public DateTime LeagueDate { get; set; } // first day of the season
    [Key(1)] public LeagueGrade Grade { get; set; }
    [Key(2)] public int Channel { get; set; } // determines the player's group within the league
    [Key(3)] public List<LeagueRank>? Ranks { get; set; } // best player first
    [Key(4)] public int Rank { get; set; } // the player's own rank, starting at 1
}

/// <summary>A player's entry in the ranking of a league group.</summary>
[MessagePackObject]
public class LeagueRank : IRankedPlayer, IComparable<LeagueRank>
{
    [Key(0)] public long Suid { get; set; }
    [Key(1)] public string? Nickname { get; set; }
    [Key(2)] public long Gold { get; set; }
    [Key(3)] public int WinCount { get; set; }
    [Key(4)] public int LoseCount { get; set; }
    [Key(5)] public string? Country { get; set; }
    [Key(6)] public string? PhotoUrl { get; set; }
    [Key(7)] public DateTime CreateTime { get; set; } // ranks players with equal results, earliest first
    [Key(8)] public int PreviousGlobalRank { get; set; }

    int GameCount => WinCount + LoseCount;
    float WinRatio => GameCount == 0 ? 0 : (float)WinCount / GameCount;

    /// <summary>Sorts by gold, wins, win ratio and number of games, highest first, and then by time, earliest first.</summary>
    public int CompareTo(LeagueRank? other) => other is null ? -1
        : other.Gold.CompareTo(Gold) is not 0 and var gold ? gold
        : other.WinCount.CompareTo(WinCount) is not 0 and var wins ? wins
        : other.WinRatio.CompareTo(WinRatio) is not 0 and var ratio ? ratio
        : other.GameCount.CompareTo(GameCount) is not 0 and var games ? games
        : CreateTime.CompareTo(other.CreateTime);
}

/// <summary>The server's values for a league. They replace those in the game's own table.</summary>
[MessagePackObject]
public class LeagueGradeInfo
{
    [Key(0)] public int LeagueGradeId { get; set; }
    [Key(1)] public LeagueGrade LeagueGradeType { get; set; }
    [Key(2)] public float PromotionRatio { get; set; } // 0.3 if the best 30 % of the group are promoted, 0 for no promotions
    [Key(3)] public float DemotedRatio { get; set; } // 0.9 if the last 10 % of the group are demoted, 0 for no demotions
    // The last rank whose reward is RewardBoxTypeHalf. Only used in groups from which no players are promoted.
    [Key(4)] public int RewardBoxFinOrUnderLeagueRank { get; set; }
    [Key(5)] public RewardBoxType RewardBoxType1 { get; set; }
    [Key(6)] public RewardBoxType RewardBoxType2 { get; set; }
    [Key(7)] public RewardBoxType RewardBoxType3 { get; set; }
    [Key(8)] public RewardBoxType RewardBoxTypeHalf { get; set; } // reward from rank 4 to about the middle of the rewarded ranks
    [Key(9)] public RewardBoxType RewardBoxTypeRest { get; set; }
    [Key(10)] public float BonusCard { get; set; } // share of additional cards in boxes, such as 0.05 for 5 %
    [Key(11)] public float BonusGold { get; set; }
    [Key(12)] public int BonusLevel { get; set; }
    [Key(13)] public bool Enable { get; set; }
}
