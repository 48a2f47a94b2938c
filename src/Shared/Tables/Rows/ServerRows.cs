using MessagePack;

namespace SwingvaleTable;

/// <summary>The goal and reward of a quest.</summary>
[MessagePackObject]
public class QuestGoal
{
    [Key(0)] public int QuestId { get; set; }
    [Key(1)] public int Goal { get; set; }

    /// <summary>The points that the quest adds to the quest box.</summary>
    [Key(2)] public int StarPoint { get; set; }
    [Key(3)] public int RewardType { get; set; }
    [Key(4)] public int RewardValue { get; set; }
}

[MessagePackObject]
public class DailyGift
{
    [Key(0)] public int DailyRewardType { get; set; }
    [Key(1)] public int Count { get; set; }

    /// <summary>The waiting time after the previous reward, in minutes. It is shorter late in the day.</summary>
    [Key(2)] public int WaitMinutes { get; set; }
}

/// <summary>A mail with a gift that all players get.</summary>
[MessagePackObject]
public class Letter
{
    /// <summary>The number of the mail. Players get each mail once, in the order of the numbers.</summary>
    [Key(0)] public int LetterId { get; set; }
    [Key(1)] public int MailTitle { get; set; }
    [Key(2)] public int ItemType { get; set; }
    [Key(3)] public int BesbasicId { get; set; }
    [Key(4)] public int Count { get; set; }
}

[MessagePackObject]
public class AttendanceGift
{
    [Key(0)] public int Day { get; set; }
    [Key(1)] public int AttendanceRewardType { get; set; }

    /// <summary>The box or ball ID. Not used by other types of rewards.</summary>
    [Key(2)] public int BesbasicId { get; set; }
    [Key(3)] public int Count { get; set; }
}

/// <summary>An item in one of the shop's packages.</summary>
[MessagePackObject]
public class PackageContent
{
    [Key(0)] public int PackageId { get; set; }
    [Key(1)] public int ItemType { get; set; }
    [Key(2)] public int BesbasicId { get; set; }
    [Key(3)] public int Count { get; set; }

    /// <summary>Players get the item once a day for this number of days. If it is 0, they get the item only once.</summary>
    [Key(4)] public int Days { get; set; }
}

/// <summary>The sale periods of a package.</summary>
[MessagePackObject]
public class PackageTerms
{
    [Key(0)] public int PackageId { get; set; }
    [Key(1)] public int PackageType { get; set; }

    /// <summary>The length of the sale in days, or 0 if the package is always available.</summary>
    [Key(2)] public int SaleDays { get; set; }

    /// <summary>The days between the starts of two sales, or 0 for a single sale that starts when the player joins.</summary>
    [Key(3)] public int EveryDays { get; set; }

    /// <summary>The duration of a purchase in days, or 0 for none. Players can buy the package again on the last day.</summary>
    [Key(4)] public int CoolTimeDay { get; set; }

    /// <summary>The value of the package in percent of its price, displayed on the offer.</summary>
    [Key(5)] public int StampValue { get; set; }
}

[MessagePackObject]
public class BallPrice
{
    [Key(0)] public int ConsumableBallId { get; set; }
    [Key(1)] public int PriceType { get; set; }
    [Key(2)] public int PriceValue { get; set; }
}

/// <summary>The reward box for a range of ranks.</summary>
[MessagePackObject]
public class RankReward
{
    [Key(0)] public int RankRewardId { get; set; }
    [Key(1)] public int Ranking { get; set; }
    [Key(2)] public int RankMin { get; set; }
    [Key(3)] public int RankMax { get; set; }
    [Key(4)] public int BoxId { get; set; }
}

/// <summary>Words that aren't allowed in nicknames, in one language.</summary>
[MessagePackObject]
public class ForbiddenWords
{
    [Key(0)] public string Language { get; set; } = "";

    /// <summary>Words that aren't allowed even as part of a longer word.</summary>
    [Key(1)] public string[] Anywhere { get; set; } = [];

    /// <summary>Words that are only forbidden on their own, because harmless names contain them.</summary>
    [Key(2)] public string[] Alone { get; set; } = [];
}
