using System.Numerics;

public enum SwingTiming { None, Slow, Good, Fast, Miss, Max }

/// <summary>How close to the best moment a good swing was.</summary>
public enum HitTiming { Good, Center, Exact, Max }

/// <summary>One swing, from the press to the ball that leaves the bat. Used again for every swing.</summary>
public sealed class Swing
{
    public SwingTiming Timing { get; set; }

    public HitTiming HitTiming { get; set; }

    public HitSpot Spot { get; set; }

    /// <summary>Direction in degrees that the timing alone would give the ball.</summary>
    public float TimingX { get; set; }

    /// <summary>For the timing gauge: 0 is in time, -100 far too early, 100 far too late.</summary>
    public int TimingGauge { get; set; }

    /// <summary>On the timing gauge a swing this far from the middle is early or late.</summary>
    public const int OffTime = 50;

    /// <summary>The ball's place along the pitch when the swing began.</summary>
    public float BallZ { get; set; }

    /// <summary>From the cursor to the ball, in percent of the outer circle.</summary>
    public float Distance { get; set; }
    public Vector2 Offset { get; set; }

    /// <summary>Why a swing that came in time missed the ball, or its middle where only that counts.</summary>
    public AimError AimError { get; set; }

    /// <summary>Direction, elevation and speed of the ball to come.</summary>
    public float ResultX { get; set; }
    public float ResultY { get; set; }
    public float ResultV { get; set; }

    public bool IsTimed => Timing is SwingTiming.Slow or SwingTiming.Good or SwingTiming.Fast;

    /// <summary>The step of the swing at which bat and ball meet: later for a swing that began early.</summary>
    public bool MeetsAt(int frame) => Timing switch
    {
        SwingTiming.Slow => frame == 2,
        SwingTiming.Good => frame == 3,
        SwingTiming.Fast => frame == 4,
        _ => frame > 4,
    };
}
