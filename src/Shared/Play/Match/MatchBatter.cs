using SwingvaleTable;

/// <summary>A batter in a match, with the total abilities and the passive skills.</summary>
public sealed record MatchBatter
{
    public required BatterBasic Card { get; init; }
    public required BatterStats Stats { get; init; }
    public IReadOnlyList<Passive> Passives { get; init; } = [];

    public bool IsRightHanded => Card.BatterPoseType != (int)BatterPoseType.Left_Batter;

    public static MatchBatter Of(
        TableManager tables, int batterBasicId, int level, IReadOnlyList<Equipment> gear, IEnumerable<Skill> skillCards)
    {
        var card = tables.BatterBasicTable.Item(batterBasicId)
            ?? throw new ArgumentException($"No batter has the id {batterBasicId}.", nameof(batterBasicId));
        var row = tables.BatterTable.Get(batterBasicId, level)
            ?? throw new ArgumentException($"Batter {batterBasicId} has no level {level}.", nameof(level));
        var abilities = BatterAbilityCalculator.GetAbilities(tables, batterBasicId, level, gear);
        return new()
        {
            Card = card,
            Stats = new()
            {
                Power = abilities.Power,
                Impact = abilities.Impact,
                Contact = abilities.Contact,
                BallflightTime = abilities.BallflightTime,
                AddHitAreaDiameter = abilities.AddHitAreaDiameter,
                SwingSpeed = card.SwingSpeed,
                Grade = (GradeType)card.GradeType,
                Level = level,
                BatterAbilityLiner = card.BatterAbilityLiner,
                PhrPointUp = row.PhrPointUp,
            },
            Passives =
            [
                .. BatterAbilityCalculator.GetSkills(tables, batterBasicId, level, gear, skillCards)
                    .Select(skill => Passive.Of(tables, skill)).OfType<Passive>(),
            ],
        };
    }
}
