using Swingvale;

namespace Server;

/// <summary>The steps of a game, from loading to the result.</summary>
partial class Match
{
    /// <summary>Maximum time for the last turns after the game clock has run out.</summary>
    static readonly TimeSpan lastTurn = TimeSpan.FromSeconds(25);

    IDisposable? deadline;
    DateTimeOffset endsAt;

    protected bool IsPlaying { get; private set; }

    protected bool IsFinished { get; private set; }

    /// <summary>Called when the scores are final. Players can leave now without losing.</summary>
    protected abstract void OnFinished();

    /// <summary>Creates the message that announces the end of the game.</summary>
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
            return; // games only send this message after the server has ended the last turn
        TryAdvance(seat, MatchParticipantStage.Ended);
        if (HaveAll(MatchParticipantStage.Ended))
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

    /// <summary>Saves the result of the game to a player's account. Only the first call has an effect.</summary>
    protected void Settle(MatchParticipant seat, IGameResultQ? statistics)
    {
        if (seat.IsBot || seat.IsResultSaved)
            return;
        seat.IsResultSaved = true;
        var entrance = seat.EntranceFee;
        Services.SaveResult(CreateSaveRequest(seat, statistics), result =>
        {
            if (seat.EntranceFee != entrance)
                return; // saving took so long that the player has already paid for the next game
            seat.Result = result;
            if (seat.WantsResult)
                SendResult(seat);
        });
    }

    void OnLoadingEnd(MatchParticipant seat)
    {
        var isNew = TryAdvance(seat, MatchParticipantStage.Loaded);
        ToAll(CreateMessage<ILoadingEndA>(seat));
        SendWhenAll(MatchParticipantStage.Loaded, isNew ? null : seat, Messages.Create<ILoadingEndAll>());
    }

    void OnGameStart(MatchParticipant seat)
    {
        var isNew = TryAdvance(seat, MatchParticipantStage.Ready);
        ToAll(CreateMessage<IGameStartA>(seat));
        foreach (var bot in bots)
        {
            var ready = CreateMessage<IGameStartA>(bot.Seat);
            ready.BotCheck = true;
            ToAll(ready);
        }
        SendStart(isNew ? null : seat);
    }

    void SendStart(MatchParticipant? asking)
    {
        if (!IsPlaying && !IsFinished && HaveAll(MatchParticipantStage.Ready))
            StartPlay();
        var start = Messages.Create<IGameStartAll>();
        start.SkillObjects = objects.Placed;
        SendWhenAll(MatchParticipantStage.Ready, asking, start);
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

    void OnGameResult(MatchParticipant seat, IGameResultQ statistics)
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

    bool HaveAll(MatchParticipantStage stage) => Seats.All(seat => seat.HasReached(stage));

    /// <returns>False if the player had already reached this stage.</returns>
    static bool TryAdvance(MatchParticipant seat, MatchParticipantStage stage)
    {
        if (seat.Stage >= stage)
            return false;
        seat.Stage = stage;
        return true;
    }

    /// <param name="asking">The only recipient, for a repeated request. Null to send the message to everyone.</param>
    void SendWhenAll(MatchParticipantStage stage, MatchParticipant? asking, IMessage message)
    {
        if (!HaveAll(stage))
            return;
        if (asking is null)
            ToAll(message);
        else
            asking.Send(message);
    }
}
