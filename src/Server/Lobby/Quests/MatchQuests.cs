using Swingvale;

namespace Server;

/// <summary>What a duel brings for quests.</summary>
static class MatchQuests
{
    /// <summary>Nobody hits more home runs in one match.</summary>
    const int MostHomeruns = 200;

    /// <summary>Quests to play with a skill, by the skill's card: in any mode, in duels and in battle royales.</summary>
    static readonly (int Skill, QuestType AnyMode, QuestType Duel, QuestType Royale)[] skillQuests =
    [
        (210007, QuestType.EquipSkillBasicId210007AllModePlay, QuestType.EquipSkillBasicId210007BattleMatchPlay,
            QuestType.EquipSkillBasicId210007BattleRoyalePlay),
        (210008, QuestType.EquipSkillBasicId210008AllModePlay, QuestType.EquipSkillBasicId210008BattleMatchPlay,
            QuestType.EquipSkillBasicId210008BattleRoyalePlay),
        (210004, QuestType.EquipSkillBasicId210004AllModePlay, QuestType.EquipSkillBasicId210004BattleMatchPlay,
            QuestType.EquipSkillBasicId210004BattleRoyalePlay),
        (210003, QuestType.EquipSkillBasicId210003AllModePlay, QuestType.EquipSkillBasicId210003BattleMatchPlay,
            QuestType.EquipSkillBasicId210003BattleRoyalePlay),
    ];

    public static void Count(Visit visit, DuelReport report, int trophies)
    {
        Quests.Count(visit, QuestType.BattleMatchPlay);
        if (report.IsRematch)
            Quests.Count(visit, QuestType.BattleMatchRematchSuccess);
        CountLineUp(visit);
        if (report.Outcome == DuelOutcome.Won)
        {
            Quests.Count(visit, QuestType.BattleMatchWin);
            if (report.IsRematch)
                Quests.Count(visit, QuestType.BattleRematchWin);
            Quests.Reach(visit, QuestType.BattleMatchCountWinning, visit.Account.Profile.Streak);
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
        var room = visit.Tables.BaseballStadiumTable.GetStadiumIndex(StadiumType.BattleRoyale, report.StadiumId);
        Quests.Count(visit, QuestType.BattleRoyalePlay);
        Quests.Count(visit, QuestType.BattleRoyaleChannelLightPlay + room);
        CountSkills(visit, isRoyale: true);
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
        Quests.Count(visit, QuestType.ChallengeModePlay);
        if (report.Statistics is not { } statistics)
            return;
        Quests.Reach(visit, QuestType.ChallengeBestCombo, statistics.Combo);
        CountHomeruns(visit, statistics.QuestCounts);
    }

    /// <summary>The game counts only home runs of all sorts; the servers know the rest themselves.</summary>
    static void CountHomeruns(Visit visit, Dictionary<QuestType, int>? counts)
    {
        foreach (var (type, times) in counts ?? [])
        {
            if (type is >= QuestType.BattleMatchPerfectHomerun and <= QuestType.AllModeCyclingHomerun)
                Quests.Count(visit, type, Math.Clamp(times, 0, MostHomeruns));
        }
    }

    static void CountSkills(Visit visit, bool isRoyale)
    {
        var outfit = visit.Account.Collection.WornBy(visit.Account.Collection.Batter);
        foreach (var (_, anyMode, duel, royale) in skillQuests.Where(quest => outfit.Skills.Contains(quest.Skill)))
        {
            Quests.Count(visit, anyMode);
            Quests.Count(visit, isRoyale ? royale : duel);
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
        CountSkills(visit, isRoyale: false);

        void CountGrade(QuestType first, CardType type, int card)
        {
            var grade = CardFace.Of(visit.Tables, type, card).Grade;
            if (grade is >= GradeType.Normal and <= GradeType.Allstar)
                Quests.Count(visit, first + (grade - GradeType.Normal));
        }
    }
}
