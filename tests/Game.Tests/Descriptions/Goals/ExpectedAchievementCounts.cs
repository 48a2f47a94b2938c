/*
 * Maps achievement types to an ExpectedCount, which pairs a counting function with a filter for
 * the matches where the achievement is possible. Building the table counts nothing: the functions
 * run when GetCount receives a match, and a match that the filter rejects gives 0. Off and
 * Landmark build the recurring entries, while the bool methods at the end serve as filters that
 * ask GameModeRules about the match's mode.
 */
using Swingvale;
using static SkillEFBatterType;
using static Swingvale.AchievementType;

/// <summary>Defines what each achievement has to count. Most achievements count in several game modes.</summary>
static class ExpectedAchievementCounts
{
    /// <summary>
    /// One home run can count for several entries. A CRITICAL hit off a curve ball adds 1 each to
    /// TotalAllHomerun, PerfectHomerun, CriticalHomerun and CurveBallHomerun, because
    /// PerfectHomerun accepts both spots. DrivingDistance returns a best value in feet, not a
    /// number of events.
    /// </summary>
    public static IReadOnlyDictionary<AchievementType, ExpectedCount> All { get; } =
        new Dictionary<AchievementType, ExpectedCount>
        {
            [TotalAllHomerun] = ExpectedCount.OfHomeruns(static _ => true),
            [PerfectHomerun] = ExpectedCount.OfHomeruns(static ball => ball.Spot is HitSpot.PERFECT or HitSpot.CRITICAL),
            [CriticalHomerun] = ExpectedCount.OfHomeruns(static ball => ball.Spot == HitSpot.CRITICAL),

            [TwoSeamFastballHomerun] = Off(PitchingBallType.BallType_S_TwoSeamFastball),
            [CircleChangeHomerun] = Off(PitchingBallType.BallType_S_CircleChange),
            [CurveBallHomerun] = Off(PitchingBallType.BallType_S_CurveBall),
            [SliderHomerun] = Off(PitchingBallType.BallType_S_Slider),
            [ForkBallHomerun] = Off(PitchingBallType.BallType_S_ForkBall),

            [InkGlueHomerun] = ExpectedCount.OfHomeruns(
                static ball => ball.HinderingSkills.Contains(SEbatter_de_Ink) || ball.HinderingSkills.Contains(SEbatter_de_Glue),
                HasRivals),
            [IceSteelBallHomerun] = ExpectedCount.OfHomeruns(
                static ball => ball.HinderingSkills.Contains(SEbatter_de_Ice)
                    || ball.Pitch == PitchingBallType.BallType_S_Ev_DropBall,
                HasRivals),
            [TennisTableTennisHomerun] =
                Off(PitchingBallType.BallType_S_Ev_TennisBall, PitchingBallType.BallType_S_Ev_TabletennisBall, HasRivals),
            [NinjaBallPhantomBallHomerun] =
                Off(PitchingBallType.BallType_S_Ev_NinjaBall, PitchingBallType.BallType_S_Ev_PhantomBall, HasRivals),
            [FireflyBallHomerun] =
                Off(PitchingBallType.BallType_S_Ev_FlareBall, PitchingBallType.BallType_S_Ev_FlareBall, HasRivals),

            [BigbatHomerun] = ExpectedCount.OfHomeruns(
                static ball => ball.HelpingSkills.Contains(SEbatter_bf_BigBat), HasSkillCards),
            [MonsterBatHomerun] = ExpectedCount.OfHomeruns(
                static ball => ball.HelpingSkills.Contains(SEbatter_bf_MonsterBat), HasSkillCards),

            [ComboCumulative] = ExpectedCount.OfBatting(static match => match.ComboHomeruns),
            [CyclingSuccess] = ExpectedCount.OfBatting(static match => match.Cycles),
            [NoticeHomerun] = ExpectedCount.OfHomeruns(static ball => ball.Called == ball.FieldThird, CallsHomeruns),
            [DrivingDistance] = ExpectedCount.OfBatting(static match => match.LongestHomerunFeet),

            [ObjectDestroy] = ExpectedCount.OfBatting(static match => match.HitObjects),
            [SymbolDestroyBellTowerPark] = Landmark("Windmill"),
            [SymbolDestroyPineValleyPark] = Landmark("Harbor"),
            [SymbolDestroyLanternPlaza] = Landmark("Maple"),
            [SymbolDestroyLighthouseStadium] = Landmark("Snowcap"),
            [SymbolDestroyCanyonIsland] = Landmark("Lantern"),

            [MatchCountWinning] = ExpectedCount.OfMatch(GameMode.PVP, static match => match.WonInARow),
            [RematchSuccess] = ExpectedCount.OfMatch(GameMode.PVP, static match => match.IsRematch),
            [MatchStar] = new(static match => match.Stars, static match => match.Mode is GameMode.PVP or GameMode.BattleRoyale),
        };

    /// <summary>
    /// Without a filter of its own, the entry is possible in every mode except GameMode.None, which
    /// OfBatting excludes.
    /// </summary>
    static ExpectedCount Off(PitchingBallType pitch) => ExpectedCount.OfHomeruns(ball => ball.Pitch == pitch);

    /// <summary>
    /// A home run counts once if its pitch is either of the two, and only in matches that pass the
    /// filter.
    /// </summary>
    static ExpectedCount Off(PitchingBallType pitch, PitchingBallType other, Func<MatchRecord, bool> where) =>
        ExpectedCount.OfHomeruns(ball => ball.Pitch == pitch || ball.Pitch == other, where);

    /// <summary>
    /// The name must equal StadiumResource exactly. A name that no park has raises no error, but
    /// makes the count 0 in every match.
    /// </summary>
    static ExpectedCount Landmark(string park) =>
        ExpectedCount.OfBatting(static match => match.Landmarks, match => match.Park.StadiumResource == park);

    /// <summary>
    /// Decided by the rules of the mode, not by what an opponent did in the match.
    /// </summary>
    static bool HasRivals(MatchRecord match) => GameModeRules.Of(match.Mode).HasOpponent;

    static bool HasSkillCards(MatchRecord match) => GameModeRules.Of(match.Mode).HasSkillCards;

    /// <summary>
    /// In a mode where the booster can't be filled, NoticeHomerun stays 0 even if Called equals
    /// FieldThird.
    /// </summary>
    static bool CallsHomeruns(MatchRecord match) => GameModeRules.Of(match.Mode).CanFillBooster;
}
