using System.Numerics;

/// <summary>Where a pitch may cross the plate: three by three cells, numbered 1 to 9 row by row from the top.</summary>
/// <param name="Center">In metres over the plate.</param>
public readonly record struct StrikeZoneArea(Vector3 Center, float Width, float Height)
{
    /// <summary>Height of the zone's centre above the plate.</summary>
    public const float CenterHeight = 0.75f;

    const int Cells = 3;
    const int Spots = 9;

    /// <summary>How far a ball keeps from the edges of its cell.</summary>
    const float Margin = 0.01f;

    public static StrikeZoneArea Standard { get; } = new(new(0, CenterHeight, 0), 0.6f, 0.66f);

    /// <summary>The inner third: across from <see cref="InPos"/> to <see cref="OutPos"/>, and in height.</summary>
    public float InPos => (Width / 3) - (Width / 2);
    public float OutPos => (2 * Width / 3) - (Width / 2);
    public float LowPos => (Height / 3) - (Height / 2) + CenterHeight;
    public float HiPos => (2 * Height / 3) - (Height / 2) + CenterHeight;

    /// <summary>A chance point well inside a cell.</summary>
    /// <param name="cell">0 to 8.</param>
    public PitchingArrive GetArrivePos(int cell, InGameRandom random)
    {
        var width = Width / Cells;
        var height = Height / Cells;
        var x = random.RandomRange(Margin, width - Margin);
        var y = random.RandomRange(Margin, height - Margin);
        var offset = new Vector3((cell % Cells * width) + x, -y - (cell / Cells * height), 0);
        return Arrive(TopCorner + offset, (int)(offset.X / (Width / Spots)) + 1, (int)(-offset.Y / (Height / Spots)) - 1, cell);
    }

    /// <summary>The middle of the cell with the smallest x and the largest y.</summary>
    public PitchingArrive FirstCell => Arrive(TopCorner + new Vector3(Width / 6, -Height / 6, 0), 1, 1, 0);

    public PitchingArrive Middle => Arrive(Center, 2, 2, 4);

    /// <summary>The nearest point of the zone.</summary>
    public Vector3 Hold(Vector3 point)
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
