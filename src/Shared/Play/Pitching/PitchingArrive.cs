using System.Numerics;

/// <summary>Where a pitch crosses the plane of the strike zone.</summary>
public readonly record struct PitchingArrive
{
    /// <summary>World point in metres.</summary>
    public Vector3 ArrivePos { get; init; }

    /// <summary><see cref="SpotX"/> + 10 x <see cref="SpotY"/>.</summary>
    public int SpotID { get; init; }

    /// <summary>Column 1 to 9 over the zone, from the smallest x.</summary>
    public int SpotX { get; init; }

    /// <summary>Row over the zone, from -1 at the top to 7: match servers count so.</summary>
    public int SpotY { get; init; }

    /// <summary>Cell 1 to 9 of the 3 x 3 zone, row by row from the top.</summary>
    public int ZondId { get; init; }
}
