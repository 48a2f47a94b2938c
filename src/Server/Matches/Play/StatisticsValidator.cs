using Swingvale;

namespace Server;

/// <summary>Limits the statistics that a player's game has counted to what is possible in a match.</summary>
static class StatisticsValidator
{
    /// <param name="count">The statistics. They come from the player's game and may be manipulated.</param>
    /// <param name="seen">The player's balls, as seen by the server.</param>
    public static void Limit(IGameResultQ count, ScoreValidator seen) =>
        Limit(count, seen.Reported + 1, seen.Farthest); // the last ball may not have been reported yet

    /// <param name="balls">Maximum number of balls that can have been thrown.</param>
    /// <param name="farthest">The longest possible flight, in metres.</param>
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
