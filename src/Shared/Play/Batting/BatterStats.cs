using static GMType;

/// <summary>The abilities of a batter, including the bonuses from equipment.</summary>
public sealed record BatterStats
{
    public float Power { get; init; } = 545;
    public float Impact { get; init; } = 545;
    public float Contact { get; init; } = 545;
    public float SwingSpeed { get; init; }
    public GradeType Grade { get; init; } = GradeType.Normal;
    public int Level { get; init; } = 1;

    /// <summary>Increases the probability of line drives.</summary>
    public int BatterAbilityLiner { get; init; }

    /// <summary>The value by which the equipment speeds up the flight of the ball. It has no unit.</summary>
    public int BallflightTime { get; init; }

    /// <summary>The amount that the equipment adds to the diameter of the hit area, in metres.</summary>
    public float AddHitAreaDiameter { get; init; }

    /// <summary>
    /// Increases the points that good hits add to the booster gauge. When this gauge is full, a home run can earn a bonus. The
    /// value 1 adds no points, and 2 adds 50 points per hit.
    /// </summary>
    public float PhrPointUp { get; init; } = 1;

    /// <summary>Returns a copy in which power, impact and contact don't exceed the limit of a match.</summary>
    public BatterStats LimitedTo(int limit) => this with
    {
        Power = MathF.Min(Power, limit),
        Impact = MathF.Min(Impact, limit),
        Contact = MathF.Min(Contact, limit),
    };

    public float CalculationPower(GameModifierTable tuning) =>
        (Power * tuning.GetFloat(PowerFromPowerRatio))
        + (Impact * tuning.GetFloat(PowerFromImpactRatio))
        + (Contact * tuning.GetFloat(PowerFromContactRatio));

    /// <summary>Returns the default swing speed of a grade. Hits use the batter's own <see cref="SwingSpeed"/> instead.</summary>
    public static float GetSwingSpeed(GradeType grade, GameModifierTable tuning) => tuning.GetFloat(
        grade is >= GradeType.Minor and <= GradeType.Legend ? SwingSpeed_Minor + (grade - GradeType.Minor) : SwingSpeed_Normal);

    /// <summary>
    /// Returns the aiming bonus from skills against certain pitches, in percent of the hit area's radius. The bonus is subtracted
    /// from the distance between the cursor and the ball, so inaccurate hits lose less speed.
    /// </summary>
    public float GetKillerBallBonus(GameModifierTable tuning) => Grade is >= GradeType.Normal and <= GradeType.Legend
        ? tuning.GetFloat(Killerball_ConstantNormal + (Grade - GradeType.Normal)) * (int)((Level + 1) * 0.5f)
        : 0;
}
