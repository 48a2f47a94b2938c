using System.Numerics;

/// <summary>The events that can happen during a special pitch.</summary>
public enum PitchingBallEventType
{
    EffectMake = 0,
    RootEffectMake = 1,
    SceneObjectOn = 2,
    SceneObjectOff = 3,
    RootEffectClear = 4,
    ShowPhantomCursor = 5,
}

/// <param name="Percent">The fraction of the path after which the event happens, from 0 to 1.</param>
/// <param name="Effect">The template of the effect to show, or null.</param>
public sealed record PitchingBallEvent(PitchingBallEventType Type, float Percent, string? Effect = null);

/// <summary>The limits for random changes to the curvature of a pitch, in percent. With 0, the pitch isn't changed.</summary>
public readonly record struct BallTanValue(
    float XMin, float XMax, float YMin, float YMax, float ZMin, float ZMax);

/// <summary>The path of a type of pitch, relative to a straight line from the pitcher's hand past the plate.</summary>
/// <param name="BallRotation">The spin per physics step, in degrees.</param>
public sealed record PitchCurve(
    IReadOnlyList<BezierSegment> Segments, Vector3 BallRotation, IReadOnlyList<PitchingBallEvent> Events)
{
    const float Length = BezierCalculator.StartBallZ - BezierCalculator.EndBallZ;

    /// <summary>Adapts the path to the release point and the target, and mirrors it for left-handed pitchers.</summary>
    public void Fit(
        BezierCalculator path, Vector3 release, Vector3 target, bool leftHand, in BallTanValue tan, InGameRandom random)
    {
        var stretch = new Vector3(
            random.RandomRange(tan.XMin, tan.XMax),
            random.RandomRange(tan.YMin, tan.YMax),
            random.RandomRange(tan.ZMin, tan.ZMax)) * 0.01f;

        var points = path.Resize(Segments.Count);
        for (var i = 0; i < points.Length; i++)
        {
            var (point, start, end) = Segments[i];
            if (leftHand)
            {
                point.X = -point.X;
                start.X = -start.X;
                end.X = -end.X;
            }

            start.X += stretch.X * (start.X - point.X);
            start.Y += stretch.Y * (start.Y - point.Y);
            if (i > 0)
                start.Z += stretch.Z * (start.Z - ((points[i - 1].Position.Z + point.Z) / 2));

            end.X += stretch.X * (end.X - point.X);
            end.Y += stretch.Y * (end.Y - point.Y);
            if (i < points.Length - 1)
                end.Z += stretch.Z * (end.Z - ((point.Z + Segments[i + 1].Position.Z) / 2));

            points[i] = new(Place(point, release, target), Place(start, release, target), Place(end, release, target));
        }
        path.SetDistanceCorrect();
    }

    static Vector3 Place(Vector3 point, Vector3 release, Vector3 target) => new(
        point.X + target.X + (point.Z / Length * (release.X - target.X)),
        point.Y + target.Y + (point.Z / Length * (release.Y - target.Y)),
        target.Z + ((release.Z - target.Z - BezierCalculator.EndBallZ) / Length * point.Z));
}
