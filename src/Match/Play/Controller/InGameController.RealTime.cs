using Engine;
using PlacedObject = Swingvale.SkillObject;

/// <summary>The communication with the match server.</summary>
public partial class InGameController
{
    const float GameAnswerTime = 8;
    const float TurnAnswerTime = 3;
    const float WaitPlayTime = 2;

    Coroutine? waitPlayer;
    IngameState stateBeforeLoss;
    bool isReconnecting;

    /// <summary>Whether all players have loaded the match, or the match was abandoned.</summary>
    public bool AllUserLoading { get; private set; }

    /// <summary>Called with the reason when the match can't continue.</summary>
    public Action<MatchFailure>? Failed { get; set; }

    /// <summary>The ID of the next score report.</summary>
    public int ScoreCount { get; set; }

    ReliableMessageSender Sender => field ??= new()
    {
        IsPaused = () => State == IngameState.Disconnect,
        ShowDelay = show => UiInGame.DisConnect(show),
        GaveUp = () => GiveUp(MatchFailure.NoAnswer),
    };

    MatchReconnection Reconnection => field ??= new() { ShowReconnecting = show => UiInGame.DisConnect(show), GaveUp = GiveUp };

    public void SendSyncProtocol(AwaitedServerResponse response, Action<ITcpClient> send, float seconds) =>
        Sender.Send(this, response, () => send(Match.TcpClient!), seconds);

    /// <summary>Handles a response of the server. Returns false if it is a duplicate or wasn't expected.</summary>
    public bool Receive(AwaitedServerResponse response) => Sender.HandleResponse(response);

    /// <summary>Reports that this player has loaded the match, and waits until all players have.</summary>
    public IEnumerator<Wait> WaitForAllPlayers(float secondsPerAttempt)
    {
        AllUserLoading = false;
        SendSyncProtocol(AwaitedServerResponse.LoadingEnd, static server => server.SendLoadingEndQ(), secondsPerAttempt);
        while (!AllUserLoading)
            yield return Wait.Frame;
    }

    /// <summary>Called when the server has confirmed that this player has loaded the match.</summary>
    public void OnLoadingEndA() => Sender.ResetAttempts(AwaitedServerResponse.LoadingEnd);

    public void OnLoadingEndAll()
    {
        Receive(AwaitedServerResponse.LoadingEnd);
        AllUserLoading = true;
    }

    /// <summary>Called when the server has confirmed that this player is ready.</summary>
    public void OnGameStartA()
    {
        Sender.ResetAttempts(AwaitedServerResponse.GameStart);
        WaitForOthers();
    }

    /// <summary>Called when all players are ready. Places objects in the ballpark and starts the countdown.</summary>
    public void OnGameStartAll(IEnumerable<PlacedObject?> objects)
    {
        if (!Receive(AwaitedServerResponse.GameStart))
            return;
        foreach (var placed in objects.OfType<PlacedObject>())
            ZoneMgr.MakeSkillObject(placed);
        StopWaiting();
        Match.RemainTime = Match.PvpTime;
        UiInGame.GameStart();
        StartCountdown(OnMyTurnStart);
    }

    /// <param name="instantSkill">The ID of a skill that an opponent has used against this player, or 0.</param>
    /// <param name="ballId">The ID of the ball that the server allows for this turn. Always 0 in a tournament.</param>
    public void OnTurnStartA(int instantSkill, int ballId)
    {
        if (!Receive(AwaitedServerResponse.TurnStart))
            return;
        Mine.Hitter.InstantSkill = instantSkill;
        if (ballId > 0 && Match.NextBallId == requestedBall) // keeps a ball that the player has selected in the meantime
            Match.NextBallId = ballId;
        turnStartWait = false;
    }

    public void OnScoreA()
    {
        if (Receive(AwaitedServerResponse.Score))
            BallScore.OnScoreApplied();
        UiInGame.ResetGauge();
    }

    public void OnTurnEndA(bool isContinue, TimeSpan remainTime)
    {
        Match.RemainTime = remainTime;
        if (!Receive(AwaitedServerResponse.TurnEnd))
            return;
        if (isContinue)
            OnMyTurnStart();
        else
            ChangeIngameState(IngameState.GameEnd);
    }

    /// <summary>Called when this player has finished the match and the server waits for the others.</summary>
    public void OnGameEndA()
    {
        if (State != IngameState.GameEnd)
            return;
        Sender.ResetAttempts(AwaitedServerResponse.GameEnd);
        UiInGame.ShowWaitPlay(true);
    }

    /// <param name="winner">The winner's player ID, or -1 for a draw.</param>
    public void OnGameEndAll(long winner)
    {
        if (State is IngameState.MatchOver or IngameState.GameResult)
            return;
        Sender.StopAll();
        StopWaiting();
        Match.Win = winner == Match.MyInfo.PlayerId;
        Match.Draw = winner == -1;
        // If an opponent who is gone gets a draw, they have lost the connection. Leaving on purpose would be a defeat.
        Match.IsOpponentDisconnected = Match.Draw && !Match.OpponentExist;
        if (State != IngameState.GameEnd)
            AbortTurn();
        ChangeIngameState(IngameState.MatchOver);
    }

    public void OnReconnectA(bool isAccepted)
    {
        Reconnection.HandleResponse();
        if (!isAccepted)
            GiveUp(MatchFailure.Refused);
        else if (State == IngameState.Disconnect) // otherwise, the loaded match has started in the meantime
            ChangeIngameState(stateBeforeLoss);
    }

    /// <summary>Shows that the player is waiting for others, if this takes longer than <see cref="WaitPlayTime"/>.</summary>
    void WaitForOthers()
    {
        waitPlayer?.Stop();
        waitPlayer = After(WaitPlayTime, () => UiInGame.ShowWaitPlay(true));
    }

    void StopWaiting()
    {
        waitPlayer?.Stop();
        UiInGame.ShowWaitPlay(false);
    }

    void WatchConnection()
    {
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

    public void GiveUp(MatchFailure failure)
    {
        if (State == IngameState.GameExit)
            return;
        Sender.StopAll();
        if (Ending.HasResult)
        {
            MatchServerConnections.Instance.AllDisconnect();
            ChangeIngameState(IngameState.GameResult);
            return;
        }
        ChangeIngameState(IngameState.GameExit);
        AllUserLoading = true;
        Failed?.Invoke(failure);
    }
}

public enum MatchFailure { NoConnection, NoAnswer, Refused }
