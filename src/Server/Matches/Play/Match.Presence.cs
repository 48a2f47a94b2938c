using Swingvale;

namespace Server;

/// <summary>Players who lose the connection, come back, or leave.</summary>
partial class Match
{
    /// <summary>How long one person waits for another to load.</summary>
    static readonly TimeSpan longestLoading = TimeSpan.FromSeconds(60);

    /// <summary>How long a player who has lost the connection keeps the seat.</summary>
    static readonly TimeSpan patience = TimeSpan.FromSeconds(70);

    /// <summary>The same where others can't begin without them.</summary>
    static readonly TimeSpan loadingPatience = TimeSpan.FromSeconds(20);

    /// <summary>Once nothing more is to come. Most have simply gone, but the result may have been lost with the line.</summary>
    static readonly TimeSpan farewell = TimeSpan.FromSeconds(10);

    /// <summary>The servers notice silent lines each second, and their players say something every other one.</summary>
    static readonly TimeSpan sameMoment = TimeSpan.FromSeconds(5);

    /// <summary>
    /// Until news of a game has reached a player on a bad line, and the servers what they did before. No ballpark loads as fast.
    /// </summary>
    static readonly TimeSpan timeToHear = TimeSpan.FromSeconds(4);

    DateTimeOffset announcedAt;

    /// <summary>Somebody may still act without knowing of this game.</summary>
    protected bool IsNews => Hall.Schedule.Now < announcedAt + timeToHear;

    /// <summary>The connection is gone; the player may be back soon.</summary>
    public void Lose(MatchSeat seat)
    {
        seat.IsBlameless = seat.Visitor is { } line
            && (IsUnaware(seat, line) || (!IsFinished && seat.Score > 0 && Hall.HasSleptThrough(line)));
        (seat.Visitor, seat.LostAt) = (null, Hall.Schedule.Now);
        if (seat.HasLeft)
            return;
        var gone = Words.New<IAliveA>();
        gone.Players = [new AliveInfo { PlayerId = seat.PlayerId }];
        ToAll(gone);
        seat.Patience?.Dispose();
        seat.Patience = Hall.Schedule.After(
            IsOverFor(seat) ? farewell : IsWaitedFor(seat) ? loadingPatience : patience, () => GiveUp(seat));
    }

    public void TakeBack(MatchSeat seat, Visitor visitor)
    {
        var old = seat.Visitor;
        if (old == visitor)
            return; // they have asked twice
        seat.Patience?.Dispose();
        seat.Ball.Forgive();
        (seat.Visitor, seat.IsBlameless) = (visitor, false);
        visitor.Seat = seat;
        old?.HangUp(); // its end was not noticed yet
        TellMissed(seat);
        Show(seat, About<IReconnectB>(seat));
    }

    /// <summary>A player who was lost doesn't come back. Others who were lost with them still may.</summary>
    public void GiveUp(MatchSeat seat)
    {
        if (IsLostWithAll(seat))
            ExcuseLost(seat);
        Leave(seat);
    }

    /// <summary>They go by themselves. If their line was silent until now, they may not know of this game.</summary>
    protected void TakeFarewell(MatchSeat seat)
    {
        if (seat.Visitor is { } line && IsBackFromSilence(line))
            Lose(seat);
        Leave(seat);
    }

    /// <summary>Gone for good. The first to leave a game that is not over has lost it.</summary>
    public void Leave(MatchSeat seat)
    {
        if (seat.HasLeft)
            return;
        seat.HasLeft = true;
        seat.Patience?.Dispose();
        SettleLeft(seat);
        seat.Visitor = null;
        OnLeft(seat);
        if (Seats.All(each => each.HasLeft || each.IsRival))
            Close();
        else if (!IsPlaying && !IsFinished)
            GoOnWithout();
        else if (IsPlaying && HaveAll(MatchStage.Ended))
            Finish();
    }

    /// <summary>
    /// The server closes: nobody's game stays open on the account. Whoever has closed it with their own game went first, and for
    /// the others there was no match.
    /// </summary>
    public void BreakOff()
    {
        Seats.Where(IsLostWithAll).ToList().ForEach(ExcuseLost);
        LeaveTogether([.. Seats.Where(static seat => !seat.IsHere)]);
        if (!IsFinished) // whoever has lost already stays so
            Seats.Where(seat => !seat.IsRival && !seat.IsBooked && IsIn(seat)).ToList().ForEach(Excuse);
        LeaveTogether([.. Seats]);
    }

    /// <summary>The player has all that they came for.</summary>
    protected virtual bool IsOverFor(MatchSeat seat) => IsFinished && seat.Result is not null;

    /// <summary>For this player there was no match, and they couldn't help it. A fee for the game goes back.</summary>
    protected abstract void Excuse(MatchSeat seat);

    /// <summary>
    /// If all were lost at once, the servers' computer has slept, or its own line was gone: then there was no match for those who
    /// don't come back.
    /// </summary>
    bool IsLostWithAll(MatchSeat seat)
    {
        var others = OthersThan(seat).Where(static other => !other.IsRival && (!other.HasLeft || other.WasLostWithAll)).ToList();
        return !IsFinished && seat is { IsRival: false, HasLeft: false, IsHere: false } && others.Count > 0
            && others.TrueForAll(other => (other.LostAt - seat.LostAt).Duration() < sameMoment); // some may be back
    }

    void ExcuseLost(MatchSeat seat)
    {
        seat.WasLostWithAll = true;
        if (seat is not { IsBooked: false, Score: > 0 })
            return; // whoever was out already stays so
        seat.IsBlameless = true;
        Excuse(seat);
    }

    /// <summary>What arrives now was said before the news of this game had come through.</summary>
    bool IsBackFromSilence(Visitor line) =>
        line.SilentUntil > announcedAt && line.LastHeard < line.SilentUntil + timeToHear;

    bool IsUnaware(MatchSeat seat, Visitor line) =>
        seat.Stage == MatchStage.Matched && (line.LastHeard < announcedAt + timeToHear || IsBackFromSilence(line));

    void SettleLeft(MatchSeat seat)
    {
        var hasWon = OthersThan(seat).All(other => other.HasLeft || (IsFinished && other.Score < seat.Score));
        if (seat is { IsBlameless: true, IsBooked: false } && !hasWon)
            Excuse(seat);
        else
            Settle(seat, statistics: null);
    }

    bool IsWaitedFor(MatchSeat seat) => !IsPlaying && !IsFinished
        && OthersThan(seat).Any(static other => !other.IsRival && other.IsHere);

    /// <summary>Tells the others, and shares out what a player leaves behind.</summary>
    protected virtual void OnLeft(MatchSeat seat) => Show(seat, About<IDisconnected>(seat));

    /// <summary>How everything stands now: it was reported while the player was away.</summary>
    void TellMissed(MatchSeat seat)
    {
        var others = OthersThan(seat).ToList();
        var present = Words.New<IAliveA>();
        present.Players = [.. others.Select(other => new AliveInfo { PlayerId = other.PlayerId, IsAlive = other.IsHere })];
        seat.Send(present);
        foreach (var gone in others.Where(other => other.HasLeft))
            seat.Send(About<IDisconnected>(gone));
        seat.Send(Standing());
        objects.ShowTo(seat);
        if (IsFinished)
            seat.Send(Ending());
    }

    /// <summary>Somebody may stay connected and still never be ready: then they have to go.</summary>
    void LimitLoading()
    {
        deadline?.Dispose();
        if (Seats.Count(seat => !seat.IsRival) > 1)
            deadline = Hall.Schedule.After(longestLoading, DropSlowest);
    }

    void DropSlowest()
    {
        var persons = Seats.Where(seat => !seat.IsRival && !seat.HasLeft).ToList();
        if (persons.Count < 2)
            return; // nobody waits
        var stage = persons.Min(seat => seat.Stage);
        var slowest = persons.FindAll(seat => seat.Stage == stage);
        var visitors = slowest.ConvertAll(seat => seat.Visitor);
        LeaveTogether(slowest);
        foreach (var visitor in visitors)
            visitor?.HangUp();
    }

    /// <summary>Nobody wins because the others went a moment earlier.</summary>
    void LeaveTogether(IReadOnlyCollection<MatchSeat> leaving)
    {
        foreach (var seat in leaving)
            SettleLeft(seat);
        foreach (var seat in leaving)
            Leave(seat);
    }

    /// <summary>Nobody waits any longer for somebody who has gone.</summary>
    void GoOnWithout()
    {
        if (!HaveAll(MatchStage.Loaded))
            return;
        if (HaveAll(MatchStage.Ready))
            TellStart(asking: null);
        else
            ToAll(Words.New<ILoadingEndAll>());
    }

    void Close()
    {
        StopPlay();
        Over();
    }
}
