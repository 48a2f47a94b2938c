using Swingvale;

namespace Server;

/// <summary>Handles players who are disconnected, reconnect, or leave.</summary>
partial class Match
{
    /// <summary>Time limit for loading a match with several people. When it ends, the slowest players are removed.</summary>
    static readonly TimeSpan longestLoading = TimeSpan.FromSeconds(60);

    /// <summary>The usual time limit for a disconnected player to reconnect.</summary>
    static readonly TimeSpan reconnectTime = TimeSpan.FromSeconds(70);

    /// <summary>The time limit for reconnecting while other players wait for the start of the match.</summary>
    static readonly TimeSpan loadingReconnectTime = TimeSpan.FromSeconds(20);

    /// <summary>The time limit for reconnecting after the match, when the player's result has already been saved.</summary>
    static readonly TimeSpan finishedReconnectTime = TimeSpan.FromSeconds(10);

    /// <summary>
    /// Maximum time between two disconnections that probably have the same cause. The server may notice one of them a few seconds
    /// later than the other.
    /// </summary>
    static readonly TimeSpan sameMoment = TimeSpan.FromSeconds(5);

    /// <summary>Maximum time that the announcement of a match usually needs to reach the players.</summary>
    static readonly TimeSpan announcementTime = TimeSpan.FromSeconds(4);

    DateTimeOffset announcedAt;

    /// <summary>Whether some players may not have received the announcement of this match or rematch yet.</summary>
    protected bool IsJustAnnounced => Services.Scheduler.Now < announcedAt + announcementTime;

    /// <summary>Called when a player is disconnected. The player can reconnect within a time limit.</summary>
    public void HandleDisconnect(MatchParticipant seat)
    {
        seat.IsExcused = seat.Connection is { } client
            && (IsUnaware(seat, client) || (!IsFinished && seat.Score > 0 && Services.IsSilentSinceSleep(client)));
        (seat.Connection, seat.DisconnectedAt) = (null, Services.Scheduler.Now);
        if (seat.HasLeft)
            return;
        var gone = Messages.Create<IConnectionStatusNotification>();
        gone.Players = [new AliveInfo { PlayerId = seat.PlayerId }];
        ToAll(gone);
        seat.ReconnectTimer?.Dispose();
        seat.ReconnectTimer = Services.Scheduler.After(
            IsOverFor(seat) ? finishedReconnectTime : IsWaitedFor(seat) ? loadingReconnectTime : reconnectTime,
            () => RemoveDisconnected(seat));
    }

    public void HandleReconnect(MatchParticipant seat, ClientConnection client)
    {
        var old = seat.Connection;
        if (old == client)
            return;
        seat.ReconnectTimer?.Dispose();
        seat.Validator.HandleReconnect();
        (seat.Connection, seat.IsExcused) = (client, false);
        client.Seat = seat;
        old?.Disconnect(); // the server hasn't noticed yet that the old connection has failed
        SendCurrentState(seat);
        Show(seat, CreateMessage<IPlayerReconnectedNotification>(seat));
    }

    /// <summary>Removes a disconnected player for good. Other disconnected players can still return to the match.</summary>
    public void RemoveDisconnected(MatchParticipant seat)
    {
        if (IsLostWithAll(seat))
            ExcuseLost(seat);
        Leave(seat);
    }

    /// <summary>
    /// Called when a player asks to leave the match. If the request is late, the player may have sent it before the match
    /// started. It is then handled like a disconnection, and the player may get the entrance fee back.
    /// </summary>
    protected void HandleLeaving(MatchParticipant seat)
    {
        if (seat.Connection is { } client && IsBackFromSilence(client))
            HandleDisconnect(seat);
        Leave(seat);
    }

    /// <summary>Removes a player from the match for good, and saves the player's result or refunds the entrance fee.</summary>
    public void Leave(MatchParticipant seat)
    {
        if (seat.HasLeft)
            return;
        seat.HasLeft = true;
        seat.ReconnectTimer?.Dispose();
        SettleLeft(seat);
        seat.Connection = null;
        OnLeft(seat);
        if (Seats.All(each => each.HasLeft || each.IsBot))
            Close();
        else if (!IsPlaying && !IsFinished)
            ContinueStart();
        else if (IsPlaying && HaveAll(MatchParticipantState.Ended))
            Finish();
    }

    /// <summary>
    /// Called when the server closes. First removes the disconnected players, such as the one whose game runs the server. If the
    /// match isn't decided by that, it is cancelled for the players who are still in it.
    /// </summary>
    public void HandleShutdown()
    {
        Seats.Where(IsLostWithAll).ToList().ForEach(ExcuseLost);
        LeaveTogether([.. Seats.Where(static seat => !seat.IsConnected)]);
        if (!IsFinished)
            Seats.Where(seat => !seat.IsBot && !seat.IsResultSaved && IsInPlay(seat)).ToList().ForEach(CancelFor);
        LeaveTogether([.. Seats]);
    }

    /// <summary>Returns whether a player's result is final and saved. The player then has less time to reconnect.</summary>
    protected virtual bool IsOverFor(MatchParticipant seat) => IsFinished && seat.Result is not null;

    /// <summary>Cancels the match for a player, who usually gets the entrance fee back.</summary>
    protected abstract void CancelFor(MatchParticipant seat);

    /// <summary>
    /// Returns whether a player was disconnected at about the same time as all other human players. The servers' computer was
    /// then probably asleep or offline. Always false after the end of the match, or if there are no other human players.
    /// </summary>
    bool IsLostWithAll(MatchParticipant seat)
    {
        var others = OthersThan(seat).Where(static other => !other.IsBot && (!other.HasLeft || other.WasLostWithAll)).ToList();
        return !IsFinished && seat is { IsBot: false, HasLeft: false, IsConnected: false } && others.Count > 0
            // Compare the times of the disconnections, because some of the other players may have reconnected since.
            && others.TrueForAll(other => (other.DisconnectedAt - seat.DisconnectedAt).Duration() < sameMoment);
    }

    void ExcuseLost(MatchParticipant seat)
    {
        seat.WasLostWithAll = true;
        if (seat is not { IsResultSaved: false, Score: > 0 })
            return; // no refund for a player who has no points left, and so has already lost
        seat.IsExcused = true;
        CancelFor(seat);
    }

    /// <summary>
    /// Returns whether the client's messages have just begun to arrive again after a long pause. They may be late, so the player
    /// may have sent them before the match was announced.
    /// </summary>
    bool IsBackFromSilence(ClientConnection client) =>
        client.SilentUntil > announcedAt && client.LastMessageTime < client.SilentUntil + announcementTime;

    bool IsUnaware(MatchParticipant seat, ClientConnection client) =>
        seat.Stage == MatchParticipantState.Matched
            && (client.LastMessageTime < announcedAt + announcementTime || IsBackFromSilence(client));

    void SettleLeft(MatchParticipant seat)
    {
        var hasWon = OthersThan(seat).All(other => other.HasLeft || (IsFinished && other.Score < seat.Score));
        if (seat is { IsExcused: true, IsResultSaved: false } && !hasWon)
            CancelFor(seat);
        else
            Settle(seat, statistics: null);
    }

    bool IsWaitedFor(MatchParticipant seat) => !IsPlaying && !IsFinished
        && OthersThan(seat).Any(static other => !other.IsBot && other.IsConnected);

    /// <summary>Called when a player has left the match for good. Notifies the other players.</summary>
    protected virtual void OnLeft(MatchParticipant seat) => Show(seat, CreateMessage<IPlayerDisconnectedNotification>(seat));

    void SendCurrentState(MatchParticipant seat)
    {
        var others = OthersThan(seat).ToList();
        var present = Messages.Create<IConnectionStatusNotification>();
        present.Players = [.. others.Select(other => new AliveInfo { PlayerId = other.PlayerId, IsAlive = other.IsConnected })];
        seat.Send(present);
        foreach (var gone in others.Where(other => other.HasLeft))
            seat.Send(CreateMessage<IPlayerDisconnectedNotification>(gone));
        seat.Send(CreateScoreMessage());
        objects.ShowTo(seat);
        if (IsFinished)
            seat.Send(CreateEndMessage());
    }

    /// <summary>Starts the time limit for loading. When it ends, the slowest players are removed.</summary>
    void LimitLoading()
    {
        deadline?.Dispose();
        if (Seats.Count(static seat => seat is { IsBot: false, HasLeft: false }) > 1)
            deadline = Services.Scheduler.After(longestLoading, RemoveSlowest);
    }

    void RemoveSlowest()
    {
        var people = Seats.Where(seat => !seat.IsBot && !seat.HasLeft).ToList();
        if (people.Count < 2)
            return;
        var stage = people.Min(seat => seat.Stage);
        var slowest = people.FindAll(seat => seat.Stage == stage);
        var clients = slowest.ConvertAll(seat => seat.Connection);
        LeaveTogether(slowest);
        foreach (var client in clients)
            client?.Disconnect();
        if (!IsPlaying)
            LimitLoading(); // starts a new time limit, because other players may still be loading
    }

    /// <summary>Removes several players at once. Their results are saved first, so that no one wins by leaving last.</summary>
    void LeaveTogether(IReadOnlyCollection<MatchParticipant> leaving)
    {
        foreach (var seat in leaving)
            SettleLeft(seat);
        foreach (var seat in leaving)
            Leave(seat);
    }

    /// <summary>Continues the start of the match if the others were only waiting for a player who has left.</summary>
    void ContinueStart()
    {
        if (!HaveAll(MatchParticipantState.Loaded))
            return;
        if (HaveAll(MatchParticipantState.Ready))
            SendStart(asking: null);
        else
            ToAll(Messages.Create<IAllPlayersLoadedNotification>());
    }

    void Close()
    {
        StopPlay();
        Closed?.Invoke();
    }
}
