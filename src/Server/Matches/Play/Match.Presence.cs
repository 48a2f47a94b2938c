using Swingvale;

namespace Server;

/// <summary>Handles players who are disconnected, reconnect, or leave.</summary>
partial class Match
{
    /// <summary>Maximum time for loading if there is more than one person in the match.</summary>
    static readonly TimeSpan longestLoading = TimeSpan.FromSeconds(60);

    /// <summary>How long a disconnected player's seat is kept.</summary>
    static readonly TimeSpan reconnectTime = TimeSpan.FromSeconds(70);

    /// <summary>How long a disconnected player's seat is kept while the others are waiting for the start.</summary>
    static readonly TimeSpan loadingReconnectTime = TimeSpan.FromSeconds(20);

    /// <summary>How long a disconnected player's seat is kept after the match.</summary>
    static readonly TimeSpan finishedReconnectTime = TimeSpan.FromSeconds(10);

    /// <summary>
    /// Players who are disconnected within this time count as disconnected together. Games send a message every two seconds, and
    /// the server looks for silent connections every second.
    /// </summary>
    static readonly TimeSpan sameMoment = TimeSpan.FromSeconds(5);

    /// <summary>
    /// Time after the announcement of a match in which a player may not know about the match yet, because of a bad connection.
    /// Loading a ballpark always takes longer.
    /// </summary>
    static readonly TimeSpan announcementTime = TimeSpan.FromSeconds(4);

    DateTimeOffset announcedAt;

    /// <summary>Whether some players may not have received the announcement of this game yet.</summary>
    protected bool IsJustAnnounced => Services.Scheduler.Now < announcedAt + announcementTime;

    /// <summary>Called when a player is disconnected. They can come back while their seat is kept.</summary>
    public void HandleDisconnect(MatchParticipant seat)
    {
        seat.IsExcused = seat.Connection is { } client
            && (IsUnaware(seat, client) || (!IsFinished && seat.Score > 0 && Services.IsSilentSinceSleep(client)));
        (seat.Connection, seat.DisconnectedAt) = (null, Services.Scheduler.Now);
        if (seat.HasLeft)
            return;
        var gone = Messages.Create<IAliveA>();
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
        old?.Disconnect(); // the player's old connection has failed, but this server hasn't noticed it yet
        SendCurrentState(seat);
        Show(seat, CreateMessage<IReconnectB>(seat));
    }

    /// <summary>Removes a disconnected player who hasn't returned in time. Other disconnected players can still return.</summary>
    public void RemoveDisconnected(MatchParticipant seat)
    {
        if (IsLostWithAll(seat))
            ExcuseLost(seat);
        Leave(seat);
    }

    /// <summary>
    /// Called when a player leaves on purpose. After a bad connection they may have missed the start of this game, so they are
    /// first treated as disconnected.
    /// </summary>
    protected void HandleLeaving(MatchParticipant seat)
    {
        if (seat.Connection is { } client && IsBackFromSilence(client))
            HandleDisconnect(seat);
        Leave(seat);
    }

    /// <summary>Removes a player for good and settles the match for them.</summary>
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
        else if (IsPlaying && HaveAll(MatchParticipantStage.Ended))
            Finish();
    }

    /// <summary>
    /// Called when the server closes. Disconnected players leave first, including the host, whose game has already closed. The
    /// match is cancelled for the players who are still in play.
    /// </summary>
    public void HandleShutdown()
    {
        Seats.Where(IsLostWithAll).ToList().ForEach(ExcuseLost);
        LeaveTogether([.. Seats.Where(static seat => !seat.IsConnected)]);
        if (!IsFinished)
            Seats.Where(seat => !seat.IsBot && !seat.IsResultSaved && IsInPlay(seat)).ToList().ForEach(CancelFor);
        LeaveTogether([.. Seats]);
    }

    /// <summary>Returns whether the match is finished and the player's result is available.</summary>
    protected virtual bool IsOverFor(MatchParticipant seat) => IsFinished && seat.Result is not null;

    /// <summary>Cancels the match for a player who was disconnected through no fault of their own. The fee is refunded.</summary>
    protected abstract void CancelFor(MatchParticipant seat);

    /// <summary>
    /// Returns whether a player was disconnected together with all others. In this case the servers' computer was asleep or
    /// offline, and the match is cancelled for the players who don't come back.
    /// </summary>
    bool IsLostWithAll(MatchParticipant seat)
    {
        var others = OthersThan(seat).Where(static other => !other.IsBot && (!other.HasLeft || other.WasLostWithAll)).ToList();
        return !IsFinished && seat is { IsBot: false, HasLeft: false, IsConnected: false } && others.Count > 0
            // Other players may have reconnected in the meantime, so compare the times at which the players were disconnected.
            && others.TrueForAll(other => (other.DisconnectedAt - seat.DisconnectedAt).Duration() < sameMoment);
    }

    void ExcuseLost(MatchParticipant seat)
    {
        seat.WasLostWithAll = true;
        if (seat is not { IsResultSaved: false, Score: > 0 })
            return; // a player without points has already lost
        seat.IsExcused = true;
        CancelFor(seat);
    }

    /// <summary>Returns whether delayed messages are arriving that the player may have sent before this game.</summary>
    bool IsBackFromSilence(ClientConnection client) =>
        client.SilentUntil > announcedAt && client.LastMessageTime < client.SilentUntil + announcementTime;

    bool IsUnaware(MatchParticipant seat, ClientConnection client) =>
        seat.Stage == MatchParticipantStage.Matched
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

    /// <summary>Called when a player has left for good. Notifies the other players.</summary>
    protected virtual void OnLeft(MatchParticipant seat) => Show(seat, CreateMessage<IDisconnected>(seat));

    void SendCurrentState(MatchParticipant seat)
    {
        var others = OthersThan(seat).ToList();
        var present = Messages.Create<IAliveA>();
        present.Players = [.. others.Select(other => new AliveInfo { PlayerId = other.PlayerId, IsAlive = other.IsConnected })];
        seat.Send(present);
        foreach (var gone in others.Where(other => other.HasLeft))
            seat.Send(CreateMessage<IDisconnected>(gone));
        seat.Send(CreateScoreMessage());
        objects.ShowTo(seat);
        if (IsFinished)
            seat.Send(CreateEndMessage());
    }

    /// <summary>Starts the time limit for loading, after which the slowest players are removed.</summary>
    void LimitLoading()
    {
        deadline?.Dispose();
        if (Seats.Count(seat => !seat.IsBot) > 1)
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
    }

    /// <summary>Removes several players at once. All are settled first, so that none of them wins by leaving last.</summary>
    void LeaveTogether(IReadOnlyCollection<MatchParticipant> leaving)
    {
        foreach (var seat in leaving)
            SettleLeft(seat);
        foreach (var seat in leaving)
            Leave(seat);
    }

    /// <summary>Continues the start of the game if the others were only waiting for a player who has left.</summary>
    void ContinueStart()
    {
        if (!HaveAll(MatchParticipantStage.Loaded))
            return;
        if (HaveAll(MatchParticipantStage.Ready))
            SendStart(asking: null);
        else
            ToAll(Messages.Create<ILoadingEndAll>());
    }

    void Close()
    {
        StopPlay();
        OnClosed();
    }
}
