using System.Numerics;

/// <summary>The paths of all kinds of pitches, by the names that the pitch table uses.</summary>
public sealed class PitchCurves
{
    readonly Dictionary<string, PitchCurve> curves = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>Without a turn or a drop.</summary>
    public static PitchCurve Straight { get; } = new([.. new BezierCalculator().BezierCurve], Vector3.Zero, []);

    public IReadOnlyDictionary<string, PitchCurve> All => curves;

    public void Add(string name, PitchCurve curve) => curves.Add(name, curve);

    /// <summary>A pitch without a path of its own flies straight.</summary>
    public PitchCurve Get(string name) => curves.GetValueOrDefault(name, Straight);
}
