using Swingvale;
using SwingvaleTable;
using SwingvaleTournament;

namespace Server;

/// <summary>The person's own match of a cup.</summary>
sealed class CupMatch(MatchHall hall, ICupAccounts accounts, BaseballStadium park, MatchSeat player, MatchSeat rival)
    : PairMatch(hall, Vocabulary.Of<Protocol>(), park, [player, rival])
{
    /// <summary>Gets the outcome for the person, once.</summary>
    public required Action<WinLoseType> Ended { get; init; }

    /// <summary>The player waits for all that the match has brought.</summary>
    public required Action ResultSent { get; init; }

    /// <summary>The winner of an earlier round still has matches before them.</summary>
    public required Func<bool> CupGoesOn { get; init; }

    /// <summary>Whoever leaves before they can have heard of the first match pays nothing.</summary>
    public required Func<bool> MayCallOff { get; init; }

    public required Action CallOff { get; init; }

    /// <summary>The cup has taken the outcome, and nothing changes it any more.</summary>
    public bool HasEnded { get; private set; }

    /// <summary>The player still waits in the bracket: their line broke before they heard of the match.</summary>
    public void AnnounceAgain()
    {
        if (player.Stage == MatchStage.Matched)
            Announce(player);
    }

    public override void Handle(MatchSeat seat, IMessage message)
    {
        if (IsPlaying && message is PitchingStartQ pitch && Hall.Tables.PitchingBallTable.IsPlain(pitch.BallType))
            Hall.Book(() => accounts.ThrowBall(seat.Suid));
        base.Handle(seat, message);
    }

    protected override void Announce(MatchSeat seat) => seat.Send(new BattleStart
    {
        Key = Key,
        UserInfo1 = player.Profile,
        UserInfo2 = rival.Profile,
        PitcherId = Pitcher.PitcherBasicId,
        PitcherDifficulty = Difficulty,
        PitchingBalls = Pitches,
        TotalGold = seat.Entrance.Purse.Gold,
        TotalFreeGold = seat.Entrance.Purse.FreeGold,
        GameTime = GameTime,
    });

    protected override bool HasSeal(IScoreResultQ ball) => true;

    protected override void OnFinished()
    {
        base.OnFinished();
        if (player.IsBlameless && Winner != player.PlayerId)
            GiveUp(player); // they are too late, and there was no match for them
        End();
    }

    /// <summary>A film may still double the prize, and nobody waits for their farewell.</summary>
    protected override bool IsOverFor(MatchSeat seat) => false;

    /// <summary>The fee was for the whole cup: as long as that goes on, one of its later matches is simply lost.</summary>
    protected override void Excuse(MatchSeat seat)
    {
        if (!MayCallOff() && CupGoesOn())
        {
            seat.IsBlameless = false; // or it would be a draw, which shares the final's prize
            Settle(seat, statistics: null);
            return;
        }
        seat.IsBooked = true;
        CallOff();
    }

    protected override void OnLeft(MatchSeat seat)
    {
        End();
        base.OnLeft(seat);
    }

    protected override IMessage Ending() => new GameEndAll { WinnerId = (int)Winner };

    protected override Func<IMessage> Book(MatchSeat seat, IGameResultQ? statistics)
    {
        var winner = (int)(IsFinished ? Winner : rival.PlayerId);
        var verdict = VerdictOf(seat, winner == NoWinner ? null : winner == seat.PlayerId);
        return () =>
        {
            var result = accounts.Count(seat.Suid, verdict, statistics);
            result.WinnerId = winner;
            return result;
        };
    }

    protected override void SendResult(MatchSeat seat)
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
