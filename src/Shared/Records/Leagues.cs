using MessagePack;

namespace Swingvale;

public enum LeagueGrade
{
    None = 0,
    Rookie = 1,
    SingleBegin = 2,
    Single1 = 2,
    Single2 = 3,
    Single3 = 4,
    SingleEnd = 4,
    ProBegin = 5,
    Pro1 = 5,
    Pro2 = 6,
    Pro3 = 7,
    ProEnd = 7,
    MajorBegin = 8,
    Major1 = 8,
    Major2 = 9,
    Major3 = 10,
    MajorEnd = 10,
    WorldBegin = 11,
    World1 = 11,
    World2 = 12,
    World3 = 13,
    WorldEnd = 13,
    End = 14,
}

[MessagePackObject]
public class LeagueInfo
{
    [Key(0)] public DateTime LeagueDate { get; set; }
    [Key(1)] public LeagueGrade Grade { get; set; }
    [Key(2)] public int Channel { get; set; }
    [Key(3)] public List<LeagueRank>? Ranks { get; set; }
    [Key(4)] public int Rank { get; set; }
}

[MessagePackObject]
public class LeagueRank
{
    [Key(0)] public long Suid { get; set; }
    [Key(1)] public string? Nickname { get; set; }
    [Key(2)] public long Gold { get; set; }
    [Key(3)] public int WinCount { get; set; }
    [Key(4)] public int LoseCount { get; set; }
    [Key(5)] public string? Country { get; set; }
    [Key(6)] public string? PhotoUrl { get; set; }
    [Key(7)] public DateTime CreateTime { get; set; }
    [Key(8)] public int PreviousGlobalRank { get; set; }
}

[MessagePackObject]
public class LeagueGradeInfo
{
    [Key(0)] public int LeagueGradeId { get; set; }
    [Key(1)] public LeagueGrade LeagueGradeType { get; set; }
    [Key(2)] public float PromotionRatio { get; set; }
    [Key(3)] public float DemotedRatio { get; set; }
    [Key(4)] public int RewardBoxFinOrUnderLeagueRank { get; set; }
    [Key(5)] public RewardBoxType RewardBoxType1 { get; set; }
    [Key(6)] public RewardBoxType RewardBoxType2 { get; set; }
    [Key(7)] public RewardBoxType RewardBoxType3 { get; set; }
    [Key(8)] public RewardBoxType RewardBoxTypeHalf { get; set; }
    [Key(9)] public RewardBoxType RewardBoxTypeRest { get; set; }
    [Key(10)] public float BonusCard { get; set; }
    [Key(11)] public float BonusGold { get; set; }
    [Key(12)] public int BonusLevel { get; set; }
    [Key(13)] public bool Enable { get; set; }
}
