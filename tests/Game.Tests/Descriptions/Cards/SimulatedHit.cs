using SwingvaleTable;

/// <summary>The conditions of a simulated hit. Includes all conditions that descriptions of skills mention.</summary>
sealed record SimulatedHit
{
    public PitchingBallType Pitch { get; init; } = PitchingBallType.BallType_S_FourSeamFastball;

    /// <summary>The cell of the strike zone that the pitch passes through, from 1 to 9, row by row from the top.</summary>
    public int Cell { get; init; } = 5;

    /// <summary>The direction of the hit in degrees. 90 is straight to centre field.</summary>
    public float Direction { get; init; } = 90;

    public HitSpot Spot { get; init; } = HitSpot.GOOD;
    public bool IsHomerun { get; init; }
    public bool IsInARow { get; init; }
    public bool IsCalled { get; init; }
    public bool IsCycle { get; init; }

    /// <summary>Whether the batter's score is far below the score at the start of the match.</summary>
    public bool IsBehind { get; init; }

    /// <summary>The skill that an opponent has used against the batter, or null.</summary>
    public Skill? OpponentSkill { get; init; }

    /// <summary>The pitcher's power, relative to the normal power against this batter. Weak pitchers have less than 1.</summary>
    public float PitcherPower { get; init; } = 1;

    /// <summary>Situations to simulate. Each condition in the descriptions of skills is met in at least one of them.</summary>
    public static IReadOnlyList<SimulatedHit> All { get; } =
    [
        .. from pitch in Enumerable.Range(1, (int)PitchingBallType.BallType_S_ForkBall)
           from cell in Enumerable.Range(1, 9)
           from direction in (float[])[60, 90, 120]
           select new SimulatedHit { Pitch = (PitchingBallType)pitch, Cell = cell, Direction = direction },
        .. from spot in Enumerable.Range((int)HitSpot.CRITICAL, (int)HitSpot.BAD)
           from ball in (SimulatedHit[])
           [
               new(),
               new() { IsHomerun = true },
               new() { IsHomerun = true, IsInARow = true },
               new() { IsHomerun = true, IsCalled = true },
               new() { IsHomerun = true, IsCycle = true },
           ]
           from isBehind in (bool[])[false, true]
           select ball with { Spot = (HitSpot)spot, IsBehind = isBehind },
        .. OpponentSkills.Select(static opponentSkill => new SimulatedHit { OpponentSkill = opponentSkill }),
        new() { PitcherPower = 0.5f },
    ];

    /// <summary>All skills that players can use against an opponent. Each ballpark offers some of them.</summary>
    static IEnumerable<Skill> OpponentSkills => GameFiles.Tables.BaseballStadiumTable.Container
        .SelectMany(static park => park.GetOpponentSkillIds()).Distinct()
        .Select(GameFiles.Tables.SkillTable.Item).OfType<Skill>();

    public override string ToString()
    {
        var sent = OpponentSkill is null ? ""
            : $" after {GameFiles.Tables.SkillBasicTable.Item(OpponentSkill.SkillBasicId)?.SkillIcon}";
        var kind = IsCycle ? "home run cycle" : IsCalled ? "called shot" : IsInARow ? "second home run in a row"
            : IsHomerun ? "home run" : "hit that stays in the park";
        return $"a {Spot} {kind} to {Direction} degrees off a {Pitch} through cell {Cell}{sent}"
            + $"{(IsBehind ? ", far behind" : "")}{(PitcherPower < 1 ? ", against a weak pitcher" : "")}";
    }
}
