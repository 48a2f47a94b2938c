using MessagePack;

namespace SwingvaleTable;

[MessagePackObject]
public class RewardBasic
{
    [Key(0)] public int RewardBasicId { get; set; }
    [Key(1)] public int RewardBoxType { get; set; }
    [Key(2)] public int BoxNameId { get; set; }
    [Key(3)] public string BoxResource { get; set; } = null!; // name of the model and sprite
    [Key(4)] public int OpenBoxType { get; set; }
    [Key(5)] public int BoxCoolTime { get; set; } // seconds until the box can be opened for free
    [Key(6)] public int BoxOpenCash { get; set; } // price in gems for skipping the whole countdown
    [Key(7)] public int BoxCondition { get; set; } // the occasion on which players get the box, such as 4 for league rewards
}

/// <summary>A value on a reel of the roulette. The prize is calculated from the values of three reels.</summary>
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

/// <summary>The gold for a video on the home screen, by the last duel ballpark that the player has unlocked.</summary>
[MessagePackObject]
public class AdFreegold
{
    [Key(0)] public int StadiumId { get; set; }
    [Key(1)] public bool AdCountBonus { get; set; }
    [Key(2)] public int AdCount { get; set; }
    [Key(3)] public int AdReward { get; set; }
    [Key(4)] public int AdTotalReward { get; set; }
}
