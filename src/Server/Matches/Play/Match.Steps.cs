using Swingvale;

namespace Server;

/// <summary>The steps of a match, from loading to the result.</summary>
partial class Match
{
    /// <summary>Maximum time for the players' last turns after the match clock has run out.</summary>
    static readonly TimeSpan lastTurn = TimeSpan.FromSeconds(25);

    IDisposable? deadline;
    DateTimeOffset endsAt;

    protected bool IsPlaying { get; private set; }

    protected bool IsFinished { get; private set; }

    /// <summary>Called when the scores are final. From now on, players can leave without changing the result.</summary>
    protected abstract void OnFinished();

    /// <summary>Creates the message that announces the end of the match.</summary>
    protected abstract IMessage CreateEndMessage();

    /// <summary>Sends the result to a player who has asked for it.</summary>
    protected virtual void SendResult(MatchParticipant seat) => seat.Send(seat.Result!);

    protected virtual void OnGameEnd(MatchParticipant seat)
    {
        if (IsFinished)
        {
            seat.Send(CreateEndMessage());
            return;
        }
        if (!IsPlaying || CanStartTurn(seat))
            return; // ignores the message, because the match hasn't ended for this player yet
        TryAdvance(seat, MatchParticipantState.Ended);
        if (HaveAll(MatchParticipantState.Ended))
            Finish();
    }

    protected void Finish()
    {
        if (IsFinished)
            return;
        StopPlay();
        IsFinished = true;
        OnFinished();
        ToAll(CreateEndMessage());
    }

    /// <summary>Saves the result of the match to a player's account, unless this has already been done.</summary>
    /// <param name="statistics">The statistics counted by the player's game, or null if it hasn't sent any.</param>
    protected void Settle(MatchParticipant seat, IGameResultRequest? statistics)
    {
        if (seat.IsBot || seat.IsResultSaved)
            return;
        seat.IsResultSaved = true;
        var entrance = seat.EntranceFee;
        Services.SaveResult(CreateSaveRequest(seat, statistics), result =>
        {
            if (seat.EntranceFee != entrance)
                return; // a rematch has started while the result of the previous match was being saved
            seat.Result = result;
            if (seat.WantsResult)
                SendResult(seat);
        });
    }

    void OnLoadingEnd(MatchParticipant seat)
    {
        var isNew = TryAdvance(seat, MatchParticipantState.Loaded);
        ToAll(CreateMessage<IPlayerLoadedNotification>(seat));
        SendWhenAll(MatchParticipantState.Loaded, isNew ? null : seat, Messages.Create<IAllPlayersLoadedNotification>());
    }

    void OnGameStart(MatchParticipant seat)
    {
        var isNew = TryAdvance(seat, MatchParticipantState.Ready);
        ToAll(CreateMessage<IPlayerReadyNotification>(seat));
        foreach (var bot in bots)
        {
            var ready = CreateMessage<IPlayerReadyNotification>(bot.Seat);
            ready.BotCheck = true;
            ToAll(ready);
        }
        SendStart(isNew ? null : seat);
    }

    void SendStart(MatchParticipant? asking)
    {
        if (!IsPlaying && !IsFinished && HaveAll(MatchParticipantState.Ready))
            StartPlay();
        var start = Messages.Create<IGameStartNotification>();
        start.SkillObjects = objects.Placed;
        SendWhenAll(MatchParticipantState.Ready, asking, start);
    }

    void StartPlay()
    {
        IsPlaying = true;
        deadline?.Dispose();
        endsAt = Services.Scheduler.Now + GameTime;
        deadline = Services.Scheduler.After(GameTime + lastTurn, Finish);
        objects.PlaceAll();
        foreach (var seat in Seats)
            seat.Validator.Begin(Services.Scheduler.Now);
        foreach (var bot in bots)
            bot.Play();
    }

    void StopPlay()
    {
        IsPlaying = false;
        deadline?.Dispose();
        objects.Clear();
        foreach (var bot in bots)
            bot.Stop();
    }

    void OnGameResult(MatchParticipant seat, IGameResultRequest statistics)
    {
        if (!IsFinished)
            return;
        seat.WantsResult = true;
        if (seat.Result is not null)
        {
            SendResult(seat);
            return;
        }
        StatisticsValidator.Limit(statistics, seat.Validator);
        Settle(seat, statistics);
    }

    bool HaveAll(MatchParticipantState stage) => Seats.All(seat => seat.HasReached(stage));

    /// <summary>Moves a player to a stage of the match. Returns false if the player had already reached it.</summary>
    static bool TryAdvance(MatchParticipant seat, MatchParticipantState stage)
    {
        if (seat.Stage >= stage)
            return false;
        seat.Stage = stage;
        return true;
    }

    /// <summary>Sends a message if all players have reached a stage of the match.</summary>
    /// <param name="asking">The only recipient, who has repeated a request. If null, all players get the message.</param>
    void SendWhenAll(MatchParticipantState stage, MatchParticipant? asking, IMessage message)
    {
        if (!HaveAll(stage))
            return;
        if (asking is null)
            ToAll(message);
        else
            asking.Send(message);
    }
}
