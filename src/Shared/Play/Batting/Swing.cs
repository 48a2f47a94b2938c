using System.Numerics;

/// <summary>The timing of a swing. Fast swings are early and slow ones are late, but both can hit the ball.</summary>
public enum SwingTiming { None, Slow, Good, Fast, Miss, Max }

/// <summary>How close to the best moment a well-timed swing was.</summary>
public enum HitTiming { Good, Center, Exact, Max }

/// <summary>A player's swing, until the ball leaves the bat. The object is reused for the next swing.</summary>
public sealed class Swing
{
    public SwingTiming Timing { get; set; }

    public HitTiming HitTiming { get; set; }

    public HitSpot Spot { get; set; }

    /// <summary>The direction that the ball would get from the timing alone, in degrees.</summary>
    public float TimingX { get; set; }

    /// <summary>The position on the timing gauge. 0 is perfect, -100 is far too early and 100 is far too late.</summary>
    public int TimingGauge { get; set; }

    /// <summary>The maximum distance from the centre of the timing gauge at which a swing counts as well timed.</summary>
    public const int TimingTolerance = 50;

    /// <summary>The z position of the ball when the swing started.</summary>
    public float BallZ { get; set; }

    /// <summary>The distance between the cursor and the ball, in percent of the hit area's radius.</summary>
    public float Distance { get; set; }
    public Vector2 Offset { get; set; }

    /// <summary>The error in the player's aim, if the timing of the swing was good.</summary>
    public AimError AimError { get; set; }

    /// <summary>The direction of the hit ball, in degrees.</summary>
    public float ResultX { get; set; }

    /// <summary>The elevation of the hit ball, in degrees.</summary>
    public float ResultY { get; set; }

    /// <summary>The speed of the hit ball, in metres per second.</summary>
    public float ResultV { get; set; }

    public bool HitsBall => Timing is SwingTiming.Slow or SwingTiming.Good or SwingTiming.Fast;

    /// <summary>Returns whether the bat hits the ball in this physics step or has missed it. Early swings hit it later.</summary>
    public bool HitsBallAt(int frame) => Timing switch
    {
        SwingTiming.Slow => frame == 2,
        SwingTiming.Good => frame == 3,
        SwingTiming.Fast => frame == 4,
        _ => frame > 4,
    };
}
