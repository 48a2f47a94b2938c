using Engine;

/// <summary>The turns of a match: the wait, the pitch, and the end of the turn.</summary>
public partial class InGameController
{
    /// <summary>Time before the end of an online match in which no cutscenes are shown, in seconds.</summary>
    const float CutScenesEnd = 15;

    Coroutine? turnStart;
    bool turnStartWait;
    int requestedBall;
    bool predictedHomerunPlays;

    /// <summary>Called at the end of every offline turn instead of starting the next one. Used by the tutorial.</summary>
    public Action? AfterTurn { get; set; }

    /// <summary>The ball that was hit in the current turn, or null.</summary>
    public BallData? BattedBall { get; private set; }

    public void OnMyTurnStart()
    {
        if (!Playing)
            return;
        if (CyclingHR)
        {
            CyclingHR = false;
            ZoneMgr.DelayResetCycling();
        }
        if (OnScuffleMode)
        {
            UiInGame.SetScuffleCombo(Match.ScuffleCombo);
        }
        else
        {
            Stage.CameraSet(CameraAngletype.Hitter);
            ColliderList.Clear();
            UiInGame.SetCombo(Match.Combo, Match.ComboBlock);
        }
        BattedBall = null;
        turnStart?.Stop(); // otherwise, the previous coroutine could start a second pitch
        turnStart = StartCoroutine(StartTurn());
    }

    /// <summary>Called when a pitch has ended without a hit.</summary>
    public void OnPitchingBallEnd(bool myBall, int index)
    {
        if (!myBall)
        {
            Opponents[index]?.Hitter.LetBallPass();
            return;
        }
        HitCursor.EndShake();
        if (!Playing)
            return;

        if (!Mine.Hitter.SwingAniPlay)
        {
            if (Match.Rules.IsOnline)
                Match.TcpClient?.SendHitJudgeQ();
            if (Match.Rules.HasMissCalls)
                HitFeedback.ShowMiss();
            Mine.Hitter.ChangeState(HitterState.No_Swing_Return);
            Stage.PlaySound(BallparkSound.Mitt);
        }
        OnMyTurnEnd();
    }

    public void OnMyTurnEnd()
    {
        UiInGame.HideBallPoint();
        Mine.Hitter.TurnEnd();
        Mine.Pitcher.TurnEnd(crossFade: false);

        if (Match.Rules.IsOnline)
            SendSyncProtocol(AwaitedServerResponse.TurnEnd, static server => server.SendTurnEndQ(), TurnAnswerTime);
        else if (AfterTurn is { } next)
            next();
        else if (HasMoreTurns())
            OnMyTurnStart();
        else
            ChangeIngameState(IngameState.GameEnd);
        UiInGame.CheckBallItem();
    }

    /// <summary>Cancels the current turn, including a pitch in flight.</summary>
    public void StopTurn()
    {
        turnStart?.Stop();
        Mine.Hitter.TurnEnd();
        Mine.Pitcher.TurnEnd(crossFade: true);
        Mine.PitchingBall.InitBall(false);
        UiInGame.HideIndicator();
    }

    /// <summary>Cancels the current pitch and restarts the turn. Does nothing without a pitch or after the swing.</summary>
    public void RestartTurn()
    {
        if (!Mine.Pitcher.IsPitchComing || Mine.Hitter.SwingAniPlay)
            return;
        StopTurn();
        OnMyTurnStart();
    }

    public void OnOpponentTurnEnd(long playerId)
    {
        if (FindPlayerObjects(playerId) is not { } side)
            return;
        side.Hitter.TurnEnd();
        side.Pitcher.TurnEnd(crossFade: false);
    }

    /// <summary>Whether there is time for a cutscene. The server's clock doesn't stop during cutscenes.</summary>
    public static bool HasTimeForCutScene => !Match.Rules.IsOnline || Match.RemainTime.TotalSeconds >= CutScenesEnd;

    static bool HasMoreTurns() => Match.Rules.ScoringMode switch
    {
        ScoringMethod.Objects => Match.PitchingCount > 0,
        ScoringMethod.Mission => Match.OpeningCount < (Match.SelectOpeningmission?.SuccessCount ?? 0),
        _ => true,
    };

    IEnumerator<Wait> StartTurn()
    {
        turnStartWait = Match.Rules.IsOnline;
        if (turnStartWait)
            SendSyncProtocol(AwaitedServerResponse.TurnStart, RequestTurn, TurnAnswerTime);
        yield return Wait.Seconds(Tuning.GetFloat(GMType.HittingWait));
        while (turnStartWait)
        {
            yield return Wait.Frame;
            if (!Playing)
                yield break;
        }

        Mine.Hitter.TurnStart();
        HitCursor.StartShake(Mine.Hitter.Skills.Turn.GreatStrain);
        if (Mine.Hitter.PredictedHomerun is { } area)
            AnnounceHomerun(area);
        while (predictedHomerunPlays)
        {
            yield return Wait.Frame;
            if (!Playing)
                yield break;
        }

        if (Match.Rules.ScoringMode == ScoringMethod.Objects)
            UiInGame.SetPitchingCount(--Match.PitchingCount);
        Mine.Pitcher.PitchingStart(Match.Rules.IsOnline);
    }

    void RequestTurn(ITcpClient server)
    {
        requestedBall = Match.NextBallId;
        server.SendTurnStartQ();
    }

    void AnnounceHomerun(PredictedHomerunArea area)
    {
        UiInGame.ShowPredictedHomerun(area);
        if (!HasTimeForCutScene)
        {
            CallHomerun(area);
            return;
        }
        predictedHomerunPlays = true;
        Stage.PlayCutScene(CutSceneType.PredictedLeft + (int)area, Mine.Hitter, () =>
        {
            predictedHomerunPlays = false;
            CallHomerun(area);
        });
    }

    void CallHomerun(PredictedHomerunArea area)
    {
        UiInGame.AnnouncePredictedHomerun(area);
        Booster.EmptyAndRefill();
    }
}
