using static GMType;

/// <summary>The part of a pitch's flight in which the bat can hit the ball. Swings that start at its centre are best.</summary>
public readonly record struct SwingTimingZone
{
    public float Center { get; init; }
    public float CenterLength { get; init; }
    public float ExactLength { get; init; }

    public static SwingTimingZone Of(GameModifierTable tuning)
    {
        var length = MathF.Abs(tuning.GetFloat(HittingCheckMaxZ) - tuning.GetFloat(HittingCheckMinZ));
        return new()
        {
            Center = tuning.GetFloat(HittingCheckMaxZ) - (length / 2),
            CenterLength = length * tuning.GetFloat(GetCenterArea),
            ExactLength = length * tuning.GetFloat(GetExactArea),
        };
    }

    public HitTiming GetTiming(float ballZ) =>
        IsWithin(ballZ, ExactLength) ? HitTiming.Exact
        : IsWithin(ballZ, CenterLength) ? HitTiming.Center
        : HitTiming.Good;

    bool IsWithin(float ballZ, float length) => ballZ > Center - (length / 2) && ballZ < Center + (length / 2);
}
