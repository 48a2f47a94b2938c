using System.Numerics;
using System.Text.Json;

/// <summary>Checks the curves of the pitches and copies them to the game.</summary>
sealed class PitchCurveBuildStep : IBuildStep
{
    public void Build(ContentBuild build)
    {
        foreach (var path in build.SourcesIn("curves", "*.json"))
        {
            var bytes = File.ReadAllBytes(path);
            var source = Path.GetRelativePath(build.Sources, path);
            try
            {
                if (MistakeIn(PitchCurveFile.Read(bytes)) is { } mistake)
                    build.Report(new(source, 1), mistake);
            }
            catch (JsonException error)
            {
                build.Report(new(source, (int)(error.LineNumber ?? 0) + 1), $"This path cannot be read: {error.Message}");
            }
            build.Write($"BallTypeBezier/{Path.GetFileNameWithoutExtension(path)}{TableFileReader.FileExtension}", bytes);
        }
    }

    /// <summary>Returns a description of the error in a curve, or null if the curve is valid.</summary>
    static string? MistakeIn(PitchCurve curve)
    {
        if (curve.Segments.Count < 3)
            return "A path needs at least three points: the hand, the plate and the end behind it.";
        var (hand, plate, end) = (curve.Segments[0].Position, curve.Segments[^2].Position, curve.Segments[^1].Position);
        return hand != new Vector3(0, 0, BezierCalculator.StartBallZ)
            ? $"The first point must be the hand, [0, 0, {BezierCalculator.StartBallZ}]."
            : plate != Vector3.Zero ? "The second to last point must be the plate, [0, 0, 0], or the ball misses it."
            : end.Z != BezierCalculator.EndBallZ ? $"The last point must lie at z {BezierCalculator.EndBallZ}, where "
                + "a pitch ends."
            : curve.Events.Any(curveEvent => curveEvent.Percent is < 0 or >= 1) ? "An event's \"at\" is a share of the flight, "
                + "from 0 to less than 1."
            : null;
    }
}
