namespace Server;

/// <summary>
/// Varies a bot's accuracy from ball to ball. It changes slowly, so that good and bad balls come in series. A bot that is ahead
/// plays worse, and one that is behind plays better for most of the match.
/// </summary>
sealed class BotAccuracyVariation(float level, Random random)
{
    const float VariationPerPitch = 0.15f;
    const float MaxVariation = 0.27f;

    /// <summary>For every lead of this many points, a bot plays one skill level worse.</summary>
    const float PointsPerLevel = 110;

    /// <summary>Maximum number of skill levels by which a bot plays better or worse than its own skill.</summary>
    const float MaxEffort = 12;

    /// <summary>Lowest level at which a bot plays. A bot that never hit a ball would seem to lose on purpose.</summary>
    const float MinLevel = -5;

    /// <summary>
    /// Length of the last part of a match, in seconds. Until then, bots that are behind play above their own skill. In the last
    /// part they don't, so that the player who is ahead usually wins.
    /// </summary>
    const double LastSeconds = 20;

    float variation, efforts;
    int pitches;

    /// <summary>How many levels better than its own skill the bot played on average. Negative if worse.</summary>
    public float Effort => pitches == 0 ? 0 : efforts / pitches;

    public void Reset() => (efforts, pitches) = (0, 0);

    /// <summary>Returns the accuracy for the next pitch.</summary>
    /// <param name="lead">How many points the bot is ahead. Below 0 if it is behind.</param>
    /// <param name="left">The remaining time of the match, in seconds.</param>
    public BattingAccuracy Next(int lead, double left)
    {
        variation = Math.Clamp(variation + ((random.NextSingle() - 0.5f) * 2 * VariationPerPitch), -MaxVariation, MaxVariation);
        var effort = Math.Clamp(-lead / PointsPerLevel, -MaxEffort, left > LastSeconds ? MaxEffort : 0);
        var shown = Math.Max(level + effort, MinLevel);
        (efforts, pitches) = (efforts + shown - level, pitches + 1);
        var skill = BattingSkillLevel.SkillAt(shown);
        return new(skill.Timing * (1 + variation), skill.Aim * (1 + variation));
    }
}
