using Swingvale;
using static Swingvale.QuestType;

/// <summary>The expected counts of all quests. Most quests only count in one game mode.</summary>
static class ExpectedQuestCounts
{
    static readonly (string Name, Func<MatchRecord, bool> Is)[] modes =
    [
        ("BattleMatch", static deeds => deeds.Mode == GameMode.PVP),
        ("BattleRoyale", static deeds => deeds.Mode == GameMode.BattleRoyale),
        ("Challenge", static deeds => deeds.Mode == GameMode.Challenge),
        ("AllMode", static deeds => deeds.Mode != GameMode.None),
    ];

    public static IReadOnlyDictionary<QuestType, ExpectedCount> All { get; } = new Dictionary<QuestType, ExpectedCount>(
    [
        Of(BattleMatchPlay, GameMode.PVP, static _ => true),
        Of(BattleMatchWin, GameMode.PVP, static deeds => deeds.IsWon),
        Of(BattleMatchRematchSuccess, GameMode.PVP, static deeds => deeds.IsRematch),
        Of(BattleRematchWin, GameMode.PVP, static deeds => deeds is { IsRematch: true, IsWon: true }),
        new(BattleMatchCountWinning, ExpectedCount.OfMatch(GameMode.PVP, static deeds => deeds.WonInARow)),
        new(BattleMatchTrophyGet, ExpectedCount.OfMatch(GameMode.PVP, static deeds => Math.Max(0, deeds.Trophies))),
        new(BestDrivingDistance370ft, FarIn(GameMode.PVP, 370)),

        Of(BattleRoyalePlay, GameMode.BattleRoyale, static _ => true),
        Of(BattleRoyaleChannelLightPlay, GameMode.BattleRoyale, static deeds => RoomOf(deeds) == 0),
        Of(BattleRoyaleChannelSuperPlay, GameMode.BattleRoyale, static deeds => RoomOf(deeds) == 1),
        Of(BattleRoyaleChannelRoyalPlay, GameMode.BattleRoyale, static deeds => RoomOf(deeds) == 2),
        Of(BattleRoyale1st, GameMode.BattleRoyale, static deeds => deeds.IsWon),
        Of(BattleRoyaleChannelLight1st, GameMode.BattleRoyale, static deeds => deeds.IsWon && RoomOf(deeds) == 0),
        Of(BattleRoyaleChannelSuper1st, GameMode.BattleRoyale, static deeds => deeds.IsWon && RoomOf(deeds) == 1),
        Of(BattleRoyaleChannelRoyale1st, GameMode.BattleRoyale, static deeds => deeds.IsWon && RoomOf(deeds) == 2),
        new(BattleRoyaleBestDrivingDistance400ft, FarIn(GameMode.BattleRoyale, 400)),

        Of(BattleMatchSilverBoxGet, GameMode.PVP, static deeds => deeds.Box == RewardBoxType.Silver_Box),
        Of(BattleMatchGoldBoxGet, GameMode.PVP, static deeds => deeds.Box == RewardBoxType.Gold_Box),
        Of(BattleMatchRareBoxGet, GameMode.PVP, static deeds => deeds.Box == RewardBoxType.Rare_Box),
        Opened(BattleMatchStarBoxOpen, static deeds => deeds.OpenedBox == RewardBoxType.Star_Box ? 1 : 0),
        Opened(BattleRoyaleStarBoxOpen, static deeds => deeds.OpenedBox == RewardBoxType.BattleStar_Box ? 1 : 0),
        Opened(NormalCardGet, static deeds => deeds.Cards.GetValueOrDefault(GradeType.Normal)),
        Opened(MinorCardGet, static deeds => deeds.Cards.GetValueOrDefault(GradeType.Minor)),
        Opened(MajorCardGet, static deeds => deeds.Cards.GetValueOrDefault(GradeType.Major)),
        Opened(AllStarCardGet, static deeds => deeds.Cards.GetValueOrDefault(GradeType.Allstar)),

        Of(ChallengeModePlay, GameMode.Challenge, static _ => true),
        new(ChallengeGoldZoneHomerun, ExpectedCount.OfHomeruns(
            static ball => ball.GoldZone == ball.Third, static deeds => deeds.Mode == GameMode.Challenge)),

        .. Batted("Homerun", static deeds => deeds.Homeruns.Count()),
        .. Batted("PerfectHomerun", static deeds =>
            deeds.Homeruns.Count(static ball => ball.Spot is HitSpot.PERFECT or HitSpot.CRITICAL)),
        .. Batted("CriticalHomerun", static deeds => deeds.Homeruns.Count(static ball => ball.Spot == HitSpot.CRITICAL)),
        .. Batted("NoticeHomerun", static deeds => deeds.Homeruns.Count(static ball => ball.Called == ball.Third)),
        .. Batted("CyclingHomerun", static deeds => deeds.Cycles),
        .. Batted("BestCombo", static deeds => deeds.LongestRow),
        .. InDress(),
        .. WithSkill(),
    ]);

    static KeyValuePair<QuestType, ExpectedCount> Of(QuestType quest, GameMode mode, Func<MatchRecord, bool> isKept) =>
        new(quest, ExpectedCount.OfMatch(mode, isKept));

    /// <summary>Counts opened boxes or their cards.</summary>
    static KeyValuePair<QuestType, ExpectedCount> Opened(QuestType quest, Func<MatchRecord, int> count) =>
        new(quest, ExpectedCount.OfMatch(GameMode.None, count));

    /// <summary>Counts matches with a home run of at least this distance.</summary>
    static ExpectedCount FarIn(GameMode mode, int feet) =>
        ExpectedCount.OfBatting(deeds => deeds.Farthest >= feet ? 1 : 0, deeds => deeds.Mode == mode);

    static int RoomOf(MatchRecord deeds) =>
        GameFiles.Tables.BaseballStadiumTable.GetStadiumIndex(StadiumType.BattleRoyale, deeds.Park.StadiumId);

    /// <summary>Returns the quests of one kind for all game modes.</summary>
    static IEnumerable<KeyValuePair<QuestType, ExpectedCount>> Batted(string kind, Func<MatchRecord, int> count)
    {
        foreach (var (name, isThere) in modes)
        {
            if (Enum.TryParse<QuestType>(name + kind, out var quest))
                yield return new(quest, ExpectedCount.OfBatting(count, isThere));
        }
    }

    /// <summary>Returns the quests for duels with a batter, bat, cap or goggles of a certain grade.</summary>
    static IEnumerable<KeyValuePair<QuestType, ExpectedCount>> InDress() =>
        from piece in new[] { "Batter", "Bat", "Hat", "Goggles" }
        from grade in new[] { GradeType.Normal, GradeType.Minor, GradeType.Major, GradeType.Allstar }
        select Of(
            Enum.Parse<QuestType>($"Equip{piece}{grade}CardWithBattleMatchPlay", ignoreCase: true), GameMode.PVP,
            deeds => deeds.EquipmentGrades.GetValueOrDefault(piece) == grade);

    /// <summary>Returns the quests that require a skill card. They don't count in modes without skill cards.</summary>
    static IEnumerable<KeyValuePair<QuestType, ExpectedCount>> WithSkill()
    {
        foreach (var quest in Enum.GetValues<QuestType>().Where(static quest => quest.Skill > 0))
        {
            var name = quest.ToString();
            var isThere = modes.Single(mode => name.Contains(mode.Name)).Is;
            bool Has(MatchRecord deeds) =>
                isThere(deeds) && ModeRules.Of(deeds.Mode).HasSkillCards && deeds.Skills.Contains(quest.Skill);

            yield return new(quest, name.EndsWith("Homerun")
                ? ExpectedCount.OfBatting(static deeds => deeds.Homeruns.Count(), Has)
                : new(static _ => 1, Has));
        }
    }
}
