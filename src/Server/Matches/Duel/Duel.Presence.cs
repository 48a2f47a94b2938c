using Swingvale;
using SwingvaleBattle;

namespace Server;

/// <summary>Players who lose the connection, come back, or leave.</summary>
partial class Duel
{
    /// <summary>The connection is gone; the player may be back soon.</summary>
    public void Lose(DuelSeat seat)
    {
        seat.Visitor = null;
        if (seat.HasLeft)
            return;
        if (isFinished && seat.Result is not null)
        {
            Leave(seat);
            return;
        }
        ToAll(new AliveA { AliveInfo = new AliveInfo { PlayerId = seat.PlayerId } });
        seat.Patience?.Dispose();
        seat.Patience = hall.Schedule.After(patience, () => Leave(seat));
    }

    public void TakeBack(DuelSeat seat, DuelVisitor visitor)
    {
        seat.Patience?.Dispose();
        var old = seat.Visitor;
        seat.Visitor = visitor;
        visitor.Seat = seat;
        old?.HangUp(); // its end was not noticed yet
        if (isFinished)
            seat.Send(new GameEndAll { WinnerId = winner }); // it was told while nobody listened
        OpponentOf(seat).Send(new ReconnectB { PlayerId = seat.PlayerId });
    }

    /// <summary>Gone for good. Who is the first to leave a game that is not over has lost it.</summary>
    public void Leave(DuelSeat seat)
    {
        if (seat.HasLeft)
            return;
        seat.HasLeft = true;
        seat.Patience?.Dispose();
        Settle(seat, statistics: null);
        seat.Visitor = null;

        var other = OpponentOf(seat);
        foreach (var waiting in seats.Where(each => each.WantsRematch && !each.IsRival))
        {
            waiting.WantsRematch = false;
            hall.Ledger.Refund(waiting.Suid, park.StadiumId);
        }
        other.Send(isFinished ? new GameOutA { PlayerId = seat.PlayerId } : new Disconnected { PlayerId = seat.PlayerId });
        if (seats.All(each => each.HasLeft || each.IsRival))
            Close();
        else if (!isPlaying && !isFinished)
            LetAloneBegin();
    }

    /// <summary>The server closes: nobody's game stays open on the account.</summary>
    public void BreakOff() => LeaveTogether(seats);

    /// <summary>Nobody wins because the others went a moment earlier.</summary>
    void LeaveTogether(IReadOnlyCollection<DuelSeat> leaving)
    {
        foreach (var seat in leaving)
            Settle(seat, statistics: null);
        foreach (var seat in leaving)
            Leave(seat);
    }

    /// <summary>Somebody may stay connected and still never be ready: then he has to go.</summary>
    void LimitLoading()
    {
        deadline?.Dispose();
        if (rival is null)
            deadline = hall.Schedule.After(longestLoading, DropSlowest);
    }

    void DropSlowest()
    {
        if (seats.Any(seat => seat.HasLeft))
            return; // nobody waits
        var stage = seats.Min(seat => seat.Stage);
        var slowest = seats.Where(seat => seat.Stage == stage).ToList();
        var visitors = slowest.ConvertAll(seat => seat.Visitor);
        LeaveTogether(slowest);
        foreach (var visitor in visitors)
            visitor?.HangUp();
    }

    /// <summary>Who waits for somebody who has gone waits no longer.</summary>
    void LetAloneBegin()
    {
        var left = seats.First(seat => !seat.HasLeft);
        if (left.Stage == DuelStage.Loaded)
            left.Send(new LoadingEndAll());
        else if (left.Stage == DuelStage.Ready)
            OnGameStart(left);
    }

    void Close()
    {
        deadline?.Dispose();
        rival?.Rest();
        objects.Clear();
        Over();
    }
}
