using System.Numerics;

/// <summary>The strike zone over the plate. It consists of 3 x 3 cells, numbered from 1 to 9 row by row from the top.</summary>
/// <param name="Center">The centre of the zone, in metres.</param>
public readonly record struct StrikeZoneArea(Vector3 Center, float Width, float Height)
{
    /// <summary>The height of the zone's centre above the ground, in metres.</summary>
    public const float CenterHeight = 0.75f;

    const int Cells = 3;
    const int Spots = 9;

    /// <summary>The minimum distance between a pitch and the edges of its cell, in metres.</summary>
    const float Margin = 0.01f;

    public static StrikeZoneArea Standard { get; } = new(new(0, CenterHeight, 0), 0.6f, 0.66f);

    /// <summary>The lower x bound of the middle column.</summary>
    public float InPos => (Width / 3) - (Width / 2);

    /// <summary>The upper x bound of the middle column.</summary>
    public float OutPos => (2 * Width / 3) - (Width / 2);

    /// <summary>The lower y bound of the middle row.</summary>
    public float LowPos => (Height / 3) - (Height / 2) + CenterHeight;

    /// <summary>The upper y bound of the middle row.</summary>
    public float HiPos => (2 * Height / 3) - (Height / 2) + CenterHeight;

    /// <summary>Returns a random point in a cell.</summary>
    /// <param name="cell">The index of the cell, from 0 to 8.</param>
    public PitchingArrive GetArrivePos(int cell, InGameRandom random)
    {
        var width = Width / Cells;
        var height = Height / Cells;
        var x = random.RandomRange(Margin, width - Margin);
        var y = random.RandomRange(Margin, height - Margin);
        var offset = new Vector3((cell % Cells * width) + x, -y - (cell / Cells * height), 0);
        return Arrive(TopCorner + offset, (int)(offset.X / (Width / Spots)) + 1, (int)(-offset.Y / (Height / Spots)) - 1, cell);
    }

    /// <summary>The centre of cell 1, which is at the top left as seen by the batter.</summary>
    public PitchingArrive FirstCell => Arrive(TopCorner + new Vector3(Width / 6, -Height / 6, 0), 1, 1, 0);

    public PitchingArrive Middle => Arrive(Center, 2, 2, 4);

    /// <summary>Returns the point in the zone that is closest to the given point.</summary>
    public Vector3 Clamp(Vector3 point)
    {
        var half = new Vector3(Width / 2, Height / 2, 0);
        return Vector3.Clamp(point, Center - half, Center + half);
    }

    Vector3 TopCorner => new(Center.X - (Width / 2), Center.Y + (Height / 2), Center.Z);

    static PitchingArrive Arrive(Vector3 point, int spotX, int spotY, int cell) => new()
    {
        ArrivePos = point,
        SpotX = spotX,
        SpotY = spotY,
        SpotID = spotX + (10 * spotY),
        ZondId = cell + 1,
    };
}
