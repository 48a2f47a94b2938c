using System.Numerics;

/// <summary>The launch of batted balls, both the local player's and the opponents'.</summary>
public partial class InGameController
{
    const float MinOpponentSpeed = 10;

    static readonly Vector3 opponentStart = new(0, 0.65f, 0.5f);

    void MakeMyHittingBall()
    {
        BallState = BallState.HittingBall;
        var hit = HitLaunchCalculator.Launch(
            Swing, GetSwingContext(), Mine.PitchingBall.Owner.Position, Tuning, Match.Random, App.Random);
        var ball = HittingBallMgr.SetBall(hit);
        // In missions that require critical hits, explain how to aim better. After a foul, only the timing is explained.
        if (HitRatingDisplay.IsCriticalRequired && Swing.Spot != HitSpot.CRITICAL && !ball.Data.IsFoul)
            Swing.AimError = AimErrorCalculator.GetAimError(Swing.Offset);
        HitLaunchCalculator.UpdateRating(Swing, ball.Data);
        BattedBall = ball.Data;

        Mine.PitchingBall.InitBall(false);
        HitCursor.SetActiveHitCur(false);
        Booster.AddGauge(Swing.Spot);
        var effect = HitFeedback.ShowHit(ball, hit.StPos);
        if (Match.Rules.IsOnline)
        {
            hit.HitSpot = Swing.Spot;
            Match.TcpClient?.SendHittingBallDataQ(hit, (int)effect);
        }
        SetUpScoring(ball);
        CelebratePrediction(ball);
        FollowBall(ball, hit.BLiner);
    }

    /// <summary>Launches a ball that another player has hit.</summary>
    /// <returns>Returns the flight, or null if the ball isn't shown, for example because it is too slow.</returns>
    public BallData? MakeHittingBall(HittingBallParameter hit)
    {
        if (hit.V < MinOpponentSpeed || Opponents[hit.Index] is not { } side)
            return null;
        hit.Type = side.PitchingBall.Pitch.Material;
        if (hit.StPos == default)
            hit.StPos = opponentStart;
        var ball = HittingBallMgr.SetBall(hit);
        side.PitchingBall.InitBall(false);
        Stage.ShowEffect(BallparkEffect.HitGood, hit.StPos, side.Hitter.Owner.Layer);
        if (Match.Rules.Players == 2) // with three opponents, the sound of their hits would play almost constantly
            Stage.PlaySound(BallparkSound.FarHit);
        UiInGame.StartBallCursor(ball);
        ball.BoundCallback = UiInGame.EndBallCursor;
        return ball.Data;
    }

    /// <summary>Plays fireworks if the ball is a home run to the part of the field that was announced for this turn.</summary>
    void CelebratePrediction(HittingBall ball)
    {
        if (ball.Data is { IsHomeRun: true, PredictedHomerunArea: var area } && Mine.Hitter.PredictedHomerun == area)
            ball.FenceOverCallback += () => Stage.PlayFirecracker(area);
    }

    /// <summary>
    /// Sets up the scoring of a ball. Its points are counted after the first bounce. Fouls, and all balls in the challenge's
    /// timed phase, don't wait for the bounce.
    /// </summary>
    void SetUpScoring(HittingBall ball)
    {
        ball.CollisionObjectCallback = ColliderList.Add;
        if (OnScuffleMode)
        {
            Challenge.TrackGoldZone(ball);
            HitFeedback.RunAfterRating(() => BallScore.SetScuffleBallScore(ball));
        }
        else if (ball.Data.IsFoul)
        {
            ball.BoundCallback = UiInGame.EndBallCursor;
            // Move the mark further from the centre of the timing gauge, to make clear that the timing of the foul was wrong.
            Swing.TimingGauge += Swing.TimingGauge >= 1 ? 10 : -10;
            HitFeedback.RunAfterRating(BallScore.SetBallScoreFoul);
        }
        else
        {
            ball.BoundCallback = BallScore.SetBallScore;
        }
        UiInGame.StartBallCursor(ball);
    }

    void FollowBall(HittingBall ball, bool isLiner)
    {
        if (OnScuffleMode)
            return;
        if (Match.Rules.ScoringMode == ScoringMethod.Objects)
            Stage.CameraSet(CameraAngletype.HittingBall_13, ball);
        else
            Stage.CameraSet(CameraAngletype.HittingBall, ball, isLiner);
        UiInGame.TimingGaugeShow(Swing);
    }
}
