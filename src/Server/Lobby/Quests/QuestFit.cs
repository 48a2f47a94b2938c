using Swingvale;
using SwingvaleTable;

namespace Server;

/// <summary>
/// Which quests a player can do with what they have: nobody gets one for a closed mode, or for a card that they lack.
/// </summary>
static class QuestFit
{
    const int GradesAsked = 4;

    /// <summary>Players with fewer duels get no quest for other ways to play.</summary>
    const int FirstDuels = 10;

    public static bool IsFit(Visit visit, Quest quest)
    {
        var park = visit.Tables.BaseballStadiumTable.GetStadiumIndex(StadiumType.Pvp, ParkRules.Farthest(visit));
        var type = (QuestType)quest.QuestType;
        return quest.GradeType <= park + 1 && IsModeOpen(visit, type) && HasCards(visit, type);
    }

    static bool IsModeOpen(Visit visit, QuestType type)
    {
        var name = type.ToString();
        var isChallenge = name.StartsWith("Challenge", StringComparison.Ordinal);
        var isRoyale = name.Contains("BattleRoyale", StringComparison.Ordinal);
        if (visit.Account.Profile.Duels < FirstDuels)
            return !isChallenge && !isRoyale;
        if (isChallenge)
            return visit.Rules.HasChallenge && ParkRules.IsChallengeOpen(visit);
        return !isRoyale || (visit.Rules.HasRoyale && Royales.IsOpen(visit, ChannelOf(type)));
    }

    /// <summary>The channel of battle royale that a quest names. Most can be done in any, and so in the first.</summary>
    static int ChannelOf(QuestType type) => type switch
    {
        >= QuestType.BattleRoyaleChannelLight1st and <= QuestType.BattleRoyaleChannelRoyale1st =>
            type - QuestType.BattleRoyaleChannelLight1st,
        >= QuestType.BattleRoyaleChannelLightPlay and <= QuestType.BattleRoyaleChannelRoyalPlay =>
            type - QuestType.BattleRoyaleChannelLightPlay,
        _ => 0,
    };

    static bool HasCards(Visit visit, QuestType type)
    {
        if (type is >= QuestType.EquipBatterNormalCardWithBattleMatchPlay
            and <= QuestType.EquipGogglesAllStarCardWithBattleMatchPlay)
        {
            var (kind, grade) = Math.DivRem(type - QuestType.EquipBatterNormalCardWithBattleMatchPlay, GradesAsked);
            return visit.Account.Collection.Cards.Exists(
                card => IsOf(visit, card, kind) && GradeOf(visit, card) == GradeType.Normal + grade);
        }
        var skill = type.Skill;
        return skill == 0 || visit.Account.Collection.Find(CardType.Skill, skill) is not null;
    }

    /// <param name="kind">0 for batters, then bats, caps and goggles.</param>
    static bool IsOf(Visit visit, OwnedCard card, int kind) => kind == 0
        ? card.Type == CardType.Batter
        : card.Type == CardType.Equipment && visit.Tables.EquipmentBasicTable.Item(card.Id)?.EquipType == (int)(kind switch
        {
            1 => EquipType.Bat,
            2 => EquipType.Hat,
            _ => EquipType.Goggles,
        });

    static GradeType GradeOf(Visit visit, OwnedCard card) => CardFace.Of(visit.Tables, card.Type, card.Id).Grade;
}
