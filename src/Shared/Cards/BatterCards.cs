using SwingvaleTable;

/// <summary>A batter's strength together with what it wears.</summary>
/// <param name="BallflightTime">How much the gear quickens the flight of the ball.</param>
/// <param name="AddHitAreaDiameter">Metres that the gear adds to the circle in which the bat hits.</param>
public readonly record struct BatterAbilities(int Power, int Impact, int Contact, int BallflightTime, float AddHitAreaDiameter);

/// <summary>What a batter card brings to the plate.</summary>
public static class BatterCards
{
    extension(BatterBasic card)
    {
        /// <summary>The batter's name, as pictures carry it.</summary>
        public string Style => card.BatterResource.Replace("H_", "");
    }

    /// <param name="gear">What the batter wears; empty places count nothing.</param>
    public static BatterAbilities Abilities(TableManager tables, int basicId, int level, IEnumerable<Equipment?> gear)
    {
        var sum = tables.BatterTable.Get(basicId, level) is { } row
            ? new BatterAbilities(row.BatterAbilityPower, row.BatterAbilityImpact, row.BatterAbilityContact, 0, 0)
            : default;
        foreach (var item in gear)
        {
            if (item is null)
                continue;
            sum = new(
                sum.Power + item.EquipAbilityPower,
                sum.Impact + item.EquipAbilityImpact,
                sum.Contact + item.EquipAbilityContact,
                sum.BallflightTime + item.EquipAbilityBallflightspeed,
                sum.AddHitAreaDiameter + (tables.EquipmentBasicTable.Item(item.EquipBasicId)?.AddHitAreaDiameter ?? 0));
        }
        return sum;
    }

    /// <summary>The skill cards, then the batter's own skills, then those of the gear. A skill may come twice.</summary>
    public static List<Skill> Skills(
        TableManager tables, int basicId, int level, IEnumerable<Equipment?> gear, IEnumerable<Skill?> skillCards)
    {
        var card = tables.BatterBasicTable.Item(basicId);
        IEnumerable<Skill?> skills =
        [
            .. skillCards,
            tables.SkillTable.GetSkillHighLv(card?.BatterSkill01Id ?? 0, level),
            tables.SkillTable.GetSkillHighLv(card?.BatterSkill02Id ?? 0, level),
            .. gear.Select(item => item is { SkillId: > 0 } ? tables.SkillTable.Item(item.SkillId) : null),
        ];
        return [.. skills.OfType<Skill>()];
    }
}
