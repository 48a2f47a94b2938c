using SwingvaleTable;

/// <summary>The tables that are built, each from the file of its name in content/tables.</summary>
static class AllTables
{
    public static TableFile[] Create() =>
    [
        new TableFile<GameModifier>(row => row.Gmtype),
        new TableFile<PitchingBall>(row => row.PitchingBallId),
        new TableFile<PitcherBasic>(row => row.PitcherBasicId),
        new TableFile<Machine>(row => row.PitcherBasicId),
        new TableFile<ScuffleTimeCycle>(),
        new TableFile<ChargerPhr>(),
        new TableFile<BaseballStadium>(),
        new TableFile<Missionzone>(),
        new TableFile<MissionObject>(row => row.MissionObjectId),
        new TableFile<Openingmission>(),
        new TableFile<CardMaxLevel>(row => row.Id),
        new TableFile<BatterBasic>(row => row.BatterBasicId),
        new TableFile<Batter>(row => row.BatterId),
        new TableFile<EquipmentBasic>(row => row.EquipBasicId),
        new TableFile<Equipment>(row => row.EquipId),
        new TableFile<DefaultEquipment>(),
        new TableFile<SkillBasic>(row => row.SkillBasicId),
        new TableFile<Skill>(row => row.SkillId),
        new TableFile<SkillEffect>(),
        new TableFile<ConsumableBallBasic>(row => row.ConsumableBallBasicId),
        new TableFile<ConsumableBallStatus>(row => row.ConsumableBallStatusId),
        new TableFile<RewardBasic>(row => row.RewardBasicId),
        new TableFile<Reward>(),
        new TableFile<RouletteReward>(),
        new TableFile<LeagueGrade>(row => row.LeagueGradeId),
        new TableFile<ShopBasic>(),
        new TableFile<ShopItem>(),
        new TableFile<SingleGoodsBasic>(),
        new TableFile<QuestBasic>(row => row.QuestBasicId),
        new TableFile<Quest>(row => row.QuestId),
        new TableFile<QuestDailyRewardBasic>(),
        new TableFile<AchievementBasic>(row => row.AchievementBasicId),
        new TableFile<Achievement>(row => row.AchievementId),
        new TableFile<ProfilePic>(),

        // Only servers read these.
        new TableFile<QuestGoal>(row => row.QuestId),
        new TableFile<DailyGift>(),
        new TableFile<AttendanceGift>(),
        new TableFile<QuestStarBoxPoint>(),
        new TableFile<PackageBasic>(),
        new TableFile<PackageContent>(),
        new TableFile<TournamentWincountReward>(),
        new TableFile<BattleRoyaleWincountReward>(),
        new TableFile<ChallengeMode>(row => row.EntryCount),
        new TableFile<ChallengeGoldBuff>(),
        new TableFile<RankReward>(),
        new TableFile<FriendCountReward>(),
        new TableFile<AdFreegold>(),
    ];
}
