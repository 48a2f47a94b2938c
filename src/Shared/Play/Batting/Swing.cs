using System.Numerics;

/// <summary>The timing of a swing. Fast swings are early and slow ones are late, but both can hit the ball.</summary>
public enum SwingTiming { None, Slow, Good, Fast, Miss, Max }

/// <summary>How close a swing was to the best moment, from <c>Good</c> (the farthest) to <c>Exact</c> (the closest).</summary>
public enum HitTiming { Good, Center, Exact, Max }

/// <summary>The timing, aim and result of a player's swing. The object is reused for the next swing.</summary>
public sealed class Swing
{
    public SwingTiming Timing { get; set; }

    public HitTiming HitTiming { get; set; }

    public HitSpot Spot { get; set; }

    /// <summary>The direction that the ball would get from the timing alone, in degrees.</summary>
    public float TimingX { get; set; }

    /// <summary>The timing as shown to the player. 0 is perfect, negative values are early, positive ones are late.</summary>
    public int TimingGauge { get; set; }

    /// <summary>The greatest distance of <see cref="TimingGauge"/> from 0 that is displayed as good timing.</summary>
    public const int TimingTolerance = 50;

    /// <summary>The z position of the ball when the swing started, in metres.</summary>
    public float BallZ { get; set; }

    /// <summary>The distance from the cursor to the ball, in percent of the hit area's radius. Skills can reduce it.</summary>
    public float Distance { get; set; }
    public Vector2 Offset { get; set; }

    /// <summary>The aiming error that is explained to the player after the swing, or <c>None</c>.</summary>
    public AimErrorDirection AimError { get; set; }

    /// <summary>The horizontal direction of the hit ball, in degrees. 90 is straight to centre field.</summary>
    public float ResultX { get; set; }

    /// <summary>The elevation of the hit ball, in degrees.</summary>
    public float ResultY { get; set; }

    /// <summary>The speed of the hit ball, in metres per second. Only final after the bat has hit the ball.</summary>
    public float ResultV { get; set; }

    public bool HitsBall => Timing is SwingTiming.Slow or SwingTiming.Good or SwingTiming.Fast;

    /// <summary>Returns whether the swing ends in a physics step, because the bat hits the ball or has missed it.</summary>
    /// <param name="frame">The number of physics steps since the start of the swing.</param>
    public bool HitsBallAt(int frame) => Timing switch
    {
        SwingTiming.Slow => frame == 2,
        SwingTiming.Good => frame == 3,
        SwingTiming.Fast => frame == 4,
        _ => frame > 4,
    };
}
