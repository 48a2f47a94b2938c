using MessagePack;

namespace Swingvale;

public enum DailyRewardState { None, Locked, CanReward, AlreadyRewarded, Waiting, End }
public enum QuestRewardType { None, Gold, Jewel, Card, End }
public enum DailyRewardType { None, Gold, Jewel, Box, NormalCard, MinorCard, MajorCard, AllStarCard, End }

public enum AttendanceRewardType
{
    None = 0,
    Gold = 1,
    Jewel = 2,
    Box = 3,
    NormalCard = 4,
    MinorCard = 5,
    MajorCard = 6,
    AllStarCard = 7,
    Ball = 21,
    End = 22,
}

/// <summary>One of the player's quest slots.</summary>
[MessagePackObject]
public class QuestInfo
{
    [Key(0)] public int Index { get; set; } // number of the quest slot, also used in requests
    [Key(1)] public int QuestId { get; set; }
    [Key(2)] public int Value { get; set; }
    [Key(3)] public TimeSpan NextQuestTime { get; set; } // time until the slot gets a new quest, or zero if it has one
    [Key(4)] public long UpdateTimeTick { get; set; } // changes whenever the slot gets a new quest
    [Key(5)] public int QuestStarPoint { get; set; } // points that the quest adds to the quest box
    [Key(6)] public int RewardValue { get; set; }
    [Key(7)] public QuestRewardType RewardType { get; set; }
    [Key(8)] public int ConditionValue { get; set; } // the Value that completes the quest
}

/// <summary>A summary of a quest slot, with which the game detects new quests.</summary>
[MessagePackObject]
public class QuestSlimInfo
{
    [Key(0)] public int QuestId { get; set; } // -1 for an empty or locked slot
    [Key(1)] public long UpdateTimeTick { get; set; }
    [Key(2)] public TimeSpan NextQuestTime { get; set; }
}

/// <summary>The number of cards and the range of gold in the next reward box for quests.</summary>
[MessagePackObject]
public class QuestBoxRewardInfo : IBoxPreview
{
    [Key(1)] public int RewardBasicId { get; set; }
    [Key(2)] public int NormalGradeCount { get; set; }
    [Key(3)] public int RookieGradeCount { get; set; }
    [Key(4)] public int MinorGradeCount { get; set; }
    [Key(5)] public int MajorGradeCount { get; set; }
    [Key(6)] public int AllStarGradeCount { get; set; }
    [Key(7)] public int LegendGradeCount { get; set; }
    [Key(8)] public int BonusNormalGradeCount { get; set; }
    [Key(9)] public int BonusRookieGradeCount { get; set; }
    [Key(10)] public int BonusMinorGradeCount { get; set; }
    [Key(11)] public int BonusMajorGradeCount { get; set; }
    [Key(12)] public int BonusAllStarGradeCount { get; set; }
    [Key(13)] public int BonusLegendGradeCount { get; set; }
    [Key(14)] public int AcquisitionGoldMin { get; set; }
    [Key(15)] public int AcquisitionGoldMax { get; set; }
    [Key(16)] public int StadiumId { get; set; }
}

/// <summary>One of the daily rewards, which are claimed one after the other.</summary>
[MessagePackObject]
public class DailyReward
{
    [Key(0)] public DailyRewardType RewardType { get; set; }
    [Key(1)] public int Count { get; set; }
    [Key(2)] public DailyRewardState State { get; set; }
    [Key(3)] public TimeSpan RemainTime { get; set; }
    [Key(4)] public int Point { get; set; } // points that the reward adds to the quest box
}
