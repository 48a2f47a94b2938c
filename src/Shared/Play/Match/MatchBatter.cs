using SwingvaleTable;

/// <summary>A batter card as it comes to the plate: its abilities with all gear, and the skills that act by themselves.</summary>
public sealed record MatchBatter
{
    public required BatterBasic Card { get; init; }
    public required BatterStats Stats { get; init; }
    public IReadOnlyList<Passive> Passives { get; init; } = [];

    public bool IsRightHanded => Card.BatterPoseType != (int)BatterPoseType.Left_Batter;

    /// <param name="gear">The items that the card wears.</param>
    /// <param name="skillCards">The skill cards that it carries; their skills come before its own and those of the gear.</param>
    public static MatchBatter Of(
        TableManager tables, int batterBasicId, int level, IReadOnlyList<Equipment> gear, IEnumerable<Skill> skillCards)
    {
        var card = tables.BatterBasicTable.Item(batterBasicId)
            ?? throw new ArgumentException($"No batter has the id {batterBasicId}.", nameof(batterBasicId));
        var row = tables.BatterTable.Container.Values
            .FirstOrDefault(row => row.BatterBasicId == batterBasicId && row.BatterLevelUpInfo == level)
            ?? throw new ArgumentException($"Batter {batterBasicId} has no level {level}.", nameof(level));

        IEnumerable<Skill?> skills =
        [
            .. skillCards,
            tables.SkillTable.Get(card.BatterSkill01Id, level),
            tables.SkillTable.Get(card.BatterSkill02Id, level),
            .. gear.Select(item => tables.SkillTable.Item(item.SkillId)),
        ];
        return new()
        {
            Card = card,
            Stats = new()
            {
                Power = row.BatterAbilityPower + gear.Sum(item => item.EquipAbilityPower),
                Impact = row.BatterAbilityImpact + gear.Sum(item => item.EquipAbilityImpact),
                Contact = row.BatterAbilityContact + gear.Sum(item => item.EquipAbilityContact),
                BallflightTime = gear.Sum(item => item.EquipAbilityBallflightspeed),
                AddHitAreaDiameter = gear.Sum(item => tables.EquipmentBasicTable.Item(item.EquipBasicId)?.AddHitAreaDiameter ?? 0),
                SwingSpeed = card.SwingSpeed,
                Grade = (GradeType)card.GradeType,
                Level = level,
                BatterAbilityLiner = card.BatterAbilityLiner,
                PhrPointUp = row.PhrPointUp,
            },
            Passives = [.. skills.OfType<Skill>().Select(skill => Passive.Of(tables, skill)).OfType<Passive>()],
        };
    }
}
