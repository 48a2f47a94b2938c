using static GMType;

/// <summary>What a batter card with its gear is worth at the plate.</summary>
public sealed record BatterStats
{
    public float Power { get; init; } = 545;
    public float Impact { get; init; } = 545;
    public float Contact { get; init; } = 545;
    public float SwingSpeed { get; init; }
    public GradeType Grade { get; init; } = GradeType.Normal;
    public int Level { get; init; } = 1;

    /// <summary>Chance of line drives.</summary>
    public int BatterAbilityLiner { get; init; }

    /// <summary>How much the gear quickens the flight of the ball.</summary>
    public int BallflightTime { get; init; }

    /// <summary>Metres that the gear adds to the circle in which the bat hits.</summary>
    public float AddHitAreaDiameter { get; init; }

    /// <summary>How much more a booster point counts.</summary>
    public float PhrPointUp { get; init; } = 1;

    /// <summary>Holds the three abilities to what a match allows.</summary>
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

    /// <summary>The usual swing speed of a grade; a card's own, <see cref="SwingSpeed"/>, is what counts at the plate.</summary>
    public static float GetSwingSpeed(GradeType grade, GameModifierTable tuning) => tuning.GetFloat(
        grade is >= GradeType.Minor and <= GradeType.Legend ? SwingSpeed_Minor + (grade - GradeType.Minor) : SwingSpeed_Normal);

    /// <summary>How much nearer to the ball the cursor counts against a pitch that the batter is strong at.</summary>
    public float KillerBallDistance(GameModifierTable tuning) => Grade is >= GradeType.Normal and <= GradeType.Legend
        ? tuning.GetFloat(Killerball_ConstantNormal + (Grade - GradeType.Normal)) * (int)((Level + 1) * 0.5f)
        : 0;
}
