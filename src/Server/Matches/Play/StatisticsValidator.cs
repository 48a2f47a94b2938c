using Swingvale;

namespace Server;

/// <summary>Limits the statistics that a player's game has counted to what is possible in a match.</summary>
static class StatisticsValidator
{
    public static void Limit(IGameResultRequest statistics, ScoreValidator validator) =>
        Limit(statistics, validator.Reported + 1, validator.Farthest); // the last ball may not have been reported yet

    /// <summary>Limits the statistics to what is possible with a number of balls.</summary>
    /// <param name="farthest">The longest possible flight of these balls, in metres.</param>
    public static void Limit(IGameResultRequest statistics, int balls, float farthest)
    {
        statistics.HitDistance =
            statistics.HitDistance > 0 ? MathF.Min(statistics.HitDistance, Common.MeterToFit(farthest, 1)) : 0;
        statistics.Combo = Math.Clamp(statistics.Combo, 0, balls);
        statistics.Critical = Math.Clamp(statistics.Critical, 0, balls);
        Limit(statistics.QuestCounts, _ => balls);
        Limit(
            statistics.AchievementCounts,
            type => type == AchievementType.DrivingDistance ? (int)statistics.HitDistance : balls);
    }

    static void Limit<T>(Dictionary<T, int>? counts, Func<T, int> mostOf) where T : notnull
    {
        foreach (var type in counts?.Keys.ToList() ?? [])
            counts![type] = Math.Clamp(counts[type], 0, mostOf(type));
    }
}
