using Swingvale;

namespace Server;

/// <summary>The player's quests, their box, and the gifts of the day.</summary>
sealed class QuestBook
{
    public List<QuestPlace> Quests { get; set; } = [];

    /// <summary>The number of the last place that was given out.</summary>
    public int LastIndex { get; set; }

    /// <summary>The last day of each way to play.</summary>
    public Dictionary<StadiumType, DateTime> PlayedOn { get; set; } = [];

    /// <summary>Points towards the quest box.</summary>
    public int Points { get; set; }

    /// <summary>The box that waits behind the quests.</summary>
    public BoxContents? NextBox { get; set; }

    /// <summary>The day on which the player swapped a quest; they may do so once a day.</summary>
    public DateTime SwappedOn { get; set; }

    /// <summary>The day of the gifts that follow.</summary>
    public DateTime GiftDay { get; set; }

    public int GiftsTaken { get; set; }

    /// <summary>When the next gift can be taken.</summary>
    public DateTimeOffset NextGift { get; set; }
}

/// <summary>A quest, or the wait for one.</summary>
sealed class QuestPlace
{
    /// <summary>Names the place in requests.</summary>
    public required int Index { get; init; }

    public int QuestId { get; set; }

    public int Value { get; set; }

    /// <summary>When the quest came, or comes.</summary>
    public DateTimeOffset Since { get; set; }
}
