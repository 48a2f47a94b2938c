/*
 * Maps a type of pitch to the achievement that home runs off it count towards. The result depends
 * on the pitch alone.
 */
namespace Swingvale;

public static class PitchingBallTypeExtensions
{
    /// <summary>
    /// Pitches can share an achievement: BallType_S_Ev_NinjaBall and BallType_S_Ev_PhantomBall both
    /// give NinjaBallPhantomBallHomerun. A pitch without its own arm gives null instead of an
    /// exception, so callers need to handle null, and a new type of pitch counts for nothing until
    /// it is added here.
    /// </summary>
    extension(PitchingBallType pitch)
    {
        /// <summary>The achievement that counts home runs off this type of pitch, or null.</summary>
        public AchievementType? Achievement => pitch switch
        {
            PitchingBallType.BallType_S_TwoSeamFastball => AchievementType.TwoSeamFastballHomerun,
            PitchingBallType.BallType_S_CircleChange => AchievementType.CircleChangeHomerun,
            PitchingBallType.BallType_S_CurveBall => AchievementType.CurveBallHomerun,
            PitchingBallType.BallType_S_Slider => AchievementType.SliderHomerun,
            PitchingBallType.BallType_S_ForkBall => AchievementType.ForkBallHomerun,
            PitchingBallType.BallType_S_Ev_TennisBall or PitchingBallType.BallType_S_Ev_TabletennisBall =>
                AchievementType.TennisTableTennisHomerun,
            PitchingBallType.BallType_S_Ev_NinjaBall or PitchingBallType.BallType_S_Ev_PhantomBall =>
                AchievementType.NinjaBallPhantomBallHomerun,
            PitchingBallType.BallType_S_Ev_DropBall => AchievementType.IceSteelBallHomerun,
            PitchingBallType.BallType_S_Ev_FlareBall => AchievementType.FireflyBallHomerun,
            _ => null,
        };
    }
}
