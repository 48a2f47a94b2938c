using Swingvale;
using SwingvaleGame;
using SwingvaleTable;

/// <summary>The part of the card page that equips the best items and fills empty skill slots.</summary>
public sealed partial class LobbyCardUI
{
    static bool HasBetterGear => EquippedCardsUI.GearOrder.Any(static type => FindBetterGear(type) is not null)
        || FindSkillForEmptySlot() is not null;

    /// <summary>Creates the request to select a batter, or to equip the current batter with an item or a skill.</summary>
    public static CardEquipReq CreateEquipRequest(UserCardData card) => new()
    {
        CardType = card.CardType,
        BesBasicId = card.BasicId,
        BatterBasicId = card is UserBatterCard ? card.BasicId : User.CurrentBatterCardId,
        Position = card switch { UserSkillCard skill => skill.SlotIndex, UserEquipmentCard gear => (int)gear.EquipType, _ => 0 },
    };

    /// <summary>Equips the best items, starting with the given kind, and fills empty skill slots. Stops after an error.</summary>
    public void AutoEquip(EquipType type = EquipType.Bat)
    {
        for (; type < EquipType.End; type++)
        {
            if (FindBetterGear(type) is not { } gear)
                continue;
            Equip(gear, then: () => AutoEquip(type + 1));
            return;
        }
        FillSkills();
    }

    /// <summary>Fills the empty skill slots. Skills that the player has chosen are kept.</summary>
    void FillSkills()
    {
        if (FindSkillForEmptySlot() is { } skill)
            Equip(skill, then: FillSkills);
    }

    void Equip(UserCardData card, Action then) => this.Ask(CreateEquipRequest(card), _ =>
    {
        ShowEquipped(card);
        then();
    });

    /// <summary>Returns the best skill that fits into an empty slot, or <c>null</c> if there is none.</summary>
    static UserSkillCard? FindSkillForEmptySlot() => User.GetCurrentBatterCard() is not { } batter
        ? null
        : User.SkillCards
            .Where(card => !card.Lock && !card.GetUsing(batter) && card.SlotIndex is >= 0 and < EquippedCardsUI.SkillSlotCount
                && batter.SkillCards[card.SlotIndex] is null)
            .MaxBy(static card => (card.Grade, card.Level));

    /// <summary>Returns the best item of a kind, or <c>null</c> if the batter already uses it or there is none.</summary>
    static UserEquipmentCard? FindBetterGear(EquipType type)
    {
        if (User.GetCurrentBatterCard() is not { } batter)
            return null;
        var best = User.EquipmentCards.Where(card => !card.Lock && card.EquipType == type && GetMainAbility(card) > 0)
            .MaxBy(GetMainAbility);
        return best?.GetUsing(batter) == false ? best : null;
    }

    static int GetMainAbility(UserEquipmentCard card) => card.GetCurrentInfo()?.GetMainAbility(card.EquipType) ?? 0;
}
