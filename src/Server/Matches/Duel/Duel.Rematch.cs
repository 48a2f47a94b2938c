using SwingvaleBattle;

namespace Server;

/// <summary>Two who have played want another game.</summary>
partial class Duel
{
    const int MostGames = 3;

    /// <summary>How many rivals want another game.</summary>
    const double Willing = 0.85;

    static readonly TimeSpan paymentPause = TimeSpan.FromSeconds(3);

    /// <summary>Who has asked, and what they have paid for it; nothing yet while the accounts are asked.</summary>
    readonly Dictionary<MatchSeat, Entrance?> wishes = [];

    int games = 1;

    protected override void Excuse(MatchSeat seat)
    {
        seat.IsBooked = true;
        GiveBack(seat, seat.Entrance);
    }

    /// <summary>Nobody pays for a game that won't be.</summary>
    protected override void OnLeft(MatchSeat seat)
    {
        foreach (var (player, entrance) in wishes)
        {
            if (entrance is { } paid)
                GiveBack(player, paid);
        }
        wishes.Clear();
        if (IsFinished)
            Show(seat, new GameOutA { PlayerId = seat.PlayerId });
        else
            base.OnLeft(seat);
    }

    void AskForRematch(MatchSeat seat)
    {
        var other = OpponentOf(seat);
        if (IsFinished && other.HasLeft)
            seat.Send(new GameOutA { PlayerId = other.PlayerId }); // their result wasn't there yet when it was told
        if (!IsFinished || other.HasLeft || games >= MostGames || !wishes.TryAdd(seat, null))
            return;
        Settle(seat, statistics: null);
        if (seat.IsRival)
        {
            Agree(seat, default);
            return;
        }
        PayFor(seat);
    }

    void PayFor(MatchSeat seat) => Hall.Desk.Ask(() => accounts.PayEntrance(seat.Suid, Park.StadiumId), entrance =>
    {
        if (entrance is null)
            Leave(seat);
        else if (wishes.ContainsKey(seat))
            Agree(seat, entrance.Value);
        else
            GiveBack(seat, entrance.Value); // the other one has left in the meantime
    }, failed: () => Hall.Schedule.After(paymentPause, () =>
    {
        if (wishes.ContainsKey(seat))
            PayFor(seat); // a full disk may have room again
    }));

    void Agree(MatchSeat seat, Entrance entrance)
    {
        wishes[seat] = entrance;
        ToAll(new GameRetryA { PlayerId = seat.PlayerId });
        var other = OpponentOf(seat);
        if (wishes.GetValueOrDefault(other) is not null)
            PlayAgain();
        else if (other.IsRival)
            Hall.Schedule.After(Hall.Between(1, 2.5), () => AnswerRematch(other));
    }

    /// <summary>They went home just as the other one agreed, and haven't heard of it: there is no other game.</summary>
    void CallOff(MatchSeat leaving)
    {
        foreach (var seat in Seats)
        {
            wishes[seat] = seat.Entrance;
            seat.IsBooked = true;
        }
        Leave(leaving);
    }

    void AnswerRematch(MatchSeat rival)
    {
        if (Hall.Random.NextDouble() < Willing)
            AskForRematch(rival);
        else
            Leave(rival);
    }

    void PlayAgain()
    {
        if (Seats.FirstOrDefault(static seat => !seat.IsHere) is { } gone)
        {
            Leave(gone); // a game that loses the line after the result has given the other player up
            return;
        }
        games++;
        foreach (var (seat, entrance) in wishes)
        {
            trophies[seat] += ChangeFor(seat, OutcomeOf(seat));
            seat.Entrance = entrance!.Value;
        }
        wishes.Clear();
        StartGames();
        ToAll(new GameRetryAll());
    }

    void GiveBack(MatchSeat seat, Entrance entrance)
    {
        if (!seat.IsRival)
            Hall.Book(() => accounts.Refund(seat.Suid, entrance));
    }
}
