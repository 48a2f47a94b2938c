/*
 * Holds the expected side of the achievement checks: AchievementAndQuestChecker looks up each
 * achievement's type here and compares GetCount with the account's count. An entry joins a
 * counting function with a filter, and the checker also uses the filter alone to find modes where
 * an achievement is possible but never counted. A filter that is too wide therefore causes such
 * reports, and one that is too narrow turns real counts into mismatches. Achievements whose type
 * has no key are skipped by the checker, so the coverage test demands an entry for each type.
 */
using Swingvale;
using static SkillEFBatterType;
using static Swingvale.AchievementType;

/// <summary>Defines what each achievement has to count. Most achievements count in several game modes.</summary>
static class ExpectedAchievementProgress
{
    /// <summary>
    /// Indexer assignments let a repeated key replace the earlier entry without an error. The
    /// lambda's return type picks the OfMatch overload: WonInARow is used as a number, while
    /// IsRematch becomes 1 or 0. MatchStar calls the constructor directly because it spans two
    /// modes and OfMatch takes only one.
    /// </summary>
    public static IReadOnlyDictionary<AchievementType, ExpectedProgress> All { get; } =
        new Dictionary<AchievementType, ExpectedProgress>
        {
            [TotalAllHomerun] = ExpectedProgress.OfHomeruns(static _ => true),
            [PerfectHomerun] = ExpectedProgress.OfHomeruns(static ball => ball.Spot is HitSpot.PERFECT or HitSpot.CRITICAL),
            [CriticalHomerun] = ExpectedProgress.OfHomeruns(static ball => ball.Spot == HitSpot.CRITICAL),

            [TwoSeamFastballHomerun] = Off(PitchingBallType.BallType_S_TwoSeamFastball),
            [CircleChangeHomerun] = Off(PitchingBallType.BallType_S_CircleChange),
            [CurveBallHomerun] = Off(PitchingBallType.BallType_S_CurveBall),
            [SliderHomerun] = Off(PitchingBallType.BallType_S_Slider),
            [ForkBallHomerun] = Off(PitchingBallType.BallType_S_ForkBall),

            [InkGlueHomerun] = ExpectedProgress.OfHomeruns(
                static ball => ball.HinderingSkills.Contains(SEbatter_de_Ink) || ball.HinderingSkills.Contains(SEbatter_de_Glue),
                HasRivals),
            [IceSteelBallHomerun] = ExpectedProgress.OfHomeruns(
                static ball => ball.HinderingSkills.Contains(SEbatter_de_Ice)
                    || ball.Pitch == PitchingBallType.BallType_S_Ev_DropBall,
                HasRivals),
            [TennisTableTennisHomerun] =
                Off(PitchingBallType.BallType_S_Ev_TennisBall, PitchingBallType.BallType_S_Ev_TabletennisBall, HasRivals),
            [NinjaBallPhantomBallHomerun] =
                Off(PitchingBallType.BallType_S_Ev_NinjaBall, PitchingBallType.BallType_S_Ev_PhantomBall, HasRivals),
            [FireflyBallHomerun] =
                Off(PitchingBallType.BallType_S_Ev_FlareBall, PitchingBallType.BallType_S_Ev_FlareBall, HasRivals),

            [BigbatHomerun] = ExpectedProgress.OfHomeruns(
                static ball => ball.HelpingSkills.Contains(SEbatter_bf_BigBat), HasSkillCards),
            [MonsterBatHomerun] = ExpectedProgress.OfHomeruns(
                static ball => ball.HelpingSkills.Contains(SEbatter_bf_MonsterBat), HasSkillCards),

            [ComboCumulative] = ExpectedProgress.OfBatting(static match => match.ComboHomeruns),
            [CyclingSuccess] = ExpectedProgress.OfBatting(static match => match.Cycles),
            [NoticeHomerun] = ExpectedProgress.OfHomeruns(static ball => ball.Called == ball.FieldThird, CallsHomeruns),
            [DrivingDistance] = ExpectedProgress.OfBatting(static match => match.LongestHomerunFeet),

            [ObjectDestroy] = ExpectedProgress.OfBatting(static match => match.HitObjects),
            [SymbolDestroyBellTowerPark] = Landmark("Windmill"),
            [SymbolDestroyPineValleyPark] = Landmark("Harbor"),
            [SymbolDestroyLanternPlaza] = Landmark("Maple"),
            [SymbolDestroyLighthouseStadium] = Landmark("Snowcap"),
            [SymbolDestroyCanyonIsland] = Landmark("Lantern"),

            [MatchCountWinning] = ExpectedProgress.OfMatch(GameMode.PVP, static match => match.WonInARow),
            [RematchSuccess] = ExpectedProgress.OfMatch(GameMode.PVP, static match => match.IsRematch),
            [MatchStar] = new(static match => match.Stars, static match => match.Mode is GameMode.PVP or GameMode.BattleRoyale),
        };

    /// <summary>
    /// The lambda captures the pitch, so each entry keeps its own; matches in GameMode.None are
    /// still excluded by OfBatting.
    /// </summary>
    static ExpectedProgress Off(PitchingBallType pitch) => ExpectedProgress.OfHomeruns(ball => ball.Pitch == pitch);

    /// <summary>
    /// The filter is required here, and OfBatting combines it with its own exclusion of
    /// GameMode.None.
    /// </summary>
    static ExpectedProgress Off(PitchingBallType pitch, PitchingBallType other, Func<MatchStatistics, bool> where) =>
        ExpectedProgress.OfHomeruns(ball => ball.Pitch == pitch || ball.Pitch == other, where);

    /// <summary>
    /// Counts the landmarks hit in one park: with 2 in a match there the result is 2, and a match
    /// in another park gives 0.
    /// </summary>
    static ExpectedProgress Landmark(string park) =>
        ExpectedProgress.OfBatting(static match => match.Landmarks, match => match.Park.StadiumResource == park);

    static bool HasRivals(MatchStatistics match) => GameModeRules.Of(match.Mode).HasOpponent;

    /// <summary>
    /// Keeps the bat skill achievements from being expected, or reported as never counted, in modes
    /// without skill cards.
    /// </summary>
    static bool HasSkillCards(MatchStatistics match) => GameModeRules.Of(match.Mode).HasSkillCards;

    static bool CallsHomeruns(MatchStatistics match) => GameModeRules.Of(match.Mode).CanFillBooster;
}
