using MessagePack;

namespace SwingvaleTable;

/// <summary>A box.</summary>
[MessagePackObject]
public class RewardBasic
{
    [Key(0)] public int RewardBasicId { get; set; }
    [Key(1)] public int RewardBoxType { get; set; } // a RewardBoxType
    [Key(2)] public int BoxNameId { get; set; } // text
    [Key(3)] public string BoxResource { get; set; } = null!; // name of model and picture
    [Key(4)] public int OpenBoxType { get; set; }
    [Key(5)] public int BoxCoolTime { get; set; } // seconds until it opens
    [Key(6)] public int BoxOpenCash { get; set; } // gems to open it at once
    [Key(7)] public int BoxCondition { get; set; } // tells boxes of one kind apart: 4 for those of leagues
}

/// <summary>
/// A field on a reel of the booster roulette. A spin gives (a + b) x (100 + c) / 100: two draws of type 1 and one of type
/// 2.
/// </summary>
[MessagePackObject]
public class RouletteReward
{
    [Key(0)] public int Id { get; set; }
    [Key(1)] public int RewardType { get; set; }
    [Key(2)] public int RewardCount { get; set; }
}

[MessagePackObject]
public class Reward
{
    [Key(0)] public int RewardId { get; set; }
    [Key(1)] public int RewardBoxType { get; set; }
    [Key(2)] public int StadiumId { get; set; }
    [Key(3)] public int ItemType { get; set; }
    [Key(4)] public int BesbasicId { get; set; }
    [Key(5)] public int GradeType { get; set; }
    [Key(6)] public int RewardMin { get; set; }
    [Key(7)] public int RewardMax { get; set; }
    [Key(8)] public int LeagueRewardMin { get; set; }
    [Key(9)] public int LeagueRewardMax { get; set; }
    [Key(10)] public float RatioValue { get; set; }
}

[MessagePackObject]
public class RewardStart
{
    [Key(0)] public int RewardStartId { get; set; }
    [Key(1)] public int RewardBoxType { get; set; }
    [Key(2)] public int ItemType { get; set; }
    [Key(3)] public int BesbasicId { get; set; }
    [Key(4)] public int GradeType { get; set; }
    [Key(5)] public int RewardMin { get; set; }
    [Key(6)] public int RewardMax { get; set; }
    [Key(7)] public float RatioValue { get; set; }
}

/// <summary>Gold for a film, by the farthest park that the player has opened.</summary>
[MessagePackObject]
public class AdFreegold
{
    [Key(0)] public int StadiumId { get; set; }
    [Key(1)] public bool AdCountBonus { get; set; }
    [Key(2)] public int AdCount { get; set; }
    [Key(3)] public int AdReward { get; set; }
    [Key(4)] public int AdTotalReward { get; set; }
}
