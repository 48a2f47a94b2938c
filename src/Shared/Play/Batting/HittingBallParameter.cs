using System.Numerics;

/// <summary>Everything that a batted ball's flight is computed from, on the batter's screen and on the others'.</summary>
public sealed record HittingBallParameter
{
    /// <summary>Direction in whole degrees: 90 is straight to centre field, less is towards first base.</summary>
    public int AngX { get; set; }

    /// <summary>Elevation in whole degrees.</summary>
    public int AngY { get; set; }

    /// <summary>Launch speed in metres per second.</summary>
    public float V { get; set; }

    /// <summary>Where bat and ball met.</summary>
    public Vector3 StPos { get; set; }

    /// <summary>The ball of the player at this screen.</summary>
    public bool BMy { get; set; } = true;

    public BallMaterialType Type { get; set; }

    public HitSpot HitSpot { get; set; } = HitSpot.GOOD;

    /// <summary>The ball item in play, 0 for none.</summary>
    public int ConsumableBallId { get; set; }

    /// <summary>Seconds of flight per computed frame; negative lets the flight choose.</summary>
    public float T { get; set; } = -1;

    /// <summary>Whose characters and ball slot the flight uses.</summary>
    public int Index { get; set; }

    public bool BLiner { get; set; }
}
