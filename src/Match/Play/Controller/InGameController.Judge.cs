using Engine;

/// <summary>The rating of a swing, which is shown alone for a moment before the points and banners appear.</summary>
public partial class InGameController
{
    /// <summary>Duration of a rating in seconds. Hits that aren't home runs have the shorter one.</summary>
    const float JudgeTime = 1.2f, ShortJudgeTime = 0.7f;

    /// <summary>Duration of a rating in the challenge, in seconds. It determines the time between two pitches.</summary>
    const float ScuffleTime = 2;

    Coroutine? judgeWait;
    Action? afterJudge;
    bool isJudgeHeld;

    /// <summary>Whether the current mission only counts critical hits, however far the ball flies.</summary>
    static bool IsCriticalRequired => Match.Task == OpeningMissionType.Critical;

    /// <summary>Shows the rating of a swing. A callback that still waits for the previous rating is dropped.</summary>
    public void ShowHitJudge(HitSpot spot)
    {
        afterJudge = null;
        PlayHitJudge(spot);
    }

    /// <summary>Runs a callback after the current rating, or at once without one. The end of the match drops it.</summary>
    public void AfterHitJudge(Action next)
    {
        afterJudge = next;
        if (judgeWait is null && !isJudgeHeld)
            EndJudge();
    }

    /// <summary>Delays the rating until a cutscene has shown the hit.</summary>
    void HoldHitJudge()
    {
        judgeWait?.Stop();
        afterJudge = null;
        isJudgeHeld = true;
    }

    void ReleaseHitJudge()
    {
        isJudgeHeld = false;
        PlayHitJudge(Swing.Spot);
    }

    void PlayHitJudge(HitSpot spot)
    {
        judgeWait?.Stop();
        judgeWait = null;
        if (!Match.GamePlay)
            return;
        if (Batted is not { } ball)
        {
            UiInGame.PlayHitJudge(spot, MissedHomeRunReason.None);
        }
        else
        {
            ShowRating(
                RatingOf(ball), IsCriticalRequired ? MissedHomeRunReason.None : Launcher.GetMissedHomeRunReason(Swing, ball));
        }

        judgeWait = After(OnScuffleMode ? ScuffleTime : Batted is { IsHomeRun: false } ? ShortJudgeTime : JudgeTime, EndJudge);
    }

    HitSpot RatingOf(BallData ball) => IsCriticalRequired ? Swing.Spot : Launcher.GetDisplayedRating(Swing.Spot, ball);

    void ShowRating(HitSpot rating, MissedHomeRunReason reason) => After(BatArrival, () =>
    {
        if (Playing)
            UiInGame.PlayHitJudge(rating, reason);
    });

    void EndJudge()
    {
        judgeWait = null;
        var next = afterJudge;
        afterJudge = null;
        if (Playing)
            next?.Invoke();
    }
}
