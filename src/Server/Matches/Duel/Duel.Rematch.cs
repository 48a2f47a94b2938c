using SwingvaleBattle;

namespace Server;

/// <summary>Rematches: after a duel, both players can agree to play again.</summary>
partial class Duel
{
    const int MaxGames = 3;

    const double RematchProbability = 0.85;

    static readonly TimeSpan paymentPause = TimeSpan.FromSeconds(3);

    /// <summary>The players who want a rematch, with their entrance fees for it. The fee is null until it is paid.</summary>
    readonly Dictionary<MatchParticipant, PaidEntranceFee?> rematchFees = [];

    int gameCount = 1;

    protected override void CancelFor(MatchParticipant seat)
    {
        seat.IsResultSaved = true;
        Refund(seat, seat.EntranceFee);
    }

    /// <summary>Called when a player has left for good. Cancels a planned rematch and refunds the fees for it.</summary>
    protected override void OnLeft(MatchParticipant seat)
    {
        foreach (var (player, entrance) in rematchFees)
        {
            if (entrance is { } paid)
                Refund(player, paid);
        }
        rematchFees.Clear();
        if (IsFinished)
            Show(seat, new GameOutA { PlayerId = seat.PlayerId });
        else
            base.OnLeft(seat);
    }

    void AskForRematch(MatchParticipant seat)
    {
        var other = OpponentOf(seat);
        if (IsFinished && other.HasLeft)
            seat.Send(new GameOutA { PlayerId = other.PlayerId }); // the player may have missed that the opponent has left
        if (!IsFinished || other.HasLeft || gameCount >= MaxGames || !rematchFees.TryAdd(seat, null))
            return;
        Settle(seat, statistics: null);
        if (seat.IsBot)
        {
            ConfirmRematch(seat, default);
            return;
        }
        PayRematchFee(seat);
    }

    void PayRematchFee(MatchParticipant seat) =>
        Services.AccountQueue.Enqueue(() => accounts.PayEntrance(seat.Suid, Park.StadiumId), entrance =>
    {
        if (entrance is null)
            Leave(seat);
        else if (rematchFees.ContainsKey(seat))
            ConfirmRematch(seat, entrance.Value);
        else
            Refund(seat, entrance.Value); // one of the players has left during the payment
    }, failed: () => Services.Scheduler.After(paymentPause, () =>
    {
        if (rematchFees.ContainsKey(seat))
            PayRematchFee(seat); // tries again, because the failure may be temporary, such as a full disk
    }));

    void ConfirmRematch(MatchParticipant seat, PaidEntranceFee entrance)
    {
        rematchFees[seat] = entrance;
        ToAll(new GameRetryA { PlayerId = seat.PlayerId });
        var other = OpponentOf(seat);
        if (rematchFees.GetValueOrDefault(other) is not null)
            PlayAgain();
        else if (other.IsBot)
            Services.Scheduler.After(Services.RandomDelay(1, 2.5), () => AnswerRematch(other));
    }

    /// <summary>Cancels a rematch that a player left right after the announcement. Both players get their fees back.</summary>
    void CancelRematch(MatchParticipant leaving)
    {
        foreach (var seat in Seats)
        {
            rematchFees[seat] = seat.EntranceFee;
            seat.IsResultSaved = true;
        }
        Leave(leaving);
    }

    void AnswerRematch(MatchParticipant bot)
    {
        if (Services.Random.NextDouble() < RematchProbability)
            AskForRematch(bot);
        else
            Leave(bot);
    }

    void PlayAgain()
    {
        if (Seats.FirstOrDefault(static seat => !seat.IsConnected) is { } gone)
        {
            // A player's game doesn't reconnect once it has shown the result of a match, so this player won't come back.
            Leave(gone);
            return;
        }
        gameCount++;
        foreach (var (seat, entrance) in rematchFees)
        {
            trophies[seat] += ChangeFor(seat, OutcomeOf(seat));
            seat.EntranceFee = entrance!.Value;
        }
        rematchFees.Clear();
        StartGames();
        ToAll(new GameRetryAll());
    }

    void Refund(MatchParticipant seat, PaidEntranceFee entrance)
    {
        if (!seat.IsBot)
            Services.SaveResult(() => accounts.Refund(seat.Suid, entrance));
    }
}
