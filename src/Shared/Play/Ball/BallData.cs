using System.Numerics;

/// <summary>
/// The whole flight of one batted ball, frame by frame, with all that came of it. Known at the launch and then replayed.
/// Made once for each ball and filled again by every launch.
/// </summary>
public sealed class BallData
{
    public const int MaxFrame = 500;

    /// <summary>The frame of an event that does not happen.</summary>
    public const int Never = MaxFrame - 1;

    public enum FenceResult { None, FenceHit, FoulOver, HomeRun, GroundRuleDouble }

    public Vector3[] Position { get; } = new Vector3[MaxFrame];

    /// <summary>Speed after each frame, in metres per second.</summary>
    public float[] Velocity { get; } = new float[MaxFrame];

    /// <summary>The frame that is shown.</summary>
    public int Frame { get; set; }

    /// <summary>The last frame of the flight.</summary>
    public int FrameTotal { get; set; } = Never;

    /// <summary>The frame at which it is settled what the ball brings.</summary>
    public int CheckTotalFrame { get; set; } = Never;

    /// <summary>First touch of ground or fence.</summary>
    public int BoundFrame { get; set; } = Never;

    public int FenceHitFrame { get; set; } = Never;

    public int FenceOverFrame { get; set; } = Never;

    public int FoulCheckFrame { get; set; } = Never;

    /// <summary>The highest point, -1 until known.</summary>
    public int MaxHeightFrame { get; set; } = -1;

    public FenceResult BallCheckResult { get; set; }

    public bool IsFoul { get; set; }

    /// <summary>Has touched ground or fence.</summary>
    public bool HasBounced { get; set; }

    /// <summary>Comes from a swing, not from an object that the ball struck.</summary>
    public bool IsBatted { get; set; }

    public BallMaterialType MaterialType { get; set; }

    /// <summary>Direction and elevation of the current launch.</summary>
    public float StartAngleX { get; set; }
    public float StartAngleY { get; set; }

    /// <summary>The same of the swing, and its speed, kept when the ball is deflected.</summary>
    public float StartHitAngleX { get; set; }
    public float StartHitAngleY { get; set; }
    public float StartHitV { get; set; }

    /// <summary>Metres from the bat to the first touch of ground or fence.</summary>
    public float Distance { get; set; }

    /// <summary>The part of the fence that the ball cleared.</summary>
    public int HomerunFenceIdx { get; set; }

    /// <summary>Third of the field that a home run went to.</summary>
    public PredictedHomerunArea PredictedHomerunArea { get; set; } = PredictedHomerunArea.None;

    /// <summary>This home run completed the round of all three fields.</summary>
    public bool CyclingHR { get; set; }

    public bool IsHomeRun => BallCheckResult == FenceResult.HomeRun;

    /// <summary>It strikes the fence before it touches the ground.</summary>
    public bool FliesToFence => FenceHitFrame != Never && BoundFrame >= FenceHitFrame;

    public float GetHittingDistance() => BoundFrame == Never ? 0 : Distance;
}
