using MessagePack;

namespace Swingvale;

public enum RewardBoxType
{
    None = 0,
    DailyBox = 1,
    StarBox = 2,
    LevelUpBox = 3,
    SilverBox = 4,
    GoldBox = 5,
    RareBox = 6,
    UniqueBox = 7,
    EpicBox = 8,
    StartBox = 9,
    BattleRoyaleStarBox = 10,
    End = 11,
}

/// <summary>The number of cards and the range of gold in a reward box, displayed before it is opened.</summary>
public interface IBoxPreview
{
    int RewardBasicId { get; set; }
    int StadiumId { get; set; }
    int AcquisitionGoldMin { get; set; }
    int AcquisitionGoldMax { get; set; }
    int NormalGradeCount { get; set; }
    int MinorGradeCount { get; set; }
    int MajorGradeCount { get; set; }
    int AllStarGradeCount { get; set; }
    int LegendGradeCount { get; set; }
    int BonusNormalGradeCount { get; set; }
    int BonusMinorGradeCount { get; set; }
    int BonusMajorGradeCount { get; set; }
    int BonusAllStarGradeCount { get; set; }
    int BonusLegendGradeCount { get; set; }
}

/// <summary>A reward box in one of the four slots. It can be locked, counting down or ready to open.</summary>
[MessagePackObject]
public class RewardBoxData : IBoxPreview
{
    [Key(0)] public long RewardBoxSeq { get; set; } // identifies the box in requests
    [Key(1)] public int SlotIndex { get; set; }
    [Key(2)] public int RewardBasicId { get; set; } // ID of the type of box, from the table RewardBasic
    [Key(3)] public bool IsLocked { get; set; } // whether the countdown hasn't been started
    [Key(4)] public TimeSpan RemainTime { get; set; }
    [Key(5)] public int NormalGradeCount { get; set; }
    [Key(6)] public int MinorGradeCount { get; set; }
    [Key(7)] public int MajorGradeCount { get; set; }
    [Key(8)] public int AllStarGradeCount { get; set; }
    [Key(9)] public int LegendGradeCount { get; set; }
    [Key(10)] public int BonusNormalGradeCount { get; set; } // additional Normal cards because of the player's league
    [Key(11)] public int BonusMinorGradeCount { get; set; }
    [Key(12)] public int BonusMajorGradeCount { get; set; }
    [Key(13)] public int BonusAllStarGradeCount { get; set; }
    [Key(14)] public int BonusLegendGradeCount { get; set; }
    [Key(15)] public int AcquisitionGoldMin { get; set; }
    [Key(16)] public int AcquisitionGoldMax { get; set; }
    [Key(17)] public int StadiumId { get; set; }
    [Key(18)] public bool AdFlag { get; set; } // whether a video has already shortened the countdown
}

[MessagePackObject]
public class RewardBox
{
    [Key(0)] public RewardBoxType RewardBoxType { get; set; }
    [Key(1)] public int RewardId { get; set; }
    [Key(2)] public List<ItemData>? Items { get; set; }
}

[MessagePackObject]
public class RewardBoxWithSeq : RewardBox
{
    [Key(3)] public long RewardBoxSeq { get; set; }
}
