/// <summary>The ball item that the player has selected, with its advantages for hits.</summary>
/// <param name="Speed">Added to the hit's speed, in metres per second. Not used for special pitches such as tennis balls.</param>
/// <param name="Liner">Increases the probability of line drives. Not used for special pitches such as tennis balls.</param>
/// <param name="Acceleration">How much the ball item speeds up the flight.</param>
public readonly record struct BallItem(int Id, float Speed = 0, float Liner = 0, float Acceleration = 0)
{
    /// <summary>The ID of the plain ball, of which players have an unlimited supply.</summary>
    public const int Plain = 300001;

    public static BallItem Of(TableManager tables, int id)
    {
        var status = tables.ConsumableBallStatusTable;
        return new(id, status.GetSpeed(id), status.GetLiner(id), status.GetAcceleration(id));
    }
}

/// <summary>The batter, the pitch and the skills that determine the result of a swing.</summary>
public readonly record struct SwingConditions
{
    public required BatterStats Batter { get; init; }
    public required BatterSkills Skills { get; init; }
    public required HitArea HitArea { get; init; }

    public PitchingArrive Arrive { get; init; }
    public PitchingBallType BallType { get; init; }
    public BallMaterialType Material { get; init; }

    /// <summary>The pitcher's strength, which reduces the speed of the hit.</summary>
    public float BallPower { get; init; }

    public BallItem Item { get; init; }
}
