using Swingvale;

namespace Server;

/// <summary>What matches bring for quests.</summary>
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

    /// <summary>Home runs that achievements and quests of any mode count alike. Cups report only achievements.</summary>
    static readonly (AchievementType Achievement, QuestType AnyMode)[] homerunQuests =
    [
        (AchievementType.TotalAllHomerun, QuestType.AllModeHomerun),
        (AchievementType.PerfectHomerun, QuestType.AllModePerfectHomerun),
        (AchievementType.CriticalHomerun, QuestType.AllModeCriticalHomerun),
        (AchievementType.CyclingSuccess, QuestType.AllModeCyclingHomerun),
    ];

    public static void Count(Visit visit, DuelReport report, int trophies)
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

    public static void Count(Visit visit, RoyaleReport report)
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

    public static void Count(Visit visit, ChallengeReport report)
    {
        visit.Account.Quests.PlayedOn[StadiumType.ChallengeMode] = visit.Today;
        Quests.Count(visit, QuestType.ChallengeModePlay);
        if (report.Statistics is not { } statistics)
            return;
        Quests.Reach(visit, QuestType.ChallengeBestCombo, statistics.Combo);
        CountHomeruns(visit, statistics.QuestCounts);
    }

    /// <summary>
    /// Cups have no quests of their own, but a share in those of any mode. Their games count only for achievements.
    /// </summary>
    /// <param name="statistics">Of one match; null for a player who has left it.</param>
    public static void CountCupMatch(Visit visit, IGameResultQ? statistics)
    {
        visit.Account.Quests.PlayedOn[StadiumType.Tournament] = visit.Today;
        CountSkills(visit, static _ => QuestType.None);
        foreach (var (achievement, anyMode) in homerunQuests)
            Quests.Count(visit, anyMode, statistics?.AchievementCounts?.GetValueOrDefault(achievement) ?? 0);
    }

    /// <summary>The game counts only home runs of all sorts; the servers know the rest themselves.</summary>
    static void CountHomeruns(Visit visit, Dictionary<QuestType, int>? counts)
    {
        foreach (var (type, times) in counts ?? [])
        {
            if (type is >= QuestType.BattleMatchPerfectHomerun and <= QuestType.AllModeCyclingHomerun)
                Quests.Count(visit, type, times);
        }
    }

    static void CountSkills(Visit visit, Func<SkillQuests, QuestType> ofMode)
    {
        var outfit = visit.Account.Collection.WornBy(visit.Account.Collection.Batter);
        foreach (var quest in skillQuests.Where(quest => outfit.Skills.Contains(quest.AnyMode.Skill)))
        {
            Quests.Count(visit, quest.AnyMode);
            Quests.Count(visit, ofMode(quest));
        }
    }

    /// <summary>Quests to play with cards of a grade.</summary>
    static void CountLineUp(Visit visit)
    {
        var collection = visit.Account.Collection;
        var outfit = collection.WornBy(collection.Batter);
        CountGrade(QuestType.EquipBatterNormalCardWithBattleMatchPlay, CardType.Batter, collection.Batter);
        CountGrade(QuestType.EquipBatNormalCardWithBattleMatchPlay, CardType.Equipment, outfit.Gear(EquipType.Bat));
        CountGrade(QuestType.EquipHatNormalCardWithBattleMatchPlay, CardType.Equipment, outfit.Gear(EquipType.Hat));
        CountGrade(QuestType.EquipGogglesNormalCardWithBattleMatchPlay, CardType.Equipment, outfit.Gear(EquipType.Goggles));
        CountSkills(visit, static quest => quest.Duel);

        void CountGrade(QuestType first, CardType type, int card)
        {
            var grade = CardFace.Of(visit.Tables, type, card).Grade;
            if (grade is >= GradeType.Normal and <= GradeType.Allstar)
                Quests.Count(visit, first + (grade - GradeType.Normal));
        }
    }

    /// <summary>Quests to play with a skill: in any mode, in duels, and in battle royales.</summary>
    readonly record struct SkillQuests(QuestType AnyMode, QuestType Duel, QuestType Royale);
}
