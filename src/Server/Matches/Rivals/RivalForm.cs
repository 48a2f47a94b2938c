namespace Server;

/// <summary>
/// How a rival bats from ball to ball. The form of the day drifts around the rival's level, so that good and bad balls come in
/// stretches. A rival who is ahead takes it easy, and one who is behind makes an effort.
/// </summary>
sealed class RivalForm(float level, Random random)
{
    const float Drift = 0.15f;
    const float Widest = 0.27f;

    /// <summary>
    /// A rival this many points ahead of the others bats a level worse, and one this far behind a level better.
    /// </summary>
    const float PointsForALevel = 110;

    /// <summary>
    /// Whatever is at stake, a rival stays within this many levels of their own: whoever is far ahead of a beginner doesn't
    /// meet a master all at once.
    /// </summary>
    const float MostEffort = 12;

    /// <summary>
    /// No rival bats worse than this, however far ahead: one who doesn't meet a ball for a minute seems to let the others win.
    /// </summary>
    const float Easiest = -5;

    /// <summary>
    /// The last seconds, in which nobody surpasses themselves any more: whoever is ahead then has earned it, and mostly wins.
    /// </summary>
    const double LastSeconds = 20;

    float form, efforts;
    int pitches;

    /// <summary>How many levels better than their own the rival has batted in this game, on average.</summary>
    public float Effort => pitches == 0 ? 0 : efforts / pitches;

    public void Reset() => (efforts, pitches) = (0, 0);

    /// <summary>The hand for the next pitch.</summary>
    /// <param name="lead">Points that the rival has more than those whom they want to give a good match.</param>
    /// <param name="left">Seconds until the match ends.</param>
    public BattingHand Next(int lead, double left)
    {
        form = Math.Clamp(form + ((random.NextSingle() - 0.5f) * 2 * Drift), -Widest, Widest);
        var effort = Math.Clamp(-lead / PointsForALevel, -MostEffort, left > LastSeconds ? MostEffort : 0);
        var shown = Math.Max(level + effort, Easiest);
        (efforts, pitches) = (efforts + shown - level, pitches + 1);
        var hand = BattingLevel.HandOf(shown);
        return new(hand.Timing * (1 + form), hand.Aim * (1 + form));
    }
}
