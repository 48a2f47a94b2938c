using System.Numerics;

/// <summary>
/// The complete flight of a batted ball, with its position in every frame and its outcome. It is computed when the ball is hit or
/// deflected, and then replayed. The object is reused for the next hit.
/// </summary>
public sealed class BallData
{
    public const int MaxFrame = 500;

    /// <summary>The frame number of events that don't happen during the flight.</summary>
    public const int Never = MaxFrame - 1;

    public enum FenceResult { None, FenceHit, FoulOver, HomeRun, GroundRuleDouble }

    public Vector3[] Position { get; } = new Vector3[MaxFrame];

    /// <summary>For each frame, the speed at which the ball started its current arc, in metres per second.</summary>
    public float[] Velocity { get; } = new float[MaxFrame];

    /// <summary>The current frame of the flight. There is one frame per physics step.</summary>
    public int Frame { get; set; }

    /// <summary>The last frame of the flight.</summary>
    public int FrameTotal { get; set; } = Never;

    /// <summary>The frame in which the outcome of the hit is decided.</summary>
    public int CheckTotalFrame { get; set; } = Never;

    /// <summary>The frame in which the ball first touches the ground or the fence.</summary>
    public int BoundFrame { get; set; } = Never;

    public int FenceHitFrame { get; set; } = Never;

    public int FenceOverFrame { get; set; } = Never;

    public int FoulCheckFrame { get; set; } = Never;

    /// <summary>The frame in which the ball reaches its highest point, or -1 before that is known.</summary>
    public int MaxHeightFrame { get; set; } = -1;

    public FenceResult BallCheckResult { get; set; }

    public bool IsFoul { get; set; }

    /// <summary>Whether the ball has touched the ground or the fence. Only used while the flight is computed.</summary>
    public bool HasBounced { get; set; }

    /// <summary>Whether the flight started at the bat. False after an object has deflected the ball.</summary>
    public bool IsBatted { get; set; }

    public BallMaterialType MaterialType { get; set; }

    /// <summary>The direction in which the ball left the bat or the object that last deflected it, in degrees.</summary>
    public float StartAngleX { get; set; }

    /// <summary>The elevation at which the ball left the bat or the object that last deflected it, in degrees.</summary>
    public float StartAngleY { get; set; }

    /// <summary>The direction in which the ball left the bat, in degrees. It is kept when an object deflects the ball.</summary>
    public float StartHitAngleX { get; set; }

    /// <summary>The elevation at which the ball left the bat, in degrees.</summary>
    public float StartHitAngleY { get; set; }

    /// <summary>The speed at which the ball left the bat, in metres per second.</summary>
    public float StartHitV { get; set; }

    /// <summary>The distance from the bat to where the ball first touches the ground or the fence, in metres.</summary>
    public float Distance { get; set; }

    /// <summary>The index of the fence segment that the ball flew over.</summary>
    public int HomerunFenceIdx { get; set; }

    /// <summary>The part of the field that the home run went to, or <c>None</c> if the hit wasn't a home run.</summary>
    public PredictedHomerunArea PredictedHomerunArea { get; set; } = PredictedHomerunArea.None;

    /// <summary>Whether this is a home run after which the player has hit home runs to left, centre and right field.</summary>
    public bool CyclingHR { get; set; }

    public bool IsHomeRun => BallCheckResult == FenceResult.HomeRun;

    /// <summary>Whether the ball hits the fence before it touches the ground.</summary>
    public bool FliesToFence => FenceHitFrame != Never && BoundFrame >= FenceHitFrame;

    public float GetHittingDistance() => BoundFrame == Never ? 0 : Distance;
}
