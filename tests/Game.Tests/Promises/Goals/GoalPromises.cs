using Swingvale;
using static SkillEFBatterType;
using static Swingvale.AchievementType;

/// <summary>The expected counts of all goals. Goals count in all game modes in which they are possible.</summary>
static class GoalPromises
{
    public static IReadOnlyDictionary<AchievementType, Promise> All { get; } = new Dictionary<AchievementType, Promise>
    {
        [TotalAllHomerun] = Promise.OfHomeruns(static _ => true),
        [PerfectHomerun] = Promise.OfHomeruns(static ball => ball.Spot is HitSpot.PERFECT or HitSpot.CRITICAL),
        [CriticalHomerun] = Promise.OfHomeruns(static ball => ball.Spot == HitSpot.CRITICAL),

        [TwoSeamFastballHomerun] = Off(PitchingBallType.BallType_S_TwoSeamFastball),
        [CircleChangeHomerun] = Off(PitchingBallType.BallType_S_CircleChange),
        [CurveBallHomerun] = Off(PitchingBallType.BallType_S_CurveBall),
        [SliderHomerun] = Off(PitchingBallType.BallType_S_Slider),
        [ForkBallHomerun] = Off(PitchingBallType.BallType_S_ForkBall),

        // These skills are only used by opponents.
        [InkGlueHomerun] = Promise.OfHomeruns(
            static ball => ball.Bothers.Contains(SEbatter_de_Ink) || ball.Bothers.Contains(SEbatter_de_Glue), HasRivals),
        [IceSteelBallHomerun] = Promise.OfHomeruns(
            static ball => ball.Bothers.Contains(SEbatter_de_Ice) || ball.Pitch == PitchingBallType.BallType_S_Ev_DropBall,
            HasRivals),
        [TennisTableTennisHomerun] =
            Off(PitchingBallType.BallType_S_Ev_TennisBall, PitchingBallType.BallType_S_Ev_TabletennisBall, HasRivals),
        [NinjaBallPhantomBallHomerun] =
            Off(PitchingBallType.BallType_S_Ev_NinjaBall, PitchingBallType.BallType_S_Ev_PhantomBall, HasRivals),
        [FireflyBallHomerun] =
            Off(PitchingBallType.BallType_S_Ev_FlareBall, PitchingBallType.BallType_S_Ev_FlareBall, HasRivals),

        [BigbatHomerun] = Promise.OfHomeruns(static ball => ball.Helpers.Contains(SEbatter_bf_BigBat), HasSkillCards),
        [MonsterBatHomerun] = Promise.OfHomeruns(static ball => ball.Helpers.Contains(SEbatter_bf_MonsterBat), HasSkillCards),

        [ComboCumulative] = Promise.OfBatting(static deeds => deeds.InCombos),
        [CyclingSuccess] = Promise.OfBatting(static deeds => deeds.Cycles),
        [NoticeHomerun] = Promise.OfHomeruns(static ball => ball.Called == ball.Third, CallsHomeruns),
        [DrivingDistance] = Promise.OfBatting(static deeds => deeds.Farthest),

        [ObjectDestroy] = Promise.OfBatting(static deeds => deeds.Toys),
        [SymbolDestroyBellTowerPark] = Landmark("Windmill"),
        [SymbolDestroyPineValleyPark] = Landmark("Harbor"), // the lighthouse
        [SymbolDestroyLanternPlaza] = Landmark("Maple"), // the clock tower
        [SymbolDestroyLighthouseStadium] = Landmark("Snowcap"), // the cable car
        [SymbolDestroyCanyonIsland] = Landmark("Lantern"), // the Ferris wheel

        [MatchCountWinning] = Promise.OfMatch(GameMode.PVP, static deeds => deeds.WonInARow),
        [RematchSuccess] = Promise.OfMatch(GameMode.PVP, static deeds => deeds.IsRematch),
        [MatchStar] = new(static deeds => deeds.Stars, static deeds => deeds.Mode is GameMode.PVP or GameMode.BattleRoyale),
    };

    static Promise Off(PitchingBallType pitch) => Promise.OfHomeruns(ball => ball.Pitch == pitch);

    static Promise Off(PitchingBallType pitch, PitchingBallType other, Func<Deeds, bool> where) =>
        Promise.OfHomeruns(ball => ball.Pitch == pitch || ball.Pitch == other, where);

    static Promise Landmark(string park) =>
        Promise.OfBatting(static deeds => deeds.Landmarks, deeds => deeds.Park.StadiumResource == park);

    static bool HasRivals(Deeds deeds) => ModeRules.Of(deeds.Mode).HasOpponent;

    static bool HasSkillCards(Deeds deeds) => ModeRules.Of(deeds.Mode).HasSkillCards;

    static bool CallsHomeruns(Deeds deeds) => ModeRules.Of(deeds.Mode).FillsBoost;
}
