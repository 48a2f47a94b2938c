using Microsoft.Extensions.Logging;
using Swingvale;
using SwingvaleBattle;
using SwingvaleTable;

namespace Server;

/// <summary>A duel between two people, or between a person and a bot. They can play rematches afterwards.</summary>
sealed partial class Duel(
    MatchServices services, IDuelResultService accounts, BaseballStadium park, MatchParticipant first, MatchParticipant second)
    : TwoPlayerMatch(services, MessageFactory.Of<Protocol>(), park, [first, second])
{
    /// <summary>Each player's trophies before the current duel or rematch.</summary>
    readonly Dictionary<MatchParticipant, int> trophies =
        new() { [first] = first.Profile.Trophy, [second] = second.Profile.Trophy };

    public override void Handle(MatchParticipant seat, IMessage message)
    {
        switch (message)
        {
            case GameRetryQ: AskForRematch(seat); break;
            case GameOutQ when gameCount > 1 && IsJustAnnounced: CancelRematch(seat); break;
            case GameOutQ: HandleLeaving(seat); break;
            default: base.Handle(seat, message); break;
        }
    }

    protected override void Announce(MatchParticipant seat) => seat.Send(new BattleMatch
    {
        BattleId = Id,
        BattleKey = Key,
        UserInfo1 = first.Profile,
        UserInfo2 = second.Profile,
        PitcherId = Pitcher.PitcherBasicId,
        BallPower = BallPower,
        PitcherDifficulty = Difficulty,
        PitchingBalls = Pitches,
        TotalGold = seat.EntranceFee.Purse.Gold,
        TotalFreeGold = seat.EntranceFee.Purse.FreeGold,
        GameTime = GameTime,
    });

    protected override IMessage CreateEndMessage() => new GameEndAll { WinnerId = Winner };

    protected override Func<IMessage> CreateSaveRequest(MatchParticipant seat, IGameResultRequest? statistics)
    {
        var other = OpponentOf(seat);
        var outcome = OutcomeOf(seat);
        var report = new DuelPlayerResult
        {
            StadiumId = Park.StadiumId,
            Outcome = outcome,
            Score = seat.Score,
            OpponentScore = other.Score,
            OpponentId = other.PlayerId,
            RatedResult = GetRatedResult(seat, outcome switch { DuelOutcome.Draw => null, var end => end == DuelOutcome.Won }),
            Trophies = TrophiesOf(outcome),
            EntranceFee = seat.EntranceFee,
            IsRematch = gameCount > 1,
            Balls = seat.Balls.ToDictionary(),
            Statistics = statistics,
        };
        var othersChange = ChangeFor(other, Opposite(outcome));
        var othersTotal = trophies[other] + othersChange;
        Services.Log.LogInformation(
            "Duel {Id}: player {PlayerId} has {Outcome} with {Score} to {OpponentScore}.",
            Id, seat.PlayerId, outcome, report.Score, report.OpponentScore);
        return () =>
        {
            var result = accounts.Settle(seat.Suid, report);
            result.PlayerId = seat.PlayerId;
            result.OpponentEarnedTrophy = othersChange;
            result.OpponentTotalTrophy = othersTotal;
            return result;
        };
    }

    protected override void SendResult(MatchParticipant seat)
    {
        base.SendResult(seat);
        seat.Send(new GameResultA
        {
            PlayerId = OpponentOf(seat).PlayerId,
            Stadiums = [new StadiumData { StadiumId = Park.StadiumId, Trophy = ((GameResultA)seat.Result!).OpponentTotalTrophy }],
            OpenedStadiums = [],
            Achievements = [],
        });
    }

    DuelOutcome OutcomeOf(MatchParticipant seat)
    {
        var other = OpponentOf(seat);
        var winner = IsFinished ? Winner : !other.HasLeft ? other.PlayerId : other.IsExcused ? NoWinner : seat.PlayerId;
        return winner == seat.PlayerId ? DuelOutcome.Won : winner == NoWinner ? DuelOutcome.Draw : DuelOutcome.Lost;
    }

    static DuelOutcome Opposite(DuelOutcome outcome) => (DuelOutcome)(DuelOutcome.Won - outcome);

    /// <summary>Returns how many trophies a player wins or loses by an outcome, within the ballpark's limits.</summary>
    int ChangeFor(MatchParticipant seat, DuelOutcome outcome) => seat.IsBot
        ? Math.Max(TrophiesOf(outcome), -trophies[seat])
        : seat.EntranceFee.Trophies.Limit(TrophiesOf(outcome));

    int TrophiesOf(DuelOutcome outcome) => outcome switch
    {
        DuelOutcome.Won => Park.WinTrophy,
        DuelOutcome.Lost => -Park.DefeatTrophy,
        _ => 0,
    };
}
