/// <summary>The number of quests that a player can have at the same time.</summary>
public static class QuestSlotRules
{
    /// <summary>The IDs of the ballparks that unlock an additional quest slot. One slot is always available.</summary>
    public static IReadOnlyList<int> UnlockingParks { get; } = [10002, 10004];
}
