namespace Server;

/// <summary>
/// How well a rival bats. The level follows the player's trophies; round it the form of the day drifts from turn to turn, so
/// that good and bad stretches come in rows.
/// </summary>
sealed class RivalForm(int trophies, Random random)
{
    const float Drift = 0.25f;
    const float Widest = 0.45f;

    /// <summary>Trophies, and the spread of errors at that point: seconds of timing, metres of aim.</summary>
    static readonly (int Trophies, float Timing, float Aim)[] levels =
    [
        (0, 0.105f, 0.150f),
        (150, 0.095f, 0.135f),
        (450, 0.080f, 0.115f),
        (1000, 0.062f, 0.092f),
        (1900, 0.048f, 0.070f),
        (4000, 0.034f, 0.050f),
    ];

    float form;

    /// <summary>The hand for the next pitch.</summary>
    public BattingHand Next()
    {
        form = Math.Clamp(form + ((random.NextSingle() - 0.5f) * 2 * Drift), -Widest, Widest);
        var (timing, aim) = LevelAt(trophies);
        return new(timing * (1 + form), aim * (1 + form));
    }

    static (float Timing, float Aim) LevelAt(int trophies)
    {
        var above = Array.FindIndex(levels, level => level.Trophies > trophies);
        if (above <= 0)
            return above < 0 ? (levels[^1].Timing, levels[^1].Aim) : (levels[0].Timing, levels[0].Aim);
        var (low, high) = (levels[above - 1], levels[above]);
        var share = (float)(trophies - low.Trophies) / (high.Trophies - low.Trophies);
        return (float.Lerp(low.Timing, high.Timing, share), float.Lerp(low.Aim, high.Aim, share));
    }
}
