using MessagePack;

namespace SwingvaleTable;

/// <summary>A quest at one level of difficulty.</summary>
[MessagePackObject]
public class Quest
{
    [Key(0)] public int QuestId { get; set; }
    [Key(1)] public int QuestBasicId { get; set; }
    [Key(2)] public int QuestNameDesId { get; set; }
    [Key(3)] public int QuestType { get; set; }
    [Key(4)] public int ConditionType { get; set; }
    [Key(5)] public int GradeType { get; set; }
    [Key(6)] public string RewardResource { get; set; } = null!; // name of the sprite
    [Key(7)] public bool Enable { get; set; }
}

/// <summary>The name and icon of a type of daily reward.</summary>
[MessagePackObject]
public class QuestDailyRewardBasic
{
    [Key(0)] public int QuestDailyType { get; set; } // a DailyRewardType. Row 1 has type 1, row 2 has type 2, etc.
    [Key(1)] public int ItemNameId { get; set; }
    [Key(2)] public string ItemResource { get; set; } = null!;
}

/// <summary>An achievement at one level.</summary>
[MessagePackObject]
public class Achievement
{
    [Key(0)] public int AchievementId { get; set; }
    [Key(1)] public int AchievementBasicId { get; set; }
    [Key(2)] public int AchievementNameDesId { get; set; } // ID of a text in which {0} stands for AchievementCondition
    [Key(3)] public int AchievementLevel { get; set; } // from 1 to 5
    [Key(4)] public int AchievementType { get; set; }
    [Key(5)] public int ConditionType { get; set; }
    [Key(6)] public int AchievementCondition { get; set; } // the number that the player must reach, such as 50 home runs
    [Key(7)] public int RewardType { get; set; } // 1 for gold, 2 for gems
    [Key(8)] public int RewardValue { get; set; }
}

[MessagePackObject]
public class AchievementBasic
{
    [Key(0)] public int AchievementBasicId { get; set; }
    [Key(1)] public int AchievementNameId { get; set; }
    [Key(2)] public string AchievementResource { get; set; } = null!;
    [Key(3)] public string AchievementStampResource { get; set; } = null!;
}

[MessagePackObject]
public class QuestBasic
{
    [Key(0)] public int QuestBasicId { get; set; }
    [Key(1)] public int QuestNameId { get; set; }
}

[MessagePackObject]
public class QuestStarBoxPoint
{
    [Key(0)] public int QuestBoxType { get; set; }
    [Key(1)] public int QuestBoxPoint { get; set; }
}

[MessagePackObject]
public class FriendCountReward
{
    [Key(0)] public int FriendCountRewardId { get; set; }
    [Key(1)] public int FriendCount { get; set; }
    [Key(2)] public int ItemType { get; set; }
    [Key(3)] public int RewardBasicId { get; set; }
    [Key(4)] public int RewardCount { get; set; }
}
