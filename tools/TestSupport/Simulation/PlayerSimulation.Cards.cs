/*
 * Spends the gold of a simulated player on card levels, and puts the best cards into use. Both
 * methods load the player afresh and send each change to the server as a request. LevelUpCards
 * starts with the highest grades, while EquipBestCards chooses the batter first, since equipment
 * and skills are then attached to that batter.
 */
using Swingvale;
using SwingvaleGame;

/// <summary>Levels up cards that the player can afford, and equips the best ones.</summary>
public sealed partial class PlayerSimulation
{
    async Task LevelUpCards()
    {
        var player = await Load();
        // The budget for all cards together. It is counted down here after each rise, so the
        // player isn't loaded again.
        var gold = SpareGold(player);
        var cards = player.Batters!.Select(card => (CardType.Batter, card.BesBasicId, card.Level, card.Count))
            .Concat(player.Equipments!.Select(card => (CardType.Equipment, card.BesBasicId, card.Level, card.Count)))
            .Concat(player.Skills!.Select(card => (CardType.Skill, card.BesBasicId, card.Level, card.Count)))
            .OrderByDescending(card => CardInfo.Of(Tables, card.Item1, card.Item2).Grade);
        foreach (var (type, id, had, held) in cards)
        {
            var (level, count) = (had, held);
            // Goes on until there is no cost for the next level, or too few cards or too little
            // gold. With 500 gold and a cost of 300, one rise leaves 200, and a second at that
            // price isn't tried.
            while (CardLevelCalculator.GetCost(Tables, type, id, level + 1) is { } cost && count >= cost.Cards
                && gold >= cost.Gold)
            {
                // If the server refuses, the loop moves on to the next card.
                if (await Try<CardLevelUpRes>(new CardLevelUpReq { CardType = type, BasicId = id }) is not { } risen)
                    break;
                (level, count, gold) = (risen.CardLevel, risen.CardCount, gold - cost.Gold);
                Write(SimulationLogEntryKind.Card, $"{Text(CardInfo.Of(Tables, type, id).NameId)} rises to level {level}");
            }
        }
    }

    async Task EquipBestCards()
    {
        var player = await Load();
        var batter = player.Batters!.MaxBy(card => StrengthOf(BatterAbilityCalculator.GetAbilities(Tables, card.BesBasicId,
            card.Level, [])))!;
        if (batter.BesBasicId != player.CurrentBatter)
            await Equip(batter, CardType.Batter, place: 0, batter.BesBasicId);
        // Picks one card for each type of equipment, and the type is also the position. A card
        // without a table entry counts as 0.
        foreach (var kind in player.Equipments!.GroupBy(card => Tables.EquipmentBasicTable.Item(card.BesBasicId)!.EquipType))
        {
            var best = kind.MaxBy(
                card => Tables.EquipmentTable.Get(card.BesBasicId, card.Level)?.GetMainAbility((EquipType)kind.Key) ?? 0)!;
            if (!batter.Equipments!.Contains(best.BesBasicId))
                await Equip(batter, CardType.Equipment, kind.Key, best.BesBasicId);
        }
        foreach (var kind in player.Skills!.GroupBy(card => Tables.SkillBasicTable.Item(card.BesBasicId)!.SkillGrouptypeId))
        {
            // The grade decides and the level only breaks ties, so grade 3 at level 1 beats grade
            // 2 at level 9.
            var best = kind.MaxBy(card => (Tables.SkillBasicTable.Item(card.BesBasicId)!.GradeType, card.Level))!;
            // Skill groups count from 1 but positions from 0, so group 1 goes to position 0.
            if (!batter.Skills!.Contains(best.BesBasicId))
                await Equip(batter, CardType.Skill, kind.Key - 1, best.BesBasicId);
        }
    }

    static int StrengthOf(BatterAbilities batter) => batter.Power + batter.Impact + batter.Contact;

    Task Equip(BatterData batter, CardType kind, int place, int card) => Try<CardEquipRes>(
        new CardEquipReq { BatterBasicId = batter.BesBasicId, CardType = kind, Position = place, BesBasicId = card });
}
