using System.Numerics;

/// <summary>The paths of all kinds of pitches, by the names that the pitch table uses.</summary>
public sealed class PitchCurves
{
    readonly Dictionary<string, PitchCurve> curves = new(StringComparer.OrdinalIgnoreCase);

    /// <param name="read">Gives the bytes of a game file, or null when there is none.</param>
    /// <exception cref="TableException">A path can't be read.</exception>
    public PitchCurves(PitchingBallTable pitches, Func<string, byte[]?> read)
    {
        foreach (var name in pitches.Container.Values.Select(row => row.PrefabName).Distinct())
        {
            var path = $"BallTypeBezier/{name}";
            try
            {
                if (read(path + TableSource.FileEnding) is { } bytes)
                    curves[name] = PitchCurveFile.Read(bytes);
            }
            catch (Exception error)
            {
                throw new TableException(path, error);
            }
        }
    }

    /// <summary>Without a turn or a drop.</summary>
    public static PitchCurve Straight { get; } = new([.. new BezierCalculator().BezierCurve], Vector3.Zero, []);

    /// <summary>A pitch without a path of its own flies straight.</summary>
    public PitchCurve Get(string name) => curves.GetValueOrDefault(name, Straight);
}
