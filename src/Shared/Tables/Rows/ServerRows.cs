using MessagePack;

namespace SwingvaleTable;

/// <summary>What a quest asks for and brings.</summary>
[MessagePackObject]
public class QuestGoal
{
    [Key(0)] public int QuestId { get; set; }
    [Key(1)] public int Goal { get; set; }

    /// <summary>Points for the quest box.</summary>
    [Key(2)] public int StarPoint { get; set; }
    [Key(3)] public int RewardType { get; set; }
    [Key(4)] public int RewardValue { get; set; }
}

/// <summary>One of a day's gifts.</summary>
[MessagePackObject]
public class DailyGift
{
    [Key(0)] public int DailyRewardType { get; set; }
    [Key(1)] public int Count { get; set; }

    /// <summary>Minutes that the player waits for it after the one before.</summary>
    [Key(2)] public int WaitMinutes { get; set; }
}

/// <summary>A letter from the park with something in it.</summary>
[MessagePackObject]
public class Letter
{
    /// <summary>Letters come in the order of their numbers, each once.</summary>
    [Key(0)] public int LetterId { get; set; }
    [Key(1)] public int MailTitle { get; set; }
    [Key(2)] public int ItemType { get; set; }
    [Key(3)] public int BesbasicId { get; set; }
    [Key(4)] public int Count { get; set; }
}

/// <summary>The gift for a day on the board of those who come back.</summary>
[MessagePackObject]
public class AttendanceGift
{
    [Key(0)] public int Day { get; set; }
    [Key(1)] public int AttendanceRewardType { get; set; }

    /// <summary>The box or ball, where the gift is one.</summary>
    [Key(2)] public int BesbasicId { get; set; }
    [Key(3)] public int Count { get; set; }
}

/// <summary>What a package of the shop holds.</summary>
[MessagePackObject]
public class PackageContent
{
    [Key(0)] public int PackageId { get; set; }
    [Key(1)] public int ItemType { get; set; }
    [Key(2)] public int BesbasicId { get; set; }
    [Key(3)] public int Count { get; set; }

    /// <summary>Days over which the count is paid out daily; 0 for at once.</summary>
    [Key(4)] public int Days { get; set; }
}

/// <summary>When a package is on sale, and how it looks.</summary>
[MessagePackObject]
public class PackageTerms
{
    [Key(0)] public int PackageId { get; set; }
    [Key(1)] public int PackageType { get; set; }

    /// <summary>How long a sale runs; 0 for always.</summary>
    [Key(2)] public int SaleDays { get; set; }

    /// <summary>From one sale to the next; 0 for a single one that begins with the player's first day.</summary>
    [Key(3)] public int EveryDays { get; set; }

    /// <summary>Days from one purchase to the next.</summary>
    [Key(4)] public int CoolTimeDay { get; set; }

    /// <summary>Percent in a stamp of kind Value.</summary>
    [Key(5)] public int StampValue { get; set; }
}

/// <summary>The price of a pack of balls.</summary>
[MessagePackObject]
public class BallPrice
{
    [Key(0)] public int ConsumableBallId { get; set; }
    [Key(1)] public int PriceType { get; set; }
    [Key(2)] public int PriceValue { get; set; }
}

/// <summary>The box for places in a ranking.</summary>
[MessagePackObject]
public class RankReward
{
    [Key(0)] public int RankRewardId { get; set; }
    [Key(1)] public int Ranking { get; set; }
    [Key(2)] public int RankMin { get; set; }
    [Key(3)] public int RankMax { get; set; }
    [Key(4)] public int BoxId { get; set; }
}

/// <summary>What players may not call themselves, in one language.</summary>
[MessagePackObject]
public class ForbiddenWords
{
    [Key(0)] public string Language { get; set; } = "";

    /// <summary>Not even inside a longer word.</summary>
    [Key(1)] public string[] Anywhere { get; set; } = [];

    /// <summary>Only as words of their own: harmless names hold them, too.</summary>
    [Key(2)] public string[] Alone { get; set; } = [];
}
