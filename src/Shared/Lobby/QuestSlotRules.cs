/// <summary>Determines how many quests a player can have at the same time.</summary>
public static class QuestSlotRules
{
    /// <summary>The IDs of the ballparks that each unlock an additional quest slot. One slot is always available.</summary>
    public static IReadOnlyList<int> UnlockingParks { get; } = [10002, 10004];
}
