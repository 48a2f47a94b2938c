using Swingvale;

namespace Server;

/// <summary>A player's own count of a match, held to what can have happened in it.</summary>
static class OwnCount
{
    /// <summary>In feet.</summary>
    const float FarthestHit = 1000;

    /// <param name="count">From the player's game, so it may say anything.</param>
    /// <param name="balls">As many as can have been batted.</param>
    public static void Limit(IGameResultQ count, int balls)
    {
        var most = balls + 1; // the end may come before the last one is reported
        count.HitDistance = count.HitDistance is > 0 and <= FarthestHit and var feet ? feet : 0;
        count.Combo = Math.Clamp(count.Combo, 0, most);
        count.Critical = Math.Clamp(count.Critical, 0, most);
        Limit(count.QuestCounts, _ => most);
        Limit(count.AchievementCounts, type => type == AchievementType.DrivingDistance ? (int)count.HitDistance : most);
    }

    /// <param name="balls">As many as can have been thrown.</param>
    public static void Limit(SwingvaleChallenge.GameResultQ count, int balls)
    {
        count.Combo = Math.Clamp(count.Combo, 0, balls);
        Limit(count.QuestCounts, _ => balls);
    }

    static void Limit<T>(Dictionary<T, int>? counts, Func<T, int> mostOf) where T : notnull
    {
        foreach (var type in counts?.Keys.ToList() ?? [])
            counts![type] = Math.Clamp(counts[type], 0, mostOf(type));
    }
}
