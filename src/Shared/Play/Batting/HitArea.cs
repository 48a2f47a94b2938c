using static GMType;

/// <summary>The circles round the cursor that decide how well a swing meets the ball. Radii in metres at the plate.</summary>
public readonly record struct HitArea
{
    /// <summary>The ball's own size: it may touch the outer circle from outside.</summary>
    public const float BallRadius = 0.05f;

    public float HitRadius { get; init; }
    public float CriticalRadius { get; init; }
    public float PerfectRadius { get; init; }
    public float GreatRadius { get; init; }

    /// <summary>Turns a distance into percent of the outer circle.</summary>
    public float Reciprocal { get; init; }

    public float Diameter => HitRadius * 2;

    /// <param name="growth">What skills add to the diameter, or take from it, as a share.</param>
    public static HitArea Of(BatterStats batter, float growth, GameModifierTable tuning)
    {
        var diameter = (tuning.GetFloat(HitAreaDiameter) + batter.AddHitAreaDiameter) * (1 + growth);
        var radius = diameter * 0.5f;
        var rate = Common.Floor(
            (tuning.GetFloat(HitArea1) * Degrees.Sin(batter.Impact * tuning.GetFloat(HitArea2))) - tuning.GetFloat(HitArea3), 4);
        return new()
        {
            HitRadius = radius,
            CriticalRadius = Inner(BattingDecisionCritical, Area_CriticalRatio),
            PerfectRadius = Inner(BattingDecisionPerfect, Area_PerfectRatio),
            GreatRadius = Inner(BattingDecisionGreat, Area_GreatRatio),
            Reciprocal = 100 / radius,
        };

        float Inner(GMType share, GMType widening)
        {
            var percent = tuning.GetFloat(share);
            return radius * Common.Floor(percent + (percent * rate * tuning.GetFloat(widening)), 4) * 0.01f;
        }
    }

    public HitSpot SpotAt(float distance) =>
        distance >= HitRadius + BallRadius ? HitSpot.Miss
        : distance < CriticalRadius ? HitSpot.CRITICAL
        : distance < PerfectRadius ? HitSpot.PERFECT
        : distance < GreatRadius ? HitSpot.GREAT
        : HitSpot.GOOD;
}
