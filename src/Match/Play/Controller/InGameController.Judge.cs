using Engine;

/// <summary>The judgement of a swing stands alone for a moment, before points and banners come.</summary>
public partial class InGameController
{
    /// <summary>Seconds: a word is read quickly, and a ball that brings little needs no thought.</summary>
    const float JudgeTime = 1.2f, PlainTime = 0.7f;

    /// <summary>In the challenge's minute the judgements set the pace.</summary>
    const float ScuffleTime = 2;

    Routine? judgeWait;
    Action? afterJudge;
    bool isJudgeHeld;

    /// <summary>A mission asks for hits in the ball's middle, however far they fly.</summary>
    static bool OnlyMiddleCounts => Match.Task == OpeningMissionType.Critical;

    /// <summary>Shows a judgement. What waited for an earlier one is forgotten: its ball is no longer in play.</summary>
    public void ShowHitJudge(HitSpot spot)
    {
        afterJudge = null;
        PlayHitJudge(spot);
    }

    /// <summary>
    /// Goes on when the judgement was read, at once when none stands. A ball that the match's end has overtaken counts no more.
    /// </summary>
    public void AfterHitJudge(Action next)
    {
        afterJudge = next;
        if (judgeWait is null && !isJudgeHeld)
            EndJudge();
    }

    /// <summary>A film shows the hit first.</summary>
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
            UiInGame.PlayHitJudge(spot, Shortfall.None);
        else
            CallHit(WordFor(ball), OnlyMiddleCounts ? Shortfall.None : Launcher.ShortfallOf(Swing, ball));
        judgeWait = After(OnScuffleMode ? ScuffleTime : Batted is { IsHomeRun: false } ? PlainTime : JudgeTime, EndJudge);
    }

    HitSpot WordFor(BallData ball) => OnlyMiddleCounts ? Swing.Spot : Launcher.WordFor(Swing.Spot, ball);

    void CallHit(HitSpot word, Shortfall reason) => After(BatArrival, () =>
    {
        if (Playing)
            UiInGame.PlayHitJudge(word, reason);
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
