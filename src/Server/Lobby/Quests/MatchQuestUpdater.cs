using Swingvale;

namespace Server;

/// <summary>Updates the progress of quests after a match.</summary>
static class MatchQuestUpdater
{
    static readonly SkillQuests[] skillQuests =
    [
        new(
            QuestType.EquipSkillBasicId210007AllModePlay, QuestType.EquipSkillBasicId210007BattleMatchPlay,
            QuestType.EquipSkillBasicId210007BattleRoyalePlay),
        new(
            QuestType.EquipSkillBasicId210008AllModePlay, QuestType.EquipSkillBasicId210008BattleMatchPlay,
            QuestType.EquipSkillBasicId210008BattleRoyalePlay),
        new(
            QuestType.EquipSkillBasicId210004AllModePlay, QuestType.EquipSkillBasicId210004BattleMatchPlay,
            QuestType.EquipSkillBasicId210004BattleRoyalePlay),
        new(
            QuestType.EquipSkillBasicId210003AllModePlay, QuestType.EquipSkillBasicId210003BattleMatchPlay,
            QuestType.EquipSkillBasicId210003BattleRoyalePlay),
    ];

    /// <summary>
    /// Pairs of an achievement and a quest that count the same kind of home run. After cup matches, the game only reports the
    /// numbers for achievements, so they are also used for the quests.
    /// </summary>
    static readonly (AchievementType Achievement, QuestType AnyMode)[] homerunQuests =
    [
        (AchievementType.TotalAllHomerun, QuestType.AllModeHomerun),
        (AchievementType.PerfectHomerun, QuestType.AllModePerfectHomerun),
        (AchievementType.CriticalHomerun, QuestType.AllModeCriticalHomerun),
        (AchievementType.CyclingSuccess, QuestType.AllModeCyclingHomerun),
    ];

    public static void Count(RequestContext context, DuelPlayerResult report, int trophies)
    {
        context.Account.Quests.PlayedOn[StadiumType.Pvp] = context.Today;
        QuestService.Count(context, QuestType.BattleMatchPlay);
        if (report.IsRematch)
            QuestService.Count(context, QuestType.BattleMatchRematchSuccess);
        QuestService.SetStreak(context, QuestType.BattleMatchCountWinning, context.Account.Profile.Streak);
        CountEquippedCards(context);
        if (report.Outcome == DuelOutcome.Won)
        {
            QuestService.Count(context, QuestType.BattleMatchWin);
            if (report.IsRematch)
                QuestService.Count(context, QuestType.BattleRematchWin);
            QuestService.Count(context, QuestType.BattleMatchTrophyGet, Math.Max(0, trophies));
        }
        if (report.Statistics is not { } statistics)
            return;
        QuestService.UpdateBest(context, QuestType.BattleMatchBestCombo, statistics.Combo);
        if (statistics.HitDistance >= 370)
            QuestService.Count(context, QuestType.BestDrivingDistance370ft);
        CountHomeruns(context, statistics.QuestCounts);
    }

    public static void Count(RequestContext context, RoyalePlayerResult report)
    {
        context.Account.Quests.PlayedOn[StadiumType.BattleRoyale] = context.Today;
        var room = context.Tables.BaseballStadiumTable.GetStadiumIndex(StadiumType.BattleRoyale, report.StadiumId);
        QuestService.Count(context, QuestType.BattleRoyalePlay);
        QuestService.Count(context, QuestType.BattleRoyaleChannelLightPlay + room);
        CountSkills(context, static quest => quest.Royale);
        if (report.Rank == 1)
        {
            QuestService.Count(context, QuestType.BattleRoyale1st);
            QuestService.Count(context, QuestType.BattleRoyaleChannelLight1st + room);
        }
        if (report.Statistics is not { } statistics)
            return;
        QuestService.UpdateBest(context, QuestType.BattleRoyaleBestCombo, statistics.Combo);
        if (statistics.HitDistance >= 400)
            QuestService.Count(context, QuestType.BattleRoyaleBestDrivingDistance400ft);
        CountHomeruns(context, statistics.QuestCounts);
    }

    public static void Count(RequestContext context, ChallengeAttemptResult report)
    {
        context.Account.Quests.PlayedOn[StadiumType.ChallengeMode] = context.Today;
        QuestService.Count(context, QuestType.ChallengeModePlay);
        if (report.Statistics is not { } statistics)
            return;
        QuestService.UpdateBest(context, QuestType.ChallengeBestCombo, statistics.Combo);
        CountHomeruns(context, statistics.QuestCounts);
    }

    /// <summary>Counts a cup match for the quests that can be completed in any game mode.</summary>
    /// <param name="statistics">The game's statistics of one match, or null if it hasn't sent any.</param>
    public static void CountCupMatch(RequestContext context, IGameResultRequest? statistics)
    {
        context.Account.Quests.PlayedOn[StadiumType.Tournament] = context.Today;
        CountSkills(context, static _ => QuestType.None);
        foreach (var (achievement, anyMode) in homerunQuests)
            QuestService.Count(context, anyMode, statistics?.AchievementCounts?.GetValueOrDefault(achievement) ?? 0);
    }

    /// <summary>Adds the home runs counted by the player's game to the quests.</summary>
    static void CountHomeruns(RequestContext context, Dictionary<QuestType, int>? counts)
    {
        foreach (var (type, times) in counts ?? [])
        {
            if (type is >= QuestType.BattleMatchPerfectHomerun and <= QuestType.AllModeCyclingHomerun)
                QuestService.Count(context, type, times);
        }
    }

    static void CountSkills(RequestContext context, Func<SkillQuests, QuestType> ofMode)
    {
        var outfit = context.Account.Collection.GetOutfit(context.Account.Collection.Batter);
        foreach (var quest in skillQuests.Where(quest => outfit.Skills.Contains(quest.AnyMode.Skill)))
        {
            QuestService.Count(context, quest.AnyMode);
            QuestService.Count(context, ofMode(quest));
        }
    }

    /// <summary>Counts a duel for quests that ask for equipped cards of a certain grade or for certain skills.</summary>
    static void CountEquippedCards(RequestContext context)
    {
        var collection = context.Account.Collection;
        var outfit = collection.GetOutfit(collection.Batter);
        CountGrade(QuestType.EquipBatterNormalCardWithBattleMatchPlay, CardType.Batter, collection.Batter);
        CountGrade(QuestType.EquipBatNormalCardWithBattleMatchPlay, CardType.Equipment, outfit.Gear(EquipType.Bat));
        CountGrade(QuestType.EquipHatNormalCardWithBattleMatchPlay, CardType.Equipment, outfit.Gear(EquipType.Hat));
        CountGrade(QuestType.EquipGogglesNormalCardWithBattleMatchPlay, CardType.Equipment, outfit.Gear(EquipType.Goggles));
        CountSkills(context, static quest => quest.Duel);

        void CountGrade(QuestType first, CardType type, int card)
        {
            var grade = CardInfo.Of(context.Tables, type, card).Grade;
            if (grade is >= GradeType.Normal and <= GradeType.Allstar)
                QuestService.Count(context, first + (grade - GradeType.Normal));
        }
    }

    /// <summary>The quests to play with a certain skill: in any mode, in duels, and in battle royales.</summary>
    readonly record struct SkillQuests(QuestType AnyMode, QuestType Duel, QuestType Royale);
}
