using Swingvale;
using SwingvaleTable;

/// <summary>A batter's card with the batter's equipment and skills. Both can have empty slots.</summary>
public sealed class UserBatterCard(int basicId, int level, int count) : UserCardData(CardType.Batter, basicId, level, count)
{
    public const int SlotCount = 4;

    /// <summary>The equipment at its current level, in this order: bat, accessory, goggles, hat.</summary>
    public Equipment?[] EquipmentCards { get; } = new Equipment?[SlotCount];

    public Skill?[] SkillCards { get; } = new Skill?[SlotCount];

    public int Power => Abilities.Power;

    public int Contact => Abilities.Contact;

    public int Impact => Abilities.Impact;

    public int BallflightTime => Abilities.BallflightTime;

    public float AddHitAreaDiameter => Abilities.AddHitAreaDiameter;

    public BatterAbilities Abilities => BatterAbilityCalculator.GetAbilities(Tables, BasicId, Level, EquipmentCards);

    public BatterBasic? GetBasic() => Tables.BatterBasicTable.Item(BasicId);

    public Batter? GetCurrentInfo() => Tables.BatterTable.Get(BasicId, Level);

    public Batter? GetBeforeInfo() => Tables.BatterTable.Get(BasicId, Level - 1);

    public Batter? GetNextInfo() => Tables.BatterTable.Get(BasicId, Level + 1);

    public override UserBatterCard Clone()
    {
        var copy = new UserBatterCard(BasicId, Level, Count);
        copy.SetData(EquipmentCards, SkillCards);
        return copy;
    }

    public override bool GetUsing(UserBatterCard? batter) => batter?.BasicId == BasicId;

    /// <summary>Equips the given items and skills. Slots for which the argument is null keep their content.</summary>
    public void SetData(ReadOnlySpan<Equipment?> equipments, ReadOnlySpan<Skill?> skills)
    {
        for (var i = 0; i < equipments.Length; i++)
            EquipmentCards[i] = equipments[i] ?? EquipmentCards[i];
        for (var i = 0; i < skills.Length; i++)
            SkillCards[i] = skills[i] ?? SkillCards[i];
    }

    /// <summary>Equips an item. It replaces the current item of the same type.</summary>
    public void ChangeEquipment(UserEquipmentCard data)
    {
        if (data.GetBasic() is not { } basic || data.GetCurrentInfo() is not { } item)
            return;
        var slot = Array.FindIndex(EquipmentCards, item => item is not null && TypeOf(item) == basic.EquipType);
        if (slot < 0)
            slot = basic.EquipType - 1;
        if ((uint)slot < SlotCount)
            EquipmentCards[slot] = item;
    }

    /// <summary>Puts a skill into a slot. A skill that is already in another slot is moved.</summary>
    public void ChangeSkill(int num, UserSkillCard data)
    {
        for (var i = 0; i < SlotCount; i++)
        {
            if (SkillCards[i]?.SkillBasicId == data.BasicId)
                SkillCards[i] = null;
        }
        SkillCards[num] = data.GetCurrentInfo();
    }

    /// <summary>Applies the new level of an equipment or skill card, if the batter uses that card.</summary>
    public void EquipUpgrade(UserCardData data)
    {
        if (data is UserSkillCard skill)
            Replace(SkillCards, item => item.SkillBasicId == skill.BasicId, skill.GetCurrentInfo());
        else if (data is UserEquipmentCard equipment)
            Replace(EquipmentCards, item => item.EquipBasicId == equipment.BasicId, equipment.GetCurrentInfo());
    }

    /// <summary>Returns the skills of the batter, of the equipment and, if requested, of the skill cards.</summary>
    public List<Skill> GetSkill(bool withSkillCards) =>
        BatterAbilityCalculator.GetSkills(Tables, BasicId, Level, EquipmentCards, withSkillCards ? SkillCards : []);

    public MatchBatter ToMatchBatter(bool withSkillCards = true) => MatchBatter.Of(
        Tables, BasicId, Level, [.. EquipmentCards.OfType<Equipment>()], withSkillCards ? SkillCards.OfType<Skill>() : []);

    static int TypeOf(Equipment item) => Tables.EquipmentBasicTable.Item(item.EquipBasicId)?.EquipType ?? 0;

    static void Replace<T>(T?[] slots, Predicate<T> matches, T? upgraded) where T : class
    {
        var slot = Array.FindIndex(slots, item => item is not null && matches(item));
        if (slot >= 0 && upgraded is not null)
            slots[slot] = upgraded;
    }
}
