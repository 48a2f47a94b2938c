using static GMType;

/// <summary>The circles around the cursor that determine the quality of a hit. The radii are in metres at the plate.</summary>
public readonly record struct HitArea
{
    /// <summary>The radius of the ball in metres. A part of the ball within the largest circle is enough for a hit.</summary>
    public const float BallRadius = 0.05f;

    public float HitRadius { get; init; }
    public float CriticalRadius { get; init; }
    public float PerfectRadius { get; init; }
    public float GreatRadius { get; init; }

    /// <summary>The factor that converts a distance to percent of the outer circle's radius.</summary>
    public float Reciprocal { get; init; }

    public float Diameter => HitRadius * 2;

    /// <param name="growth">The change of the diameter due to skills, as a fraction. Can be negative.</param>
    public static HitArea Of(BatterStats batter, float growth, GameModifierTable tuning)
    {
        var diameter = (tuning.GetFloat(HitAreaDiameter) + batter.AddHitAreaDiameter) * (1 + growth);
        var radius = diameter * 0.5f;
        var rate = Common.Floor(
            (tuning.GetFloat(HitArea1) * DegreeTrigonometry.Sin(batter.Impact * tuning.GetFloat(HitArea2)))
                - tuning.GetFloat(HitArea3), 4);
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

    public HitSpot GetHitSpot(float distance) =>
        distance >= HitRadius + BallRadius ? HitSpot.Miss
        : distance < CriticalRadius ? HitSpot.CRITICAL
        : distance < PerfectRadius ? HitSpot.PERFECT
        : distance < GreatRadius ? HitSpot.GREAT
        : HitSpot.GOOD;
}
