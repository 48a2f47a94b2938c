using Swingvale;
using SwingvaleGame;
using SwingvaleTable;

/// <summary>
/// "Best gear": the strongest gear that the player has, judged by what each kind is worn for, and a skill for each empty place.
/// </summary>
public sealed partial class LobbyCardUI
{
    static bool HasBetterGear => WornCardsUI.GearOrder.Any(static type => FindBetter(type) is not null)
        || FindSkill() is not null;

    /// <summary>Handles a kind of gear and those after it, one request at a time. It ends where the servers refuse.</summary>
    public void AutoEquip(EquipType type = EquipType.Bat)
    {
        for (; type < EquipType.End; type++)
        {
            if (FindBetter(type) is not { } gear)
                continue;
            Wear(gear, (int)type, then: () => AutoEquip(type + 1));
            return;
        }
        FillSkills();
    }

    /// <summary>What the player has chosen stays: skills are a matter of taste.</summary>
    void FillSkills()
    {
        if (FindSkill() is { } skill)
            Wear(skill, skill.Place, then: FillSkills);
    }

    void Wear(UserCardData card, int place, Action then)
    {
        var request = new CardEquipReq
        {
            CardType = card.CardType,
            BatterBasicId = User.CurrentBatterCardId,
            BesBasicId = card.BasicId,
            Position = place,
        };
        this.Ask(request, _ =>
        {
            PutToUse(card);
            then();
        });
    }

    /// <summary>The best one whose place is empty.</summary>
    static UserSkillCard? FindSkill() => User.GetCurrentBatterCard() is not { } batter
        ? null
        : User.SkillCards.Where(card => !card.Lock && !card.GetUsing(batter) && card.Place is >= 0 and < WornCardsUI.OpenSkills
            && batter.SkillCards[card.Place] is null).MaxBy(static card => (card.Grade, card.Level));

    /// <summary>The strongest card of a kind, unless the batter wears it already.</summary>
    static UserEquipmentCard? FindBetter(EquipType type)
    {
        if (User.GetCurrentBatterCard() is not { } batter)
            return null;
        var best = User.EquipmentCards.Where(card => !card.Lock && card.EquipType == type && StrengthOf(card) > 0)
            .MaxBy(StrengthOf);
        return best?.GetUsing(batter) == false ? best : null;
    }

    static int StrengthOf(UserEquipmentCard card) => card.GetCurrentInfo()?.StrengthAs(card.EquipType) ?? 0;
}
