using Swingvale;
using SwingvaleGame;
using SwingvaleTable;

/// <summary>"Best gear": the strongest gear that the player has, judged by what each kind is worn for.</summary>
public sealed partial class LobbyCardUI
{
    static bool HasBetterGear => WornCardsUI.GearOrder.Any(static type => FindBetter(type) is not null);

    /// <summary>Handles a kind of gear and those after it, one request at a time. It ends where the servers refuse.</summary>
    public void AutoEquip(EquipType type = EquipType.Bat)
    {
        for (; type < EquipType.End; type++)
        {
            if (FindBetter(type) is not { } gear)
                continue;
            var request = new CardEquipReq
            {
                CardType = CardType.Equipment,
                BatterBasicId = User.CurrentBatterCardId,
                BesBasicId = gear.BasicId,
                Position = (int)type,
            };
            this.Ask(request, _ =>
            {
                PutToUse(gear);
                AutoEquip(type + 1);
            });
            return;
        }
    }

    /// <summary>The strongest card of a kind, unless the batter wears it already.</summary>
    static UserEquipmentCard? FindBetter(EquipType type)
    {
        if (User.GetCurrentBatterCard() is not { } batter)
            return null;
        var best = User.EquipmentCards.Where(
            card => !card.Lock && card.EquipType == type && StrengthOf(card) > 0).MaxBy(StrengthOf);
        return best?.GetUsing(batter) == false ? best : null;
    }

    static int StrengthOf(UserEquipmentCard card) => card.GetCurrentInfo() is not { } row ? 0 : card.EquipType switch
    {
        EquipType.Bat => row.EquipAbilityPower,
        EquipType.Hat => row.EquipAbilityContact,
        EquipType.Goggles => row.EquipAbilityImpact,
        _ => row.EquipAbilityBallflightspeed,
    };
}
