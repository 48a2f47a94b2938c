using System.Numerics;
using static GMType;

/// <summary>The shape of a flight.</summary>
public enum FlyType
{
    Normal = 0,

    /// <summary>Straight to the highest point, an arc from there.</summary>
    LinearArc = 1,

    /// <summary>An arc that changes its speed at the highest point.</summary>
    DecreaseArc = 2,
}

/// <summary>What a flight is computed from.</summary>
/// <param name="AngleX">Direction in degrees: 90 is straight to centre field, less is towards first base.</param>
/// <param name="AngleY">Elevation in degrees.</param>
/// <param name="V">Metres per second.</param>
public readonly record struct FlightLaunch(float AngleX, float AngleY, float V, Vector3 Start)
{
    public const float Gravity = 9.8f;

    public BallMaterialType Type { get; init; }

    /// <summary>Comes from a swing: only such a ball can be a home run or foul.</summary>
    public bool IsBatted { get; init; } = true;

    /// <summary>Seconds of flight for each frame.</summary>
    public float FrameTime { get; init; } = Common.FlightFrameTime;

    public FlyType FlyType { get; init; }

    /// <summary>Speed factor beyond the highest point, for the other fly types.</summary>
    public float FlyTypeValue { get; init; }

    /// <summary>The flight of a ball as it leaves the bat.</summary>
    /// <param name="flightSpeed">How much the batter's gear and the ball item quicken the flight, together.</param>
    public static FlightLaunch FromHit(HittingBallParameter hit, float flightSpeed, GameModifierTable tuning)
    {
        var critical = hit.HitSpot == HitSpot.CRITICAL;
        var launch = new FlightLaunch(hit.AngX, hit.AngY, hit.V, hit.StPos)
        {
            Type = hit.Type,
            FrameTime = (MathF.Sqrt(flightSpeed) / 6500) + 0.0333f,
        };

        if (hit.Type == BallMaterialType.Tabletennis && !critical)
        {
            return launch with
            {
                V = hit.V * tuning.GetFloat(HballVelocity_TableTennisball),
                FlyType = FlyType.LinearArc,
                FlyTypeValue = tuning.GetFloat(LinerArcVelocity_TableTennisball),
            };
        }
        if (hit.Type == BallMaterialType.Tennis && !critical)
            return launch with { FlyType = FlyType.DecreaseArc, FlyTypeValue = tuning.GetFloat(EXHballVelocity_Tennisball) };
        if (!hit.BLiner)
            return launch;
        return launch with
        {
            FrameTime = launch.FrameTime + tuning.GetFloat(HittingBall_FlightplayspeedLiner),
            FlyType = FlyType.LinearArc,
            FlyTypeValue = tuning.GetFloat(critical ? LinerArcVelocity_Critical : LinerArcVelocity_Perfect),
        };
    }
}
