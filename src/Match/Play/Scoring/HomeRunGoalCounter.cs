using Swingvale;
using static Swingvale.QuestType;

/// <summary>Counts a home run for achievements and quests.</summary>
static class HomeRunGoalCounter
{
    /// <param name="combo">Number of consecutive home runs, including this one.</param>
    public static void Count(InGameManager match, InGameController inGame, HitSpot spot, BallResultType result, int combo)
    {
        match.AddAchievCount(AchievementType.TotalAllHomerun);
        CountQuest(match, BattleMatchHomerun, BattleRoyaleHomerun, ChallengeHomerun);
        match.AddQuestCount(AllModeHomerun);
        CountSwing(match, spot);
        CountState(match, inGame);
        if (inGame.Mine.PitchingBall.Pitch.Type.Achievement is { } achievement)
            match.AddAchievCount(achievement);

        if (combo > 1)
            match.AddAchievCount(AchievementType.ComboCumulative);
        if (result is BallResultType.PredictedHR or BallResultType.PredictedCyclingHR)
        {
            match.AddAchievCount(AchievementType.NoticeHomerun);
            CountQuest(match, BattleMatchNoticeHomerun, BattleRoyaleNoticeHomerun, null);
        }
        if (result is BallResultType.CyclingHR or BallResultType.PredictedCyclingHR)
        {
            match.AddAchievCount(AchievementType.CyclingSuccess);
            CountQuest(match, BattleMatchCyclingHomerun, BattleRoyaleCyclingHomerun, ChallengeCyclingHomerun);
            match.AddQuestCount(AllModeCyclingHomerun);
        }
    }

    static void CountSwing(InGameManager match, HitSpot spot)
    {
        if (spot is not (HitSpot.CRITICAL or HitSpot.PERFECT))
            return;
        match.AddAchievCount(AchievementType.PerfectHomerun);
        CountQuest(match, BattleMatchPerfectHomerun, BattleRoyalePerfectHomerun, ChallengePerfectHomerun);
        match.AddQuestCount(AllModePerfectHomerun);
        if (spot != HitSpot.CRITICAL)
            return;
        match.AddAchievCount(AchievementType.CriticalHomerun);
        CountQuest(match, BattleMatchCriticalHomerun, BattleRoyaleCriticalHomerun, ChallengeCriticalHomerun);
        match.AddQuestCount(AllModeCriticalHomerun);
    }

    static void CountState(InGameManager match, InGameController inGame)
    {
        var skills = inGame.Mine.Hitter.Skills;
        if (inGame.StrikeZone.Glue || skills.Turn.Ink)
            match.AddAchievCount(AchievementType.InkGlueHomerun);
        if (inGame.StrikeZone.Ice)
            match.AddAchievCount(AchievementType.IceSteelBallHomerun);
        if (skills.Turn.BigBatBuff > 0)
            match.AddAchievCount(AchievementType.BigbatHomerun);
        if (skills.Turn.MonsterBat > 0)
            match.AddAchievCount(AchievementType.MonsterBatHomerun);

        // For quests, an equipped skill counts even if it isn't active in this turn.
        if (skills.IsBigBat)
            CountQuest(match, EquipSkillBasicId210001BattleMatchHomerun, EquipSkillBasicId210001BattleRoyaleHomerun, null);
        if (skills.IsMonsterBat)
            CountQuest(match, EquipSkillBasicId210002BattleMatchHomerun, EquipSkillBasicId210002BattleRoyaleHomerun, null);
        if (skills.IsBerserkerPoint)
            CountQuest(match, EquipSkillBasicId210006BattleMatchHomerun, EquipSkillBasicId210006BattleRoyaleHomerun, null);
    }

    /// <summary>Counts a home run for the quest of the current game mode, if there is one.</summary>
    static void CountQuest(InGameManager match, QuestType duel, QuestType royale, QuestType? challenge)
    {
        QuestType? quest = match.GameMode switch
        {
            GameMode.PVP => duel,
            GameMode.BattleRoyale => royale,
            GameMode.Challenge => challenge,
            _ => null,
        };
        if (quest is { } wanted)
            match.AddQuestCount(wanted);
    }
}
