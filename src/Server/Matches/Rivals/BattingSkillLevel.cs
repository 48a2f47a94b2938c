namespace Server;

/// <summary>
/// A scale for batting skill. Errors become a tenth smaller with every level. Beginners are near 2, good players 12.
/// </summary>
static class BattingSkillLevel
{
    /// <summary>The highest and lowest skill level of players. During a match, bots can play above this range.</summary>
    public const float Highest = 17, Lowest = -6.5f;

    /// <summary>The typical timing error of a player at level 0, in seconds.</summary>
    const float TimingError = 0.120f;

    /// <summary>The typical aiming error of a player at level 0, in metres.</summary>
    const float AimError = 0.172f;

    const float ErrorFactor = 0.9f;

    /// <summary>Number of levels by which the winner of a close match is assumed to be better than the opponent.</summary>
    const float WinStep = 0.45f;

    /// <summary>
    /// Number of levels by which the loser of a close match is assumed to be worse than the opponent. This is more than for a
    /// win, so that players get slightly weaker opponents and win somewhat more than half of their matches.
    /// </summary>
    const float LossStep = 0.7f;

    /// <summary>
    /// The estimated skill level by trophies. New players get the lowest level, so that they meet a weak opponent and win their
    /// first duel.
    /// </summary>
    static readonly (int Trophies, float Level)[] averages =
        [(0, Lowest), (150, -1), (450, 1.5f), (1000, 4), (1900, 7.5f), (4000, 12)];

    public static BattingAccuracy SkillAt(float level)
    {
        var share = MathF.Pow(ErrorFactor, level);
        return new(TimingError * share, AimError * share);
    }

    public static float ByTrophies(int trophies)
    {
        var above = Array.FindIndex(averages, step => step.Trophies > trophies);
        if (above <= 0)
            return above < 0 ? averages[^1].Level : averages[0].Level;
        var (low, high) = (averages[above - 1], averages[above]);
        return float.Lerp(low.Level, high.Level, (float)(trophies - low.Trophies) / (high.Trophies - low.Trophies));
    }

    public static float GetLevelAfter(float level, BattingSkillRating match)
    {
        var step = match.Victories * (match.Victories > 0 ? WinStep : LossStep);
        var seen = match.OpponentLevel + step;
        var after = step > 0 ? Math.Clamp(seen, level, level + step) : Math.Clamp(seen, level + step, level);
        return Math.Clamp(after, Lowest, Highest);
    }
}
