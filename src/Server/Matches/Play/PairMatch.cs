using Swingvale;
using SwingvaleTable;

namespace Server;

/// <summary>A match of two. What one wins, the other loses, and one's end is the end of both.</summary>
abstract class PairMatch(MatchHall hall, Vocabulary words, BaseballStadium park, MatchSeat[] pair)
    : Match(hall, words, park, pair)
{
    public override MatchSeat VictimOf(MatchSeat striker) => OpponentOf(striker);

    protected override bool IsIn(MatchSeat seat) => Seats.All(static each => each.Score > 0 && !each.HasLeft);

    protected override void Award(MatchSeat seat, int points)
    {
        var other = OpponentOf(seat);
        if (points > 0)
            points = TugOfWar.Guard(other.Batter.Passives, points, Hall.Random, other.Guards);
        (seat.Score, other.Score) = TugOfWar.Pull(seat.Score, other.Score, points);
    }

    protected MatchSeat OpponentOf(MatchSeat seat) => seat == Seats[0] ? Seats[1] : Seats[0];
}
