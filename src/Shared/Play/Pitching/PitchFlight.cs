using System.Numerics;

/// <summary>A pitch on its way: how much of its path is covered, and how much each physics step adds.</summary>
public struct PitchFlight
{
    /// <summary>Slowest pace, so that every pitch ends.</summary>
    const float LeastSpeed = 0.0001f;

    public BezierCalculator Path { get; private init; }

    /// <summary>Physics steps from the release to the plate.</summary>
    public int TotalFrame { get; private init; }

    /// <summary>Share of the path that a step covers.</summary>
    public float Speed { get; private set; }

    public float Progress { get; private set; }

    public readonly bool Ended => Progress >= 1;

    public readonly Vector3 Position => GetBallPosition(0);

    /// <param name="standardSpeed">The speed at which a pitch takes one second.</param>
    public static PitchFlight Start(BezierCalculator path, float ballMph, float standardSpeed, float stepLength)
    {
        var total = (int)(standardSpeed / ballMph / stepLength) + 1;
        return new() { Path = path, TotalFrame = total, Speed = 1f / total * (1 - path.DummyRate) };
    }

    public void Step()
    {
        Progress += Speed;
        Speed = MathF.Max(Speed, LeastSpeed);
    }

    /// <summary>Where the ball will be this many physics steps ahead.</summary>
    public readonly Vector3 GetBallPosition(float steps) => Path.GetPointInBezierCurve(Progress + (Speed * steps));

    public readonly float GetBallZ(float steps) => GetBallPosition(steps).Z;
}
