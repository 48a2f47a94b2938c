using Swingvale;
using SwingvaleTable;

namespace Server;

/// <summary>A match of two players. Points that one player wins are taken from the other.</summary>
abstract class TwoPlayerMatch(MatchServices services, MessageFactory messages, BaseballStadium park, MatchParticipant[] seats)
    : Match(services, messages, park, seats)
{
    protected const long NoWinner = -1;

    /// <summary>The winner's player ID, or <see cref="NoWinner"/> for a draw. Only valid after the end of the match.</summary>
    protected long Winner { get; private set; } = NoWinner;

    public override MatchParticipant VictimOf(MatchParticipant striker) => OpponentOf(striker);

    protected override bool IsInPlay(MatchParticipant seat) => Seats.All(static each => each.Score > 0 && !each.HasLeft);

    protected override void OnFinished() => Winner = FindWinner();

    protected override void TransferPoints(MatchParticipant seat, int points)
    {
        var other = OpponentOf(seat);
        if (points > 0)
            points = TwoPlayerScoring.ProtectPoints(other.Batter.Passives, points, Services.Random, other.UsedGuardSkills);
        (seat.Score, other.Score) = TwoPlayerScoring.Transfer(seat.Score, other.Score, points);
    }

    /// <summary>
    /// Returns the winner's player ID, or <see cref="NoWinner"/> for a draw. If one player has left, the other one wins.
    /// Otherwise, the higher score wins. If the loser was disconnected through no fault of their own, the match is a draw.
    /// </summary>
    protected long FindWinner()
    {
        var (first, second) = (Seats[0], Seats[1]);
        var lead = first.HasLeft == second.HasLeft ? first.Score - second.Score : first.HasLeft ? -1 : 1;
        var (winner, loser) = lead > 0 ? (first, second) : (second, first);
        return lead == 0 || loser.IsExcused ? NoWinner : winner.PlayerId;
    }

    /// <summary>Returns the result from which the player's batting skill is estimated.</summary>
    /// <param name="isWon">Whether the player has won, or null for a draw.</param>
    protected BattingSkillRating GetRatedResult(MatchParticipant seat, bool? isWon) =>
        BattingSkillRating.OfPair(OpponentOf(seat).Level, isWon, seat.Score / (2f * Park.GoalScore), Effort);

    protected MatchParticipant OpponentOf(MatchParticipant seat) => seat == Seats[0] ? Seats[1] : Seats[0];
}
