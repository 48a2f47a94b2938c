/// <summary>How many quests a player has at once.</summary>
public static class QuestPlaces
{
    /// <summary>Ballparks that open another place for a quest. The first one is there from the start.</summary>
    public static IReadOnlyList<int> Parks { get; } = [10002, 10004];
}
