using System.Numerics;

/// <summary>The paths of all types of pitches, by their names in the table of pitches.</summary>
public sealed class PitchCurves
{
    readonly Dictionary<string, PitchCurve> curves = new(StringComparer.OrdinalIgnoreCase);

    /// <param name="read">Returns the bytes of a game file, or null if it doesn't exist.</param>
    /// <exception cref="TableException">Thrown if a file is damaged or can't be read.</exception>
    public PitchCurves(PitchingBallTable pitches, Func<string, byte[]?> read)
    {
        foreach (var name in pitches.Container.Values.Select(row => row.PrefabName).Distinct())
        {
            var path = $"BallTypeBezier/{name}";
            try
            {
                if (read(path + TableFileReader.FileExtension) is { } bytes)
                    curves[name] = PitchCurveFile.Read(bytes);
            }
            catch (Exception error)
            {
                throw new TableException(path, error);
            }
        }
    }

    /// <summary>The path of pitches that don't have a file.</summary>
    public static PitchCurve Straight { get; } = new([.. new BezierCalculator().BezierCurve], Vector3.Zero, []);

    /// <summary>Returns the path with the given name, or a straight one if it doesn't exist.</summary>
    public PitchCurve Get(string name) => curves.GetValueOrDefault(name, Straight);
}
