using Swingvale;
using SwingvaleTable;
using SwingvaleTournament;

namespace Server;

/// <summary>A match in a cup between a human player and a bot.</summary>
sealed class CupMatch(
    MatchServices services, ICupResultService accounts, BaseballStadium park, MatchParticipant player, MatchParticipant opponent)
    : TwoPlayerMatch(services, MessageFactory.Of<Protocol>(), park, [player, opponent])
{
    /// <summary>Called once, with the final outcome for the human player.</summary>
    public required Action<WinLoseType> Ended { get; init; }

    /// <summary>Called after the result of the match was sent to the player.</summary>
    public required Action ResultSent { get; init; }

    /// <summary>
    /// Returns whether the match is cancelled for a player who was disconnected through no fault of their own. This is the case
    /// in the player's first match, after the servers' computer was asleep, and when the cup is over. Otherwise, the match counts
    /// as lost.
    /// </summary>
    public required Func<bool> CanCancel { get; init; }

    /// <summary>Cancels the whole cup and refunds the entrance fee, unless the cup is already over.</summary>
    public required Action Cancel { get; init; }

    /// <summary>Whether the outcome is final and has been reported to the cup.</summary>
    public bool HasEnded { get; private set; }

    /// <summary>Announces the match again if the player may have missed the announcement.</summary>
    public void AnnounceAgain()
    {
        if (player.Stage == MatchParticipantState.Matched)
            Announce(player);
    }

    /// <summary>Returns the pitcher's strength against this player's batter.</summary>
    public override float PowerAgainst(MatchParticipant seat) =>
        PitcherExtensions.CalculatePower(seat.Batter.Stats, Services.Tables.GameModifier);

    public override void Handle(MatchParticipant seat, IMessage message)
    {
        if (IsPlaying && message is PitchingStartQ pitch && Services.Tables.PitchingBallTable.UsesSelectedBall(pitch.BallType))
            Services.SaveResult(() => accounts.ThrowBall(seat.Suid));
        base.Handle(seat, message);
    }

    protected override void Announce(MatchParticipant seat) => seat.Send(new BattleStart
    {
        Key = Key,
        UserInfo1 = player.Profile,
        UserInfo2 = opponent.Profile,
        PitcherId = Pitcher.PitcherBasicId,
        PitcherDifficulty = Difficulty,
        PitchingBalls = Pitches,
        TotalGold = seat.EntranceFee.Purse.Gold,
        TotalFreeGold = seat.EntranceFee.Purse.FreeGold,
        GameTime = GameTime,
    });

    protected override bool HasValidChecksum(IScoreReport ball) => true;

    protected override void OnFinished()
    {
        base.OnFinished();
        if (player.IsExcused && Winner != player.PlayerId)
            RemoveDisconnected(player); // the cup needs the outcome now, so don't wait for the player
        End();
    }

    /// <summary>Always false, because the cup continues after a match. Players keep the usual time to reconnect.</summary>
    protected override bool IsOverFor(MatchParticipant seat) => false;

    protected override void CancelFor(MatchParticipant seat)
    {
        if (!CanCancel())
        {
            // Count the match as a defeat. An excused player would get a draw, which pays half of the prize in the final.
            seat.IsExcused = false;
            Settle(seat, statistics: null);
            return;
        }
        seat.IsResultSaved = true;
        Cancel();
    }

    protected override void OnLeft(MatchParticipant seat)
    {
        End();
        base.OnLeft(seat);
    }

    protected override IMessage CreateEndMessage() => new GameEndAll { WinnerId = (int)Winner };

    protected override Func<IMessage> CreateSaveRequest(MatchParticipant seat, IGameResultRequest? statistics)
    {
        var winner = (int)(IsFinished ? Winner : opponent.PlayerId);
        var rating = GetRatedResult(seat, winner == NoWinner ? null : winner == seat.PlayerId);
        return () =>
        {
            var result = accounts.Count(seat.Suid, rating, statistics);
            result.WinnerId = winner;
            return result;
        };
    }

    protected override void SendResult(MatchParticipant seat)
    {
        base.SendResult(seat);
        ResultSent();
    }

    void End()
    {
        if (HasEnded)
            return;
        HasEnded = true;
        var winner = FindWinner();
        Ended(winner == NoWinner ? WinLoseType.Draw : winner == player.PlayerId ? WinLoseType.Win : WinLoseType.Lose);
    }
}
