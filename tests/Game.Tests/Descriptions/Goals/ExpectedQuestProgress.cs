/*
 * Maps quest types to the progress expected from a match, for AchievementAndQuestChecker to
 * compare with the account. Quests with their own conditions are listed one by one, while families
 * of similar quests are generated by matching text against the names in QuestType, so renaming an
 * enum member can change or break the table. The generators differ on a missing name:
 * BattingQuests skips it, but EquipmentQuests throws. Quests for opened boxes and cards count in
 * GameMode.None, the lobby, and the others need a played match.
 */
using Swingvale;
using static Swingvale.QuestType;

/// <summary>Defines what each quest has to count. Most quests only count in one game mode.</summary>
static class ExpectedQuestProgress
{
    /// <summary>
    /// Must stay above All: static initializers run in textual order, and building All enumerates
    /// this array at once, so it would still be null if declared later. Each name is the part of a
    /// quest's name that tells its mode, and AllMode accepts every mode except None.
    /// </summary>
    static readonly (string Name, Func<MatchStatistics, bool> Is)[] modes =
    [
        ("BattleMatch", static match => match.Mode == GameMode.PVP),
        ("BattleRoyale", static match => match.Mode == GameMode.BattleRoyale),
        ("Challenge", static match => match.Mode == GameMode.Challenge),
        ("AllMode", static match => match.Mode != GameMode.None),
    ];

    /// <summary>
    /// This constructor throws on a duplicate key, so a quest that is both listed and generated
    /// makes the type fail to initialize. Trophies are floored at 0: a match that costs 8 trophies
    /// counts 0, not -8.
    /// </summary>
    public static IReadOnlyDictionary<QuestType, ExpectedProgress> All { get; } = new Dictionary<QuestType, ExpectedProgress>(
    [
        Of(BattleMatchPlay, GameMode.PVP, static _ => true),
        Of(BattleMatchWin, GameMode.PVP, static match => match.IsWon),
        Of(BattleMatchRematchSuccess, GameMode.PVP, static match => match.IsRematch),
        Of(BattleRematchWin, GameMode.PVP, static match => match is { IsRematch: true, IsWon: true }),
        new(BattleMatchCountWinning, ExpectedProgress.OfMatch(GameMode.PVP, static match => match.WonInARow)),
        new(BattleMatchTrophyGet, ExpectedProgress.OfMatch(GameMode.PVP, static match => Math.Max(0, match.Trophies))),
        new(BestDrivingDistance370ft, LongHit(GameMode.PVP, 370)),

        Of(BattleRoyalePlay, GameMode.BattleRoyale, static _ => true),
        Of(BattleRoyaleChannelLightPlay, GameMode.BattleRoyale, static match => RoomOf(match) == 0),
        Of(BattleRoyaleChannelSuperPlay, GameMode.BattleRoyale, static match => RoomOf(match) == 1),
        Of(BattleRoyaleChannelRoyalPlay, GameMode.BattleRoyale, static match => RoomOf(match) == 2),
        Of(BattleRoyale1st, GameMode.BattleRoyale, static match => match.IsWon),
        Of(BattleRoyaleChannelLight1st, GameMode.BattleRoyale, static match => match.IsWon && RoomOf(match) == 0),
        Of(BattleRoyaleChannelSuper1st, GameMode.BattleRoyale, static match => match.IsWon && RoomOf(match) == 1),
        Of(BattleRoyaleChannelRoyale1st, GameMode.BattleRoyale, static match => match.IsWon && RoomOf(match) == 2),
        new(BattleRoyaleBestDrivingDistance400ft, LongHit(GameMode.BattleRoyale, 400)),

        Of(BattleMatchSilverBoxGet, GameMode.PVP, static match => match.Box == RewardBoxType.Silver_Box),
        Of(BattleMatchGoldBoxGet, GameMode.PVP, static match => match.Box == RewardBoxType.Gold_Box),
        Of(BattleMatchRareBoxGet, GameMode.PVP, static match => match.Box == RewardBoxType.Rare_Box),
        Opened(BattleMatchStarBoxOpen, static match => match.OpenedBox == RewardBoxType.Star_Box ? 1 : 0),
        Opened(BattleRoyaleStarBoxOpen, static match => match.OpenedBox == RewardBoxType.BattleStar_Box ? 1 : 0),
        Opened(NormalCardGet, static match => match.Cards.GetValueOrDefault(GradeType.Normal)),
        Opened(MinorCardGet, static match => match.Cards.GetValueOrDefault(GradeType.Minor)),
        Opened(MajorCardGet, static match => match.Cards.GetValueOrDefault(GradeType.Major)),
        Opened(AllStarCardGet, static match => match.Cards.GetValueOrDefault(GradeType.Allstar)),

        Of(ChallengeModePlay, GameMode.Challenge, static _ => true),
        new(ChallengeGoldZoneHomerun, ExpectedProgress.OfHomeruns(
            static ball => ball.GoldZone == ball.FieldThird, static match => match.Mode == GameMode.Challenge)),

        .. BattingQuests("Homerun", static match => match.Homeruns.Count()),
        .. BattingQuests("PerfectHomerun", static match =>
            match.Homeruns.Count(static ball => ball.Spot is HitSpot.PERFECT or HitSpot.CRITICAL)),
        .. BattingQuests("CriticalHomerun", static match => match.Homeruns.Count(static ball => ball.Spot == HitSpot.CRITICAL)),
        .. BattingQuests("NoticeHomerun", static match => match.Homeruns.Count(static ball => ball.Called == ball.FieldThird)),
        .. BattingQuests("CyclingHomerun", static match => match.Cycles),
        .. BattingQuests("BestCombo", static match => match.LongestCombo),
        .. EquipmentQuests(),
        .. SkillQuests(),
    ]);

    /// <summary>
    /// Counts a match at most once: 1 if it is in the mode and meets the condition, otherwise 0.
    /// </summary>
    static KeyValuePair<QuestType, ExpectedProgress> Of(QuestType quest, GameMode mode, Func<MatchStatistics, bool> isCounted) =>
        new(quest, ExpectedProgress.OfMatch(mode, isCounted));

    /// <summary>Returns a quest that counts opened boxes, or the cards in them.</summary>
    static KeyValuePair<QuestType, ExpectedProgress> Opened(QuestType quest, Func<MatchStatistics, int> count) =>
        new(quest, ExpectedProgress.OfMatch(GameMode.None, count));

    /// <summary>Counts the matches in which the player hits a home run of at least the given number of feet.</summary>
    static ExpectedProgress LongHit(GameMode mode, int feet) =>
        ExpectedProgress.OfBatting(match => match.LongestHomerunFeet >= feet ? 1 : 0, match => match.Mode == mode);

    /// <summary>
    /// Returns the position of the match's park among the BattleRoyale stadiums; the table uses 0
    /// for the Light channel, 1 for Super and 2 for Royal.
    /// </summary>
    static int RoomOf(MatchStatistics match) =>
        GameFiles.Tables.BaseballStadiumTable.GetStadiumIndex(StadiumType.BattleRoyale, match.Park.StadiumId);

    /// <summary>Returns the quests of one kind, with one quest for each game mode that has such a quest.</summary>
    static IEnumerable<KeyValuePair<QuestType, ExpectedProgress>> BattingQuests(string kind, Func<MatchStatistics, int> count)
    {
        // For the kind "Homerun", the names tried are BattleMatchHomerun, BattleRoyaleHomerun,
        // ChallengeHomerun and AllModeHomerun.
        foreach (var (name, isInMode) in modes)
        {
            // A combination that isn't in the enum is skipped silently. A misspelt kind thus
            // yields no quests, which shows up only when the coverage test finds types without an
            // entry.
            if (Enum.TryParse<QuestType>(name + kind, out var quest))
                yield return new(quest, ExpectedProgress.OfBatting(count, isInMode));
        }
    }

    /// <summary>Returns the quests for duels that are played with a batter, bat, cap or goggles of a certain grade.</summary>
    static IEnumerable<KeyValuePair<QuestType, ExpectedProgress>> EquipmentQuests() =>
        from piece in new[] { "Batter", "Bat", "Hat", "Goggles" }
        from grade in new[] { GradeType.Normal, GradeType.Minor, GradeType.Major, GradeType.Allstar }
        select Of(
            Enum.Parse<QuestType>($"Equip{piece}{grade}CardWithBattleMatchPlay", ignoreCase: true), GameMode.PVP,
            match => match.EquipmentGrades.GetValueOrDefault(piece) == grade);

    /// <summary>Returns the quests that require a skill card. They don't count in game modes without skill cards.</summary>
    static IEnumerable<KeyValuePair<QuestType, ExpectedProgress>> SkillQuests()
    {
        // Takes the quests from the enum itself, so a new one with a skill needs no entry here if
        // its name follows the pattern.
        foreach (var quest in Enum.GetValues<QuestType>().Where(static quest => quest.Skill > 0))
        {
            var name = quest.ToString();
            // Single throws unless exactly one mode name occurs in the quest's name, which would
            // stop the whole table from being built.
            var isInMode = modes.Single(mode => name.Contains(mode.Name)).Is;
            // The mode is tested first, and since each mode filter rejects GameMode.None, the
            // rules are never looked up for the lobby.
            bool Has(MatchStatistics match) =>
                isInMode(match) && GameModeRules.Of(match.Mode).HasSkillCards && match.Skills.Contains(quest.Skill);

            // The end of the name decides the unit. In a match with the skill and 3 home runs, a
            // quest ending in "Homerun" counts 3, and any other counts 1 for the match.
            yield return new(quest, name.EndsWith("Homerun")
                ? ExpectedProgress.OfBatting(static match => match.Homeruns.Count(), Has)
                : new(static _ => 1, Has));
        }
    }
}
