using System.Numerics;

/// <summary>The launch of batted balls, both the local player's and the opponents'.</summary>
public partial class InGameController
{
    const int CutSceneCountAtLowQuality = 3;
    const int CutSceneCount = 5;
    const float MinOpponentSpeed = 10;

    /// <summary>Time from the judgement of a swing until the bat visibly reaches the ball, in seconds.</summary>
    const float BatArrival = 0.035f;

    static readonly Vector3 opponentStart = new(0, 0.65f, 0.5f);

    void MakeMyHittingBall()
    {
        BallState = BallState.HittingBall;
        var ballPosition = Mine.PitchingBall.Owner.Position;
        var hit = Launcher.Launch(Swing, GetAtBat(), ballPosition, Tuning, Match.Random, App.Random);
        var ball = HittingBallMgr.SetBall(hit);
        // For a foul, only the timing is shown, because it has to improve first.
        if (IsCriticalRequired && Swing.Spot != HitSpot.CRITICAL && !ball.Data.IsFoul)
            Swing.AimError = AimErrors.Of(Swing.Offset);
        Launcher.UpdateRating(Swing, ball.Data);
        Batted = ball.Data;

        var cutScene = ChooseCutScene(ball.Data);
        var rating = RatingOf(ball.Data);
        var effect = cutScene is null ? EffectOf(rating) : StageEffect.None;
        if (Match.Rules.IsOnline)
        {
            hit.HitSpot = Swing.Spot;
            Match.TcpClient?.SendHittingBallDataQ(hit, (int)effect);
        }
        Mine.PitchingBall.InitBall(false);
        HitCursor.SetActiveHitCur(false);
        Booster.AddGauge(Swing.Spot);
        if (cutScene is { } type)
        {
            HoldHitJudge();
            ball.IsHeld = true;
            Stage.PlayCutScene(type, Mine.Hitter, () =>
            {
                ball.IsHeld = false;
                ReleaseHitJudge();
            });
        }
        else
        {
            After(BatArrival, () => ShowHit(rating, hit.StPos));
            ShowHitJudge(Swing.Spot);
            PlayHitStop(ball, rating);
        }
        SetUpScoring(ball);
        CelebratePrediction(ball);
        FollowBall(ball, hit.BLiner);
    }

    /// <summary>Launches a ball that another player has hit.</summary>
    /// <returns>The flight, or null if the ball is too slow to be shown.</returns>
    public BallData? MakeHittingBall(HittingBallParameter? hit)
    {
        if (hit is null || hit.V < MinOpponentSpeed || Others[hit.Index] is not { } side)
            return null;
        hit.BMy = false;
        hit.Type = side.PitchingBall.Pitch.Material;
        if (hit.StPos == default)
            hit.StPos = opponentStart;
        var ball = HittingBallMgr.SetBall(hit);
        side.PitchingBall.InitBall(false);
        Stage.ShowEffect(StageEffect.HitGood, hit.StPos, side.Hitter.Owner.Layer);
        if (Match.Rules.Players == 2) // with three opponents, the sound would play all the time
            Stage.PlaySound(ParkSound.FarHit);
        UiInGame.StartBallCursor(ball);
        ball.BoundCallback = UiInGame.EndBallCursor;
        return ball.Data;
    }

    /// <summary>Plays the fireworks for a predicted home run, but only when the ball has crossed the fence.</summary>
    void CelebratePrediction(HittingBall ball)
    {
        if (ball.Data is { IsHomeRun: true, PredictedHomerunArea: var area } && Mine.Hitter.PredictedHomerun == area)
            ball.FenceOverCallback += () => Stage.PlayFirecracker(area);
    }

    /// <summary>
    /// Chooses the cutscene for a critical home run. Returns null in modes without cutscenes,
    /// in the challenge's timed phase, and shortly before the end of an online match.
    /// </summary>
    CutSceneType? ChooseCutScene(BallData ball)
    {
        if (Swing.Spot != HitSpot.CRITICAL || !ball.IsHomeRun
            || !Match.Rules.HasCutScenes || OnScuffleMode || !HasTimeForCutScene)
        {
            return null;
        }

        var area = ball.PredictedHomerunArea;
        return Match.Random.RandomRange(
            0, SaveData.Instance.Graphic == GraphicsOption.Low ? CutSceneCountAtLowQuality : CutSceneCount) switch
        {
            0 => CutSceneType.SlowB,
            1 => CutSceneType.SlowL + (int)area,
            2 => CutSceneType.ThreeL + (int)area,
            3 => CutSceneType.Press1,
            _ => CutSceneType.Press2,
        };
    }

    void ShowHit(HitSpot rating, Vector3 position)
    {
        Stage.ShowEffect(EffectOf(rating), position, layer: 0);
        Stage.PlayFXSound(rating switch
        {
            HitSpot.CRITICAL => SoundType.Effect_SwingCRITICAL,
            HitSpot.PERFECT => SoundType.Effect_SwingPERFECT,
            HitSpot.GREAT => SoundType.Effect_SwingGREAT,
            HitSpot.GOOD => SoundType.Effect_SwingGOOD,
            _ => SoundType.Effect_SwingBAD,
        });
        if (rating == HitSpot.CRITICAL)
            Stage.Vibrate();
    }

    /// <summary>Freezes the bat and the ball for a moment on contact. This gives good hits more impact.</summary>
    void PlayHitStop(HittingBall ball, HitSpot rating)
    {
        var duration = rating switch
        {
            HitSpot.CRITICAL or HitSpot.PERFECT => 0.08f,
            HitSpot.GREAT => 0.06f,
            HitSpot.GOOD => 0.03f,
            _ => 0,
        };
        if (duration <= 0 || OnScuffleMode)
            return;
        var batter = Mine.Hitter.Anim;
        ball.IsHeld = true;
        After(BatArrival, () => batter.Speed = 0);
        After(BatArrival + duration, () =>
        {
            batter.Speed = 1;
            ball.IsHeld = false;
        });
    }

    static StageEffect EffectOf(HitSpot spot) => spot switch
    {
        HitSpot.CRITICAL or HitSpot.PERFECT or HitSpot.GREAT => StageEffect.HitGreat,
        HitSpot.GOOD => StageEffect.HitGood,
        _ => StageEffect.HitBad,
    };

    /// <summary>
    /// Sets up the scoring of a ball. Its points are counted at the first bounce. Fouls, and all balls in the challenge's timed
    /// phase, are counted as soon as the rating was shown.
    /// </summary>
    void SetUpScoring(HittingBall ball)
    {
        ball.CollisionObjectCallback = ColliderList.Add;
        if (OnScuffleMode)
        {
            WatchFence(ball);
            AfterHitJudge(() => BallScore.SetScuffleBallScore(ball));
        }
        else if (ball.Data.IsFoul)
        {
            ball.BoundCallback = UiInGame.EndBallCursor;
            Swing.TimingGauge += Swing.TimingGauge >= 1 ? 10 : -10; // show fouls clearly beside the middle of the gauge
            AfterHitJudge(BallScore.SetBallScoreFoul);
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
        if (Match.Rules.Counting == BallScoring.Objects)
            Stage.CameraSet(CameraAngletype.HittingBall_13, ball);
        else
            Stage.CameraSet(CameraAngletype.HittingBall, ball, isLiner);
        UiInGame.TimingGaugeShow(Swing);
    }
}
