using Engine;
using Swingvale;

/// <summary>Scores the local player's batted balls. It counts, shows and reports the points, and then ends the turn.</summary>
public sealed class NewBallScore : InGameMember
{
    const float ShowTime = 1;
    const float ScoreAnswerTime = 3;

    /// <summary>Minimum points for which the camera keeps following the ball.</summary>
    const int MinPointsToWatch = 30;

    /// <summary>Whether the server hasn't confirmed the last score yet.</summary>
    public bool EndCheck { get; private set; }

    bool IsComboSafe => InGame.Mine.Hitter.Skills.Turn.ComboBlock;

    /// <summary>Called when a fair ball first touches the ground or the fence.</summary>
    public void SetBallScore(HittingBall ball)
    {
        UiInGame.EndBallCursor(ball);
        InGame.HitFeedback.RunAfterRating(() => Count(ball.Data));
    }

    public void SetBallScoreFoul()
    {
        UiInGame.ShowBallScore(HitResultBannerType.Foul, 0, default);
        Stage.PlaySound(BallparkSound.Foul);
        MissPrediction();
        StartCoroutine(EndFoul());
    }

    /// <summary>Counts a ball in the challenge's timed phase. Ends the turn without waiting until the ball lands.</summary>
    public void SetScuffleBallScore(HittingBall ball)
    {
        if (InGame.IsOver)
            return;
        if (!ball.Data.IsHomeRun)
            Match.ScuffleCombo = 0;
        var points = ball.Data.IsFoul ? 0 : CountScuffle(ball.Data);
        MatchServerConnections.Instance.ChallengeClient.SendScoreResultQ(points, InGame.ScoreCount++);
        InGame.OnMyTurnEnd();
    }

    /// <summary>Cancels the scoring of the current ball, because the match has ended.</summary>
    public void Stop()
    {
        StopAllCoroutines();
        UiInGame.HideBallScore();
    }

    /// <summary>Called when the server has confirmed the points, so that the turn can end.</summary>
    public void OnScoreApplied() => EndCheck = false;

    void Count(BallData ball)
    {
        InGame.ZoneMgr.CyclingCheck(ball);
        switch (Match.Rules.ScoringMode)
        {
            case ScoringMethod.Mission:
                StartCoroutine(EndMissionBall(ball));
                break;
            case ScoringMethod.Objects:
                CountObjects(ball);
                break;
            default:
                CountMatchBall(ball);
                break;
        }
    }

    void CountMatchBall(BallData ball)
    {
        var hitter = InGame.Mine.Hitter;
        var spot = InGame.Swing.Spot;
        if (ball.IsHomeRun)
            Match.CountHomerun();
        var parts = BallPoints.OfMatch(
            ball, spot, Match.Combo, InGame.ColliderList, hitter.PredictedHomerun, hitter.Skills.Bonus, Tuning);
        var points = parts.GetTotal(hitter.Skills.Turn.BerserkerPointUP);

        Match.CountHit(ball.GetHittingDistance());
        Match.CountCritical(spot == HitSpot.CRITICAL);
        if (ball.IsHomeRun)
        {
            Match.CountDistance(ball.GetHittingDistance());
            HomeRunGoalCounter.Count(Match, InGame, spot, parts.ResultType, Match.Combo);
            InGame.CyclingHR = ball.CyclingHR;
            if (parts.PredictedHR > 0 || parts.CyclingHR > 0)
                Stage.Vibrate();
        }
        else
        {
            Match.EndStreaks(IsComboSafe);
            MissPrediction();
        }
        ScoreBreakdown.Show(UiInGame, parts, spot, Match.Combo, InGame.ColliderList, new(Tuning, challenge: false));
        ScoreBreakdown.ShowSkills(UiInGame, parts, points);
        ShowPoints(ball, points, parts);
        if (points < MinPointsToWatch)
            Stage.CameraSet(CameraAngletype.Hitter);

        if (Match.Rules.IsOnline)
            UiInGame.FlyScore(points, () => SendBallResult(points, parts.ResultType));
        else
            StartCoroutine(EndLocalBall(points));
    }

    /// <summary>Counts a ball in a mode where only hit objects earn points.</summary>
    void CountObjects(BallData ball)
    {
        var table = new HitScoreTable(Tuning, challenge: false);
        var points = InGame.ColliderList.Sum(table.GetObjectPoints);
        ScoreBreakdown.ShowObjects(UiInGame, InGame.ColliderList, table);
        ShowPoints(ball, points, new() { Objects = points });
        StartCoroutine(EndLocalBall(points));
    }

    int CountScuffle(BallData ball)
    {
        if (ball.IsHomeRun)
            Match.CountScuffleHomerun();
        Match.CountHit(ball.GetHittingDistance());
        InGame.ZoneMgr.CyclingCheck(ball);
        var spot = InGame.Swing.Spot;
        var parts = BallPoints.OfScuffle(ball, spot, Match.ScuffleCombo, InGame.Mine.Hitter.Skills.Bonus, Tuning);
        ScoreBreakdown.Show(UiInGame, parts, spot, Match.ScuffleCombo, [], new(Tuning, challenge: true));
        ScoreBreakdown.ShowSkills(UiInGame, parts, parts.GetTotal());
        if (ball.IsHomeRun)
        {
            Match.CountDistance(ball.GetHittingDistance());
            HomeRunGoalCounter.Count(Match, InGame, spot, parts.ResultType, Match.ScuffleCombo);
        }
        InGame.CyclingHR = ball.CyclingHR;
        if (ball.CyclingHR)
            InGame.Challenge.Clock.AddTime(Tuning.GetInt(GMType.ChallengeScuffleTime_CyclingIncreaseTime));
        return parts.GetTotal();
    }

    void ShowPoints(BallData ball, int points, in BallPoints parts)
    {
        if (ball.IsHomeRun)
            Stage.PlayFXSound(SoundType.Effect_HomerunPopup);
        UiInGame.ShowBallScore(ball.IsHomeRun ? HitResultBannerType.Homerun : HitResultBannerType.Hit, points, parts);
        if (points > 0)
            Stage.PlaySFXTime(SoundType.Effect_HomerunCount, BallScorePanel.CountTime);
    }

    void MissPrediction()
    {
        if (InGame.Mine.Hitter.PredictedHomerun is not null)
            Stage.PlayFXSound(SoundType.Voice_InGame_CyclingHRFailure);
    }

    void SendBallResult(int points, BallResultType result)
    {
        if (!InGame.Playing)
            return;
        Send(points, result);
        StartCoroutine(EndReportedBall());
    }

    void Send(int points, BallResultType result)
    {
        EndCheck = true;
        var report = new ScoreResult { AddScore = points, ResultType = (int)result, ScoreId = InGame.ScoreCount++ };
        InGame.SendSyncProtocol(AwaitedServerResponse.Score, server => server.SendScoreResult(report), ScoreAnswerTime);
    }

    IEnumerator<Wait> EndReportedBall()
    {
        yield return Wait.Seconds(ShowTime);
        while (EndCheck)
            yield return Wait.Frame;
        EndTurn();
    }

    IEnumerator<Wait> EndLocalBall(int points)
    {
        yield return Wait.Seconds(ShowTime);
        if (Match.Rules.ScoringMode == ScoringMethod.Objects || Match.Rules.HasOpponent)
        {
            Match.MyInfo.Score += points;
            Match.OpponentInfo.Score -= points;
            UiInGame.ResetGauge();
        }
        EndTurn();
    }

    IEnumerator<Wait> EndMissionBall(BallData ball)
    {
        var isSuccess = Match.MissionGoal switch
        {
            OpeningMissionType.Homerun or OpeningMissionType.HomerunAgain => ball.IsHomeRun,
            OpeningMissionType.Critical => InGame.Swing.Spot == HitSpot.CRITICAL,
            OpeningMissionType.Cycling => InGame.CyclingHR = ball.CyclingHR,
            OpeningMissionType.Predicted => ball.IsHomeRun && ball.PredictedHomerunArea == InGame.Mine.Hitter.PredictedHomerun,
            _ => false,
        };
        ShowPoints(ball, 0, default);
        yield return Wait.Seconds(ShowTime);
        if (isSuccess)
        {
            Match.OpeningCount++;
            UiInGame.SetScore();
        }
        EndTurn();
    }

    IEnumerator<Wait> EndFoul()
    {
        if (Match.Rules.IsOnline)
            Send(0, BallResultType.Foul);
        yield return Wait.Seconds(Tuning.GetFloat(GMType.FoulWaitTime));
        Match.EndStreaks(IsComboSafe);
        EndTurn();
    }

    void EndTurn()
    {
        UiInGame.HideBallScore();
        InGame.OnMyTurnEnd();
    }
}
