using System.Numerics;

/// <summary>The point where a pitch crosses the strike zone.</summary>
public readonly record struct PitchingArrive
{
    /// <summary>The position in world coordinates, in metres.</summary>
    public Vector3 ArrivePos { get; init; }

    /// <summary>Combines the column and the row: <see cref="SpotX"/> + 10 * <see cref="SpotY"/>.</summary>
    public int SpotID { get; init; }

    /// <summary>The column of the point. The strike zone has nine narrow columns, numbered from 1 (left) to 9 (right).</summary>
    public int SpotX { get; init; }

    /// <summary>The row of the point. The strike zone has nine narrow rows, numbered from -1 (top) to 7 (bottom).</summary>
    public int SpotY { get; init; }

    /// <summary>The cell in the 3 x 3 strike zone from 1 to 9, row by row from the top.</summary>
    public int ZondId { get; init; }
}
