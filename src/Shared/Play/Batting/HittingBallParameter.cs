using System.Numerics;

/// <summary>The values from which the flight of a batted ball is computed, also on the other players' computers.</summary>
public sealed record HittingBallParameter
{
    /// <summary>The direction in whole degrees. 90 is straight to centre field, lower values are towards first base.</summary>
    public int AngX { get; set; }

    /// <summary>The elevation in whole degrees.</summary>
    public int AngY { get; set; }

    /// <summary>The speed in metres per second.</summary>
    public float V { get; set; }

    /// <summary>The point where the flight starts.</summary>
    public Vector3 StPos { get; set; }

    /// <summary>Whether the ball was hit by the player on this computer.</summary>
    public bool BMy { get; set; } = true;

    public BallMaterialType Type { get; set; }

    public HitSpot HitSpot { get; set; } = HitSpot.GOOD;

    /// <summary>The ID of the ball item that the player has selected, or 0 if it is unknown.</summary>
    public int ConsumableBallId { get; set; }

    /// <summary>The index of the opponent who hit the ball. Not used if <see cref="BMy"/> is true.</summary>
    public int Index { get; set; }

    public bool BLiner { get; set; }
}
