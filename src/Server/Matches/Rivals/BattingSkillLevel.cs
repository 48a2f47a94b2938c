namespace Server;

/// <summary>
/// A scale for batting skill, on which errors become a tenth smaller with every level. Beginners are near level 2, good players
/// near 12. Players meet opponents of their own level, so about half of their matches are close.
/// </summary>
static class BattingSkillLevel
{
    /// <summary>The range of levels for players. During a match, bots can play outside this range.</summary>
    public const float Highest = 17, Lowest = -6.5f;

    /// <summary>The typical errors of a player at level 0: timing in seconds and aim in metres.</summary>
    const float TimingError = 0.120f, AimError = 0.172f;

    const float ErrorFactor = 0.9f;

    /// <summary>
    /// How much better than the opponent a winner is assumed to be, and how much worse a loser. Losses count more, so that
    /// players win somewhat more than half of their matches.
    /// </summary>
    const float WinStep = 0.45f, LossStep = 0.7f;

    /// <summary>The average level by trophies. New players meet the weakest opponents, to win their first duel.</summary>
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
