using System.Numerics;

/// <summary>The point where a pitch crosses the strike zone.</summary>
public readonly record struct PitchingArrive
{
    /// <summary>The position in world coordinates, in metres.</summary>
    public Vector3 ArrivePos { get; init; }

    /// <summary><see cref="SpotX"/> + 10 * <see cref="SpotY"/>.</summary>
    public int SpotID { get; init; }

    /// <summary>The column in the strike zone from 1 to 9, in the direction of the x axis.</summary>
    public int SpotX { get; init; }

    /// <summary>The row in the strike zone, from -1 at the top to 7 at the bottom.</summary>
    public int SpotY { get; init; }

    /// <summary>The cell in the 3 x 3 strike zone from 1 to 9, row by row from the top.</summary>
    public int ZondId { get; init; }
}
