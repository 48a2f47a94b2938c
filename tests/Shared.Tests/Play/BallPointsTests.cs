public class BallPointsTests
{
    static readonly GameModifierTable tuning = TestTables.Tuning;
    static readonly int homerun = tuning.GetInt(GMType.PointHomerun);
    static readonly int great = tuning.GetInt(GMType.PointBattingDecisionGreat);

    readonly BallData ball = new()
    {
        BallCheckResult = BallData.FenceResult.HomeRun,
        BoundFrame = 80,
        Distance = 121.9f,
        PredictedHomerunArea = PredictedHomerunArea.Left,
    };

    [Fact]
    public void HitThatIsNoHomeRun_ScoresOnlyForItsDistance()
    {
        ball.BallCheckResult = BallData.FenceResult.FenceHit;
        var points = Score(0, HittableObjectType.Scoreboard);
        Assert.Equal((BallResultType.Hit, 121), (points.ResultType, points.GetTotal()));
        Assert.Equal(181, points.GetTotal(factor: 1.5f));
    }

    [Fact]
    public void ConsecutiveHomeRuns_ScoreMorePoints()
    {
        Assert.Equal(121 + great + homerun, Score(1).GetTotal());
        Assert.Equal(121 + great + (3 * homerun), Score(3).GetTotal());
        var objects = Score(1, HittableObjectType.Pole, HittableObjectType.ScoreObj800).Objects;
        Assert.Equal(tuning.GetInt(GMType.PointPoleHit) + 800, objects);
    }

    [Theory]
    [InlineData(PredictedHomerunArea.Left, false, BallResultType.PredictedHR)]
    [InlineData(PredictedHomerunArea.Left, true, BallResultType.PredictedCyclingHR)]
    [InlineData(PredictedHomerunArea.Right, true, BallResultType.CyclingHR)]
    [InlineData(PredictedHomerunArea.Right, false, BallResultType.Homerun)]
    public void HomeRunInPredictedDirection_ScoresBonusPoints(
        PredictedHomerunArea predicted, bool cycling, BallResultType result)
    {
        ball.CyclingHR = cycling;
        var points = BallPoints.OfMatch(ball, HitSpot.GREAT, 1, [], predicted, new(), tuning);
        Assert.Equal(result, points.ResultType);
        Assert.Equal(cycling, points.CyclingHR > 0);
        Assert.Equal(predicted == PredictedHomerunArea.Left, points.PredictedHR > 0);
    }

    /// <summary>Tests a critical hit that is the second home run in a row, and a hit that stays in the ballpark.</summary>
    [Theory]
    [InlineData(SkillEFBatterType.SEbatter_bf_HitPointUP, 0, 30)]
    [InlineData(SkillEFBatterType.SEbatter_bf_ComboPointUP, 30, 0)]
    [InlineData(SkillEFBatterType.SEbatter_bf_CriticalPointUP, 30, 0)]
    [InlineData(SkillEFBatterType.SEbatter_bf_CyclingPointUP, 30, 0)]
    [InlineData(SkillEFBatterType.SEbatter_bf_PredictedHRPointUP, 30, 0)]
    [InlineData(SkillEFBatterType.SEbatter_bf_LCRHRPointUP, 30, 0)]
    [InlineData(SkillEFBatterType.SEbatter_bf_LCRCyclingHRPointUP, 30, 0)]
    public void SkillBonuses_AreAddedToThePointsForAHit(SkillEFBatterType skill, int toHomerun, int toHit)
    {
        ball.CyclingHR = true;
        var bonus = new SkillScoreBonus();
        Assert.True(bonus.Add(new(skill, 30, (int)ball.PredictedHomerunArea)));
        Assert.Equal(toHomerun, Points(bonus) - Points(new()));
        ball.BallCheckResult = BallData.FenceResult.FenceHit;
        Assert.Equal(toHit, Points(bonus) - Points(new()));

        int Points(SkillScoreBonus bonus) =>
            BallPoints.OfMatch(ball, HitSpot.CRITICAL, 2, [], ball.PredictedHomerunArea, bonus, tuning).GetTotal();
    }

    [Fact]
    public void ChallengePoints_DependOnDistanceStreakAndHitQuality()
    {
        var points = BallPoints.OfScuffle(ball, HitSpot.GREAT, 2, new(), tuning);
        Assert.Equal(121 * tuning.GetInt(GMType.ChallengeScuffleTime_Point), points.Distance);
        Assert.Equal(2 * tuning.GetInt(GMType.Challenge_Homerun), points.Homerun);
        Assert.Equal(tuning.GetInt(GMType.Challenge_Great), points.Spot);
    }

    BallPoints Score(int homeruns, params HittableObjectType[] objects) =>
        BallPoints.OfMatch(ball, HitSpot.GREAT, homeruns, objects, null, new(), tuning);
}
