using Swingvale;
using SwingvaleTable;

namespace Server;

/// <summary>Checks which quests suit a player. Players get no quests for locked modes or for cards that they don't own.</summary>
static class QuestEligibility
{
    const int GradesAsked = 4;

    /// <summary>
    /// Players with fewer duels get no quests for modes other than duels, unless they already play those modes. If they play
    /// duels, they only get easy quests.
    /// </summary>
    const int MinDuels = 10;

    static readonly TimeSpan recentTime = TimeSpan.FromDays(7);

    public static bool IsSuitable(RequestContext context, Quest quest)
    {
        var park = context.Tables.BaseballStadiumTable.GetStadiumIndex(StadiumType.Pvp, ParkProgression.GetLastParkId(context));
        var type = (QuestType)quest.QuestType;
        return quest.GradeType <= park + 1 && IsModeOpen(context, type) && HasCards(context, type)
            && (!IsNewToDuels(context) || IsForBeginners(type));
    }

    /// <summary>Returns whether a quest asks for a mode that the player doesn't usually play.</summary>
    public static bool IsForNewMode(RequestContext context, int questId) => context.Tables.QuestTable.Item(questId) is { } quest
        && ModeOf((QuestType)quest.QuestType) is not StadiumType.None and var mode && !IsUsual(context, mode);

    static bool IsNewToDuels(RequestContext context) =>
        context.Account.Profile.Duels < MinDuels && IsUsual(context, StadiumType.Pvp);

    /// <summary>Returns whether a quest suits beginners, because it can be completed with any cards.</summary>
    static bool IsForBeginners(QuestType type) => type
        is QuestType.BattleMatchPlay or QuestType.BattleMatchWin or QuestType.BattleMatchHomerun or QuestType.AllModeHomerun;

    static bool IsModeOpen(RequestContext context, QuestType type)
    {
        var mode = ModeOf(type);
        if (mode is StadiumType.None or StadiumType.Pvp)
            return true;
        if (context.Account.Profile.Duels < MinDuels && !IsUsual(context, mode))
            return false;
        return mode == StadiumType.ChallengeMode
            ? context.Rules.HasChallenge && ParkProgression.IsChallengeOpen(context)
            : context.Rules.HasRoyale && RoyaleService.IsOpen(context, ChannelOf(type));
    }

    /// <summary>Returns the game mode that a quest asks for, or <see cref="StadiumType.None"/> for any mode.</summary>
    static StadiumType ModeOf(QuestType type)
    {
        var name = type.ToString();
        return name.StartsWith("Challenge", StringComparison.Ordinal) ? StadiumType.ChallengeMode
            : name.Contains("BattleRoyale", StringComparison.Ordinal) ? StadiumType.BattleRoyale
            : name.Contains("AllMode", StringComparison.Ordinal) || name.EndsWith("CardGet", StringComparison.Ordinal)
                ? StadiumType.None
            : StadiumType.Pvp;
    }

    /// <summary>
    /// Returns whether the player usually plays a mode. This means that the player has played it in the week before their latest
    /// match in any mode. New players are expected to play duels.
    /// </summary>
    static bool IsUsual(RequestContext context, StadiumType mode)
    {
        var played = context.Account.Quests.PlayedOn;
        return played.Count == 0
            ? mode == StadiumType.Pvp
            : played.GetValueOrDefault(mode) > played.Values.Max() - recentTime;
    }

    /// <summary>Returns the index of the battle royale ballpark that a quest asks for, or 0 if any will do.</summary>
    static int ChannelOf(QuestType type) => type switch
    {
        >= QuestType.BattleRoyaleChannelLight1st and <= QuestType.BattleRoyaleChannelRoyale1st =>
            type - QuestType.BattleRoyaleChannelLight1st,
        >= QuestType.BattleRoyaleChannelLightPlay and <= QuestType.BattleRoyaleChannelRoyalPlay =>
            type - QuestType.BattleRoyaleChannelLightPlay,
        _ => 0,
    };

    static bool HasCards(RequestContext context, QuestType type)
    {
        if (type is >= QuestType.EquipBatterNormalCardWithBattleMatchPlay
            and <= QuestType.EquipGogglesAllStarCardWithBattleMatchPlay)
        {
            var (kind, grade) = Math.DivRem(type - QuestType.EquipBatterNormalCardWithBattleMatchPlay, GradesAsked);
            return context.Account.Collection.Cards.Exists(
                card => card.IsUsable && IsOf(context, card, kind) && GradeOf(context, card) == GradeType.Normal + grade);
        }
        var skill = type.Skill;
        return skill == 0 || context.Account.Collection.Find(CardType.Skill, skill) is { IsUsable: true };
    }

    /// <param name="kind">0 for batters, 1 for bats, 2 for caps, 3 for goggles.</param>
    static bool IsOf(RequestContext context, OwnedCard card, int kind) => kind == 0
        ? card.Type == CardType.Batter
        : card.Type == CardType.Equipment && context.Tables.EquipmentBasicTable.Item(card.Id)?.EquipType == (int)(kind switch
        {
            1 => EquipType.Bat,
            2 => EquipType.Hat,
            _ => EquipType.Goggles,
        });

    static GradeType GradeOf(RequestContext context, OwnedCard card) => CardInfo.Of(context.Tables, card.Type, card.Id).Grade;
}
