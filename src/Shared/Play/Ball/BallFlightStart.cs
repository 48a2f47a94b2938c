using System.Numerics;
using static GMType;

public enum FlyType
{
    Normal = 0,

    /// <summary>A straight line up to the highest point, and then an arc to the ground, for example for line drives.</summary>
    LinearArc = 1,

    /// <summary>An arc on which the ball continues with a different speed after the highest point.</summary>
    DecreaseArc = 2,
}

/// <summary>The initial values of a flight.</summary>
/// <param name="AngleX">The direction in degrees. 90 is straight to centre field, lower values are towards first base.</param>
/// <param name="AngleY">The elevation in degrees.</param>
/// <param name="V">The speed in metres per second.</param>
public readonly record struct BallFlightStart(float AngleX, float AngleY, float V, Vector3 Start)
{
    public const float Gravity = 9.8f;

    public BallMaterialType Type { get; init; }

    /// <summary>Whether the flight starts at the bat. False for a deflected ball, whose result is already decided.</summary>
    public bool IsBatted { get; init; } = true;

    /// <summary>The simulated time per frame, in seconds. With a higher value, the flight looks faster.</summary>
    public float FrameTime { get; init; } = Common.FlightFrameTime;

    public FlyType FlyType { get; init; }

    /// <summary>The factor on the speed after the flight's highest point. <see cref="FlyType.Normal"/> doesn't use it.</summary>
    public float FlyTypeValue { get; init; }

    /// <summary>Returns the initial values for a ball that leaves the bat.</summary>
    /// <param name="flightSpeed">The sum of the values by which the batter's equipment and ball item speed up the flight.</param>
    public static BallFlightStart FromHit(HittingBallParameter hit, float flightSpeed, GameModifierTable tuning)
    {
        var critical = hit.HitSpot == HitSpot.CRITICAL;
        var launch = new BallFlightStart(hit.AngX, hit.AngY, hit.V, hit.StPos)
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
