using Engine;
using PlacedObject = Swingvale.SkillObject;

/// <summary>Talks with the match server: what is reported, and what its answers set going.</summary>
public partial class InGameController
{
    const float GameAnswerTime = 8;
    const float TurnAnswerTime = 3;
    const float WaitPlayTime = 2;

    Routine? waitPlayer;
    IngameState stateBeforeLoss;
    bool isReconnecting;

    /// <summary>Shows what the match has brought. The server tells it while the last words still stand.</summary>
    Action? showResult;

    /// <summary>All players have loaded.</summary>
    public bool AllUserLoading { get; set; }

    /// <summary>The match cannot go on, for this reason.</summary>
    public Action<MatchFailure>? Failed { get; set; }

    /// <summary>Running number of the next ball's report.</summary>
    public int ScoreCount { get; set; }

    AwaitedSends Sends => field ??= new()
    {
        IsHeldBack = () => State == IngameState.Disconnect,
        Late = show => UiInGame.DisConnect(show),
        GaveUp = () => GiveUp(MatchFailure.NoAnswer),
    };

    Reconnection Reconnection => field ??= new() { Lost = show => UiInGame.DisConnect(show), GaveUp = GiveUp };

    public void SendSyncProtocol(Awaited report, Action<ITcpClient> send, float seconds) =>
        Sends.Send(this, report, () => send(Match.TcpClient!), seconds);

    /// <summary>The server answered a report.</summary>
    /// <returns>False when the answer came before and must change nothing.</returns>
    public bool Receive(Awaited report) => Sends.Answered(report);

    /// <summary>The server knows that this player has loaded; others may not have.</summary>
    public void OnLoadingEndA() => Sends.Heard(Awaited.LoadingEnd);

    /// <summary>The server knows that this player is ready; others may not be.</summary>
    public void OnGameStartA()
    {
        Sends.Heard(Awaited.GameStart);
        AwaitOthers();
    }

    /// <param name="objects">What stands in the park.</param>
    public void OnGameStartAll(IEnumerable<PlacedObject?> objects)
    {
        if (!Receive(Awaited.GameStart))
            return;
        foreach (var placed in objects.OfType<PlacedObject>())
            ZoneMgr.MakeSkillObject(placed);
        StopAwaiting();
        HasStarted = true;
        Match.RemainTime = Match.PvpTime;
        UiInGame.GameStart();
        UiInGame.StartPlayBall(OnMyTurnStart);
    }

    /// <param name="instantSkill">A skill that an opponent sent, or 0.</param>
    /// <param name="ballId">The ball that the server allows instead of the one that was asked for, or 0.</param>
    public void OnTurnStartA(int instantSkill, int ballId)
    {
        if (!Receive(Awaited.TurnStart))
            return;
        Mine.Hitter.InstantSkill = instantSkill;
        if (ballId > 0 && Match.NextBallId == askedBall) // otherwise the player has taken another one in the meantime
            Match.NextBallId = ballId;
        turnStartWait = false;
    }

    public void OnScoreA()
    {
        if (Receive(Awaited.Score))
            BallScore.OnScoreApplied();
        UiInGame.ResetGauge();
    }

    public void OnTurnEndA(bool isContinue, TimeSpan remainTime)
    {
        Match.RemainTime = remainTime;
        if (!Receive(Awaited.TurnEnd))
            return;
        if (isContinue)
            OnMyTurnStart();
        else
            ChangeIngameState(IngameState.GameEnd);
    }

    /// <summary>The player's own part is over, and others still play: their match is shown in the meantime.</summary>
    public void OnGameEndA()
    {
        if (State != IngameState.GameEnd)
            return;
        Sends.Heard(Awaited.GameEnd);
        UiInGame.ShowWaitPlay(true);
    }

    /// <param name="winner">The winner's id, or -1 for a draw.</param>
    public void OnGameEndAll(long winner)
    {
        if (State is IngameState.MatchOver or IngameState.GameResult)
            return; // told again
        Sends.Forget(); // a turn may have been cut short
        StopAwaiting();
        Match.Win = winner == Match.MyInfo.PlayerId;
        Match.Draw = winner == -1;
        Match.IsRivalCutOff = Match.Draw && !Match.OpponentExist; // whoever leaves has lost
        if (State != IngameState.GameEnd)
            BreakOffTurn();
        ChangeIngameState(IngameState.MatchOver);
    }

    /// <param name="show">Runs when the last words have gone, unless nobody waits for the result.</param>
    public void OnGameResultA(Action show)
    {
        if (Receive(Awaited.GameResult))
            showResult = show;
    }

    public void OnReconnectA(bool isAccepted)
    {
        Reconnection.Answered();
        if (State == IngameState.GameExit)
            return;
        if (isAccepted)
            ChangeIngameState(stateBeforeLoss);
        else
            GiveUp(MatchFailure.Refused);
    }

    /// <summary>Says so when the others take their time.</summary>
    void AwaitOthers()
    {
        waitPlayer?.Stop();
        waitPlayer = After(WaitPlayTime, () => UiInGame.ShowWaitPlay(true));
    }

    void StopAwaiting()
    {
        waitPlayer?.Stop();
        UiInGame.ShowWaitPlay(false);
    }

    IEnumerator<Wait> WaitForAllPlayers()
    {
        AllUserLoading = false;
        SendSyncProtocol(Awaited.LoadingEnd, static server => server.SendLoadingEndQ(), GameAnswerTime);
        AwaitOthers();
        while (!AllUserLoading)
            yield return Wait.Frame;
        StopAwaiting();
        EnterCutScenePlay();
    }

    void WatchConnection()
    {
        if (Match.Rules.Counting == BallCounting.Run)
        {
            if (State is >= IngameState.TeamPreview and not (IngameState.GameResult or IngameState.GameExit)
                && Challenge.GetDisconnect())
            {
                GiveUp(MatchFailure.NoConnection); // a run can't go on elsewhere: its server has booked it
            }

            return;
        }
        if (!Match.Rules.IsOnline || State is not (>= IngameState.Loading and <= IngameState.MatchOver or IngameState.GameEnd))
            return;
        if (Match.TcpClient?.GetDisconnect() == true)
            ChangeIngameState(IngameState.Disconnect);
    }

    void StartReconnect(IngameState before)
    {
        stateBeforeLoss = before;
        isReconnecting = true;
        Reconnection.Begin(this, Match.TcpClient!);
    }

    void GiveUp(MatchFailure failure)
    {
        if (State == IngameState.GameExit)
            return;
        if (showResult is not null)
        {
            MatchLines.Instance.AllDisconnect(); // nobody would hear there that they want a rematch
            UiInGame.DisConnect(false);
            ChangeIngameState(IngameState.GameResult);
            return;
        }
        ChangeIngameState(IngameState.GameExit);
        AllUserLoading = true; // nobody waits for others any more
        Failed?.Invoke(failure);
    }
}

public enum MatchFailure { NoConnection, NoAnswer, Refused }
