using System.Numerics;

/// <summary>The paths of all kinds of pitches, by the names that the pitch table uses.</summary>
public sealed class PitchCurves
{
    readonly Dictionary<string, PitchCurve> curves = new(StringComparer.OrdinalIgnoreCase);

    /// <param name="read">Gives the bytes of a game file, or null when there is none.</param>
    public PitchCurves(PitchingBallTable pitches, Func<string, byte[]?> read)
    {
        foreach (var name in pitches.Container.Values.Select(row => row.PrefabName).Distinct())
        {
            if (read($"BallTypeBezier/{name}{TableSource.FileEnding}") is { } bytes)
                curves[name] = PitchCurveFile.Read(bytes);
        }
    }

    /// <summary>Without a turn or a drop.</summary>
    public static PitchCurve Straight { get; } = new([.. new BezierCalculator().BezierCurve], Vector3.Zero, []);

    /// <summary>A pitch without a path of its own flies straight.</summary>
    public PitchCurve Get(string name) => curves.GetValueOrDefault(name, Straight);
}
