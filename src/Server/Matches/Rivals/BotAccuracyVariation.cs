namespace Server;

/// <summary>
/// Varies a bot's accuracy from ball to ball. It drifts around the bot's skill, so that good and bad balls come in series. A bot
/// that is ahead plays worse, and one that is behind plays better.
/// </summary>
sealed class BotAccuracyVariation(float level, Random random)
{
    const float VariationPerPitch = 0.15f;
    const float MaxVariation = 0.27f;

    /// <summary>Lead in points for which a bot plays one level worse.</summary>
    const float PointsPerLevel = 110;

    /// <summary>Maximum number of levels between a bot's skill and its play.</summary>
    const float MaxEffort = 12;

    /// <summary>Lowest level at which a bot plays. A bot that never hit a ball would seem to lose on purpose.</summary>
    const float MinLevel = -5;

    /// <summary>The last seconds of a match, in which bots don't play better than their skill, so that leaders win.</summary>
    const double LastSeconds = 20;

    float variation, efforts;
    int pitches;

    /// <summary>The average number of levels by which the bot has played above its own skill in this game.</summary>
    public float Effort => pitches == 0 ? 0 : efforts / pitches;

    public void Reset() => (efforts, pitches) = (0, 0);

    /// <summary>Returns the accuracy for the next pitch.</summary>
    /// <param name="lead">How many points the bot is ahead.</param>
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
