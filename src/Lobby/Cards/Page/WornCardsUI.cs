using Engine;

/// <summary>What the current batter wears, in the places beside them: gear on one side, skills on the other.</summary>
public sealed class WornCardsUI : Component
{
    /// <summary>From top to bottom; the sections of the gear's list follow it.</summary>
    public static readonly EquipType[] GearOrder = [EquipType.Bat, EquipType.Hat, EquipType.Goggles, EquipType.Accessory];

    /// <summary>There is no kind of skill for the last place: it stays closed.</summary>
    public const int OpenSkills = 3;

    public required UserCardSlotUI[] Gear { get; init; }
    public required UserCardSlotUI[] Skills { get; init; }

    /// <param name="animated">New cards come down onto their places.</param>
    public void SetUsingUI(bool animated = false)
    {
        var worn = User.GetCurrentEquipmentCards();
        for (var i = 0; i < Gear.Length; i++)
            Gear[i].SettingSimple(worn.Find(card => card.EquipType == GearOrder[i]), animated);

        var skills = User.GetCurrentBatterCard()?.SkillCards;
        for (var i = 0; i < OpenSkills; i++)
            Skills[i].SettingSimple(skills?[i] is { } skill ? User.SkillCards.Find(skill.SkillBasicId) : null, animated);
    }

    protected override void OnCreated()
    {
        for (var i = OpenSkills; i < Skills.Length; i++)
        {
            Skills[i].Slot.SetEmpty(isLocked: true);
            Skills[i].Slot.Button.IsEnabled = false;
        }
    }
}
