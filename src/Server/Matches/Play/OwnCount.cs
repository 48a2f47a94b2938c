using Swingvale;

namespace Server;

/// <summary>A player's own count of a match, held to what can have happened in it.</summary>
static class OwnCount
{
    /// <param name="count">From the player's game, so it may say anything.</param>
    /// <param name="seen">The balls of that match, as the server knows them.</param>
    public static void Limit(IGameResultQ count, BallWatch seen) =>
        Limit(count, seen.Reported + 1, seen.Farthest); // the end may come before the last one is reported

    /// <param name="balls">As many as can have been thrown.</param>
    /// <param name="farthest">Metres that the best of them can have flown.</param>
    public static void Limit(IGameResultQ count, int balls, float farthest)
    {
        count.HitDistance = count.HitDistance > 0 ? MathF.Min(count.HitDistance, Common.MeterToFit(farthest, 1)) : 0;
        count.Combo = Math.Clamp(count.Combo, 0, balls);
        count.Critical = Math.Clamp(count.Critical, 0, balls);
        Limit(count.QuestCounts, _ => balls);
        Limit(count.AchievementCounts, type => type == AchievementType.DrivingDistance ? (int)count.HitDistance : balls);
    }

    static void Limit<T>(Dictionary<T, int>? counts, Func<T, int> mostOf) where T : notnull
    {
        foreach (var type in counts?.Keys.ToList() ?? [])
            counts![type] = Math.Clamp(counts[type], 0, mostOf(type));
    }
}
