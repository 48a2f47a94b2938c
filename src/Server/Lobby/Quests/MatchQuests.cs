using Swingvale;

namespace Server;

/// <summary>Updates the progress of quests after a match.</summary>
static class MatchQuests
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
    /// Kinds of home runs that count both for an achievement and for quests of any mode. For cup matches, the game
    /// only reports achievement counts.
    /// </summary>
    static readonly (AchievementType Achievement, QuestType AnyMode)[] homerunQuests =
    [
        (AchievementType.TotalAllHomerun, QuestType.AllModeHomerun),
        (AchievementType.PerfectHomerun, QuestType.AllModePerfectHomerun),
        (AchievementType.CriticalHomerun, QuestType.AllModeCriticalHomerun),
        (AchievementType.CyclingSuccess, QuestType.AllModeCyclingHomerun),
    ];

    public static void Count(RequestContext visit, DuelReport report, int trophies)
    {
        visit.Account.Quests.PlayedOn[StadiumType.Pvp] = visit.Today;
        Quests.Count(visit, QuestType.BattleMatchPlay);
        if (report.IsRematch)
            Quests.Count(visit, QuestType.BattleMatchRematchSuccess);
        Quests.ShowRow(visit, QuestType.BattleMatchCountWinning, visit.Account.Profile.Streak);
        CountLineUp(visit);
        if (report.Outcome == DuelOutcome.Won)
        {
            Quests.Count(visit, QuestType.BattleMatchWin);
            if (report.IsRematch)
                Quests.Count(visit, QuestType.BattleRematchWin);
            Quests.Count(visit, QuestType.BattleMatchTrophyGet, Math.Max(0, trophies));
        }
        if (report.Statistics is not { } statistics)
            return;
        Quests.Reach(visit, QuestType.BattleMatchBestCombo, statistics.Combo);
        if (statistics.HitDistance >= 370)
            Quests.Count(visit, QuestType.BestDrivingDistance370ft);
        CountHomeruns(visit, statistics.QuestCounts);
    }

    public static void Count(RequestContext visit, RoyaleReport report)
    {
        visit.Account.Quests.PlayedOn[StadiumType.BattleRoyale] = visit.Today;
        var room = visit.Tables.BaseballStadiumTable.GetStadiumIndex(StadiumType.BattleRoyale, report.StadiumId);
        Quests.Count(visit, QuestType.BattleRoyalePlay);
        Quests.Count(visit, QuestType.BattleRoyaleChannelLightPlay + room);
        CountSkills(visit, static quest => quest.Royale);
        if (report.Rank == 1)
        {
            Quests.Count(visit, QuestType.BattleRoyale1st);
            Quests.Count(visit, QuestType.BattleRoyaleChannelLight1st + room);
        }
        if (report.Statistics is not { } statistics)
            return;
        Quests.Reach(visit, QuestType.BattleRoyaleBestCombo, statistics.Combo);
        if (statistics.HitDistance >= 400)
            Quests.Count(visit, QuestType.BattleRoyaleBestDrivingDistance400ft);
        CountHomeruns(visit, statistics.QuestCounts);
    }

    public static void Count(RequestContext visit, ChallengeReport report)
    {
        visit.Account.Quests.PlayedOn[StadiumType.ChallengeMode] = visit.Today;
        Quests.Count(visit, QuestType.ChallengeModePlay);
        if (report.Statistics is not { } statistics)
            return;
        Quests.Reach(visit, QuestType.ChallengeBestCombo, statistics.Combo);
        CountHomeruns(visit, statistics.QuestCounts);
    }

    /// <summary>Counts a cup match for quests of any mode. There are no quests for cups alone.</summary>
    /// <param name="statistics">The game's statistics of one match, or null if the player has left it.</param>
    public static void CountCupMatch(RequestContext visit, IGameResultQ? statistics)
    {
        visit.Account.Quests.PlayedOn[StadiumType.Tournament] = visit.Today;
        CountSkills(visit, static _ => QuestType.None);
        foreach (var (achievement, anyMode) in homerunQuests)
            Quests.Count(visit, anyMode, statistics?.AchievementCounts?.GetValueOrDefault(achievement) ?? 0);
    }

    /// <summary>Adds the home runs that the game has counted. Everything else is counted by the servers.</summary>
    static void CountHomeruns(RequestContext visit, Dictionary<QuestType, int>? counts)
    {
        foreach (var (type, times) in counts ?? [])
        {
            if (type is >= QuestType.BattleMatchPerfectHomerun and <= QuestType.AllModeCyclingHomerun)
                Quests.Count(visit, type, times);
        }
    }

    static void CountSkills(RequestContext visit, Func<SkillQuests, QuestType> ofMode)
    {
        var outfit = visit.Account.Collection.GetOutfit(visit.Account.Collection.Batter);
        foreach (var quest in skillQuests.Where(quest => outfit.Skills.Contains(quest.AnyMode.Skill)))
        {
            Quests.Count(visit, quest.AnyMode);
            Quests.Count(visit, ofMode(quest));
        }
    }

    /// <summary>Counts a duel for quests that ask for equipped cards of a certain grade or for certain skills.</summary>
    static void CountLineUp(RequestContext visit)
    {
        var collection = visit.Account.Collection;
        var outfit = collection.GetOutfit(collection.Batter);
        CountGrade(QuestType.EquipBatterNormalCardWithBattleMatchPlay, CardType.Batter, collection.Batter);
        CountGrade(QuestType.EquipBatNormalCardWithBattleMatchPlay, CardType.Equipment, outfit.Gear(EquipType.Bat));
        CountGrade(QuestType.EquipHatNormalCardWithBattleMatchPlay, CardType.Equipment, outfit.Gear(EquipType.Hat));
        CountGrade(QuestType.EquipGogglesNormalCardWithBattleMatchPlay, CardType.Equipment, outfit.Gear(EquipType.Goggles));
        CountSkills(visit, static quest => quest.Duel);

        void CountGrade(QuestType first, CardType type, int card)
        {
            var grade = CardInfo.Of(visit.Tables, type, card).Grade;
            if (grade is >= GradeType.Normal and <= GradeType.Allstar)
                Quests.Count(visit, first + (grade - GradeType.Normal));
        }
    }

    /// <summary>The quests to play with a certain skill: in any mode, in duels, and in battle royales.</summary>
    readonly record struct SkillQuests(QuestType AnyMode, QuestType Duel, QuestType Royale);
}
