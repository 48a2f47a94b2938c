using Swingvale;

namespace Server;

/// <summary>A player's quests, quest box and daily gifts.</summary>
sealed class QuestProgress
{
    public List<QuestSlot> Quests { get; set; } = [];

    public int LastIndex { get; set; }

    /// <summary>The last day on which the player played each mode.</summary>
    public Dictionary<StadiumType, DateTime> PlayedOn { get; set; } = [];

    /// <summary>Points towards the next reward box for quests.</summary>
    public int Points { get; set; }

    /// <summary>The contents of the next reward box for quests, or null until they are drawn.</summary>
    public RewardBoxContents? NextBox { get; set; }

    /// <summary>The last day on which the player swapped a quest. They can do so once a day.</summary>
    public DateTime SwappedOn { get; set; }

    public DateTime GiftDay { get; set; }

    public int GiftsTaken { get; set; }

    public DateTimeOffset NextGift { get; set; }
}

/// <summary>A quest slot. It either has a quest or waits for the next one.</summary>
sealed class QuestSlot
{
    /// <summary>Identifies the quest slot in requests.</summary>
    public required int Index { get; init; }

    public int QuestId { get; set; }

    public int Value { get; set; }

    /// <summary>When the current quest was assigned, or when the next one will be.</summary>
    public DateTimeOffset Since { get; set; }
}
