using Engine;

/// <summary>The slots for the current batter's equipment and skills.</summary>
public sealed class EquippedCardsUI : Component
{
    /// <summary>The kinds of equipment, in the order in which they are shown.</summary>
    public static readonly EquipType[] GearOrder = [EquipType.Bat, EquipType.Hat, EquipType.Goggles, EquipType.Accessory];

    /// <summary>Number of skill slots that can be used. The page also shows a fourth slot, which is always locked.</summary>
    public const int SkillSlotCount = 3;

    public required EquippedCardSlot[] Gear { get; init; }
    public required EquippedCardSlot[] Skills { get; init; }

    /// <param name="animated">Whether to animate cards that are new in their slot.</param>
    public void SetUsingUI(bool animated = false)
    {
        var equipped = User.GetCurrentEquipmentCards();
        for (var i = 0; i < Gear.Length; i++)
            Gear[i].SettingSimple(equipped.Find(card => card.EquipType == GearOrder[i]), animated);

        var skills = User.GetCurrentBatterCard()?.SkillCards;
        for (var i = 0; i < SkillSlotCount; i++)
            Skills[i].SettingSimple(skills?[i] is { } skill ? User.SkillCards.Find(skill.SkillBasicId) : null, animated);
    }

    protected override void OnCreated()
    {
        for (var i = SkillSlotCount; i < Skills.Length; i++)
        {
            Skills[i].Slot.SetEmpty(isLocked: true);
            Skills[i].Slot.Button.IsEnabled = false;
        }
    }
}
