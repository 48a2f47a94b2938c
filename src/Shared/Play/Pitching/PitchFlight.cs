using System.Numerics;

/// <summary>The movement of a pitched ball along its path.</summary>
public struct PitchFlight
{
    /// <summary>Minimum fraction of the path per physics step, so that the ball always arrives.</summary>
    const float MinSpeed = 0.0001f;

    public BezierCalculator Path { get; private init; }

    /// <summary>The number of physics steps from the release to the plate.</summary>
    public int TotalFrame { get; private init; }

    /// <summary>The fraction of the path that the ball covers per physics step.</summary>
    public float Speed { get; private set; }

    public float Progress { get; private set; }

    public readonly bool HasEnded => Progress >= 1;

    public readonly Vector3 Position => GetBallPosition(0);

    /// <param name="standardSpeed">The speed at which a pitch takes one second, in miles per hour.</param>
    public static PitchFlight Start(BezierCalculator path, float ballMph, float standardSpeed, float stepLength)
    {
        var total = (int)(standardSpeed / ballMph / stepLength) + 1;
        return new() { Path = path, TotalFrame = total, Speed = 1f / total * (1 - path.DummyRate) };
    }

    public void Step()
    {
        Progress += Speed;
        Speed = MathF.Max(Speed, MinSpeed);
    }

    /// <summary>Returns the position of the ball after the given number of further physics steps.</summary>
    public readonly Vector3 GetBallPosition(float steps) => Path.GetPointInBezierCurve(Progress + (Speed * steps));

    public readonly float GetBallZ(float steps) => GetBallPosition(steps).Z;
}
