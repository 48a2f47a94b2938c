using System.Numerics;
using Engine;

/// <summary>Shows how well the player has hit the ball, such as "Perfect", before the points and banners appear.</summary>
public sealed class HitRatingDisplay : InGameMember
{
    const int CutSceneCountAtLowQuality = 3, CutSceneCount = 5;

    /// <summary>Time from the calculated hit until the bat visibly reaches the ball, in seconds.</summary>
    const float BatArrival = 0.035f;

    /// <summary>Time for which a rating is shown, in seconds. Home runs and misses use the longer time.</summary>
    const float RatingTime = 1.2f, ShortRatingTime = 0.7f;

    /// <summary>Time for which the rating of a hit is shown in the challenge mode, in seconds.</summary>
    const float ScuffleRatingTime = 2;

    Coroutine? ratingWait;
    Action? afterRating;
    bool isInCutScene;

    /// <summary>Whether only critical hits count in the current mission.</summary>
    public static bool IsCriticalRequired => Match.MissionGoal == OpeningMissionType.Critical;

    public void ShowMiss()
    {
        afterRating = null;
        if (Match.GamePlay)
            UiInGame.PlayHitJudge(HitSpot.Miss, MissedHomeRunReason.None);
        AwaitRating(RatingTime);
    }

    /// <summary>Shows the rating of a hit. Some home runs get a cutscene first. Returns the effect shown at the bat.</summary>
    public BallparkEffect ShowHit(HittingBall ball, Vector3 batPosition)
    {
        afterRating = null;
        if (ChooseCutScene(ball.Data) is { } cutScene)
        {
            PlayCutScene(cutScene, ball);
            return BallparkEffect.None;
        }
        var rating = RatingOf(ball.Data);
        After(BatArrival, () => ShowContact(rating, batPosition));
        ShowRating(ball.Data);
        PlayHitStop(ball, rating);
        return EffectOf(rating);
    }

    /// <summary>Runs a callback as soon as no rating of a hit, such as "Perfect", is visible.</summary>
    public void RunAfterRating(Action next)
    {
        afterRating = next;
        if (ratingWait is null && !isInCutScene)
            EndRating();
    }

    /// <summary>Chooses the cutscene for a critical home run, or returns null if there is none or no time for one.</summary>
    CutSceneType? ChooseCutScene(BallData ball)
    {
        if (InGame.Swing.Spot != HitSpot.CRITICAL || !ball.IsHomeRun
            || !Match.Rules.HasCutScenes || InGame.OnScuffleMode || !InGameController.HasTimeForCutScene)
        {
            return null;
        }

        var area = ball.PredictedHomerunArea;
        return Random.RandomRange(
            0, SaveData.Instance.Graphic == GraphicsOption.Low ? CutSceneCountAtLowQuality : CutSceneCount) switch
        {
            0 => CutSceneType.SlowB,
            1 => CutSceneType.SlowL + (int)area,
            2 => CutSceneType.ThreeL + (int)area,
            3 => CutSceneType.Press1,
            _ => CutSceneType.Press2,
        };
    }

    void PlayCutScene(CutSceneType type, HittingBall ball)
    {
        ratingWait?.Stop();
        isInCutScene = ball.IsPaused = true;
        Stage.PlayCutScene(type, InGame.Mine.Hitter, () =>
        {
            isInCutScene = ball.IsPaused = false;
            ShowRating(ball.Data);
        });
    }

    void ShowRating(BallData ball)
    {
        var rating = RatingOf(ball);
        var reason = IsCriticalRequired ? MissedHomeRunReason.None : HitLaunchCalculator.GetMissedHomeRunReason(
            InGame.Swing, ball);
        After(BatArrival, () =>
        {
            if (InGame.Playing)
                UiInGame.PlayHitJudge(rating, reason);
        });
        AwaitRating(InGame.OnScuffleMode ? ScuffleRatingTime : ball.IsHomeRun ? RatingTime : ShortRatingTime);
    }

    HitSpot RatingOf(BallData ball) =>
        IsCriticalRequired ? InGame.Swing.Spot : HitLaunchCalculator.GetDisplayedRating(InGame.Swing.Spot, ball);

    void AwaitRating(float seconds)
    {
        ratingWait?.Stop();
        ratingWait = Match.GamePlay ? After(seconds, EndRating) : null;
    }

    void EndRating()
    {
        ratingWait = null;
        var next = afterRating;
        afterRating = null;
        if (InGame.Playing)
            next?.Invoke();
    }

    void ShowContact(HitSpot rating, Vector3 position)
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
        if (duration <= 0 || InGame.OnScuffleMode)
            return;
        var batter = InGame.Mine.Hitter.Anim;
        ball.IsPaused = true;
        After(BatArrival, () => batter.Speed = 0);
        After(BatArrival + duration, () =>
        {
            batter.Speed = 1;
            ball.IsPaused = false;
        });
    }

    static BallparkEffect EffectOf(HitSpot spot) => spot switch
    {
        HitSpot.CRITICAL or HitSpot.PERFECT or HitSpot.GREAT => BallparkEffect.HitGreat,
        HitSpot.GOOD => BallparkEffect.HitGood,
        _ => BallparkEffect.HitBad,
    };
}
