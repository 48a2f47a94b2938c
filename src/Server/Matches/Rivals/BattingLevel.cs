namespace Server;

/// <summary>
/// How well somebody bats, in one number: with each level the errors become a tenth smaller. Beginners stand near 2, good players
/// near 12. Players get rivals of their own level, and so about half of their matches are close.
/// </summary>
static class BattingLevel
{
    /// <summary>All people lie between these. In the middle of a match somebody may surpass themselves.</summary>
    public const float Highest = 17, Lowest = -6.5f;

    /// <summary>Errors at level 0: seconds of timing, metres of aim.</summary>
    const float Timing = 0.120f, Aim = 0.172f;

    const float Finer = 0.9f;

    /// <summary>
    /// The winner is thought a little better than the rival, and the loser a little worse. A defeat counts more, so that players
    /// win somewhat more than half of their matches.
    /// </summary>
    const float Won = 0.45f, Lost = 0.7f;

    /// <summary>
    /// How well those with this many trophies bat on average. Newcomers meet newcomers: they should win their first duel.
    /// </summary>
    static readonly (int Trophies, float Level)[] averages =
        [(0, Lowest), (150, -1), (450, 1.5f), (1000, 4), (1900, 7.5f), (4000, 12)];

    public static BattingHand HandOf(float level)
    {
        var share = MathF.Pow(Finer, level);
        return new(Timing * share, Aim * share);
    }

    public static float ByTrophies(int trophies)
    {
        var above = Array.FindIndex(averages, step => step.Trophies > trophies);
        if (above <= 0)
            return above < 0 ? averages[^1].Level : averages[0].Level;
        var (low, high) = (averages[above - 1], averages[above]);
        return float.Lerp(low.Level, high.Level, (float)(trophies - low.Trophies) / (high.Trophies - low.Trophies));
    }

    /// <summary>What is thought of a player after one more match.</summary>
    public static float After(float level, Verdict match)
    {
        var step = match.Victories * (match.Victories > 0 ? Won : Lost);
        var seen = match.Rival + step;
        var after = step > 0 ? Math.Clamp(seen, level, level + step) : Math.Clamp(seen, level + step, level);
        return Math.Clamp(after, Lowest, Highest);
    }
}
