using Swingvale;
using SwingvaleTable;
using SwingvaleTournament;

namespace Server;

/// <summary>The person's own match of a cup.</summary>
sealed class CupMatch(MatchHall hall, ICupAccounts accounts, BaseballStadium park, MatchSeat player, MatchSeat rival)
    : PairMatch(hall, Vocabulary.Of<Protocol>(), park, [player, rival])
{
    const int NoWinner = -1;

    WinLoseType outcome;

    /// <summary>Gets the outcome for the person, once; leaving is a defeat.</summary>
    public required Action<WinLoseType> Ended { get; init; }

    /// <summary>The player waits for all that the match has brought.</summary>
    public required Action ResultSent { get; init; }

    public bool HasEnded => outcome != WinLoseType.None;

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

    protected override void OnFinished() => End(
        player.Score == rival.Score ? WinLoseType.Draw : player.Score > rival.Score ? WinLoseType.Win : WinLoseType.Lose);

    protected override void OnLeft(MatchSeat seat)
    {
        End(WinLoseType.Lose);
        base.OnLeft(seat);
    }

    protected override IMessage Ending() => new GameEndAll { WinnerId = Winner };

    protected override Func<IMessage> Book(MatchSeat seat, IGameResultQ? statistics)
    {
        var winner = Winner;
        return () =>
        {
            var result = accounts.Count(seat.Suid, statistics);
            result.WinnerId = winner;
            return result;
        };
    }

    protected override void SendResult(MatchSeat seat)
    {
        base.SendResult(seat);
        ResultSent();
    }

    int Winner => outcome switch
    {
        WinLoseType.Draw => NoWinner,
        WinLoseType.Win => (int)player.PlayerId,
        _ => (int)rival.PlayerId,
    };

    void End(WinLoseType how)
    {
        if (HasEnded)
            return;
        outcome = how;
        Ended(how);
    }
}
