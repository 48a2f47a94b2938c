using Swingvale;

namespace Server;

/// <summary>A player's own count of a match, held to what can have happened in it.</summary>
static class OwnCount
{
    /// <summary>In feet.</summary>
    const float FarthestHit = 1000;

    /// <param name="count">From the player's game, so it may say anything.</param>
    /// <param name="balls">Whose points the server has counted.</param>
    public static void Limit(IGameResultQ count, int balls)
    {
        var most = balls + 1; // the end may come before the last one is reported
        count.HitDistance = count.HitDistance is > 0 and <= FarthestHit and var feet ? feet : 0;
        count.Combo = Math.Clamp(count.Combo, 0, most);
        count.Critical = Math.Clamp(count.Critical, 0, most);
        foreach (var type in count.QuestCounts?.Keys.ToList() ?? [])
            count.QuestCounts![type] = Math.Clamp(count.QuestCounts[type], 0, most);
    }
}
