using SwingvaleTable;

/// <summary>The total abilities of a batter and their equipment.</summary>
/// <param name="BallflightTime">The value by which the equipment speeds up the flight of the ball. It has no unit.</param>
/// <param name="AddHitAreaDiameter">The amount that the equipment adds to the diameter of the hit area, in metres.</param>
public readonly record struct BatterAbilities(int Power, int Impact, int Contact, int BallflightTime, float AddHitAreaDiameter);

/// <summary>Combines the abilities and skills of a batter with those of the equipment and skill cards.</summary>
public static class BatterAbilityCalculator
{
    extension(BatterBasic card)
    {
        /// <summary>The batter's name as used in the names of sprites.</summary>
        public string Style => card.BatterResource.Replace("H_", "");
    }

    /// <param name="gear">The batter's equipment. Empty slots are null and ignored.</param>
    public static BatterAbilities GetAbilities(TableManager tables, int basicId, int level, IEnumerable<Equipment?> gear)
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

    /// <summary>Returns the skills of the skill cards, the batter and the equipment, in this order and with duplicates.</summary>
    public static List<Skill> GetSkills(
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
