/// <summary>What the ball item in play adds to a normal pitch.</summary>
/// <param name="Speed">Metres per second.</param>
/// <param name="Liner">Chance of line drives.</param>
/// <param name="Acceleration">Quickens the flight.</param>
public readonly record struct BallItem(int Id, float Speed = 0, float Liner = 0, float Acceleration = 0)
{
    /// <summary>The ball that never runs out.</summary>
    public const int Plain = 300001;

    public static BallItem Of(TableManager tables, int id)
    {
        var status = tables.ConsumableBallStatusTable;
        return new(id, status.GetSpeed(id), status.GetLiner(id), status.GetAcceleration(id));
    }
}

/// <summary>One batter against one pitch.</summary>
public readonly record struct AtBat
{
    public required BatterStats Batter { get; init; }
    public required BatterSkills Skills { get; init; }
    public required HitArea HitArea { get; init; }

    public PitchingArrive Arrive { get; init; }
    public PitchingBallType BallType { get; init; }
    public BallMaterialType Material { get; init; }

    /// <summary>The pitcher's power, which takes speed from the hit.</summary>
    public float BallPower { get; init; }

    public BallItem Item { get; init; }
}
