using Swingvale;
using SwingvaleTable;

namespace Server;

/// <summary>Players who look for an opponent. Whoever waits in the same ballpark is taken first, else a rival comes.</summary>
sealed class DuelQueue(DuelHall hall, Action<BaseballStadium, DuelSeat, DuelSeat> begin)
{
    readonly List<Waiting> waiting = [];

    public void Join(DuelVisitor visitor, long suid, UserSlimInfo profile, Purse purse, BaseballStadium park)
    {
        var entry = new Waiting(visitor, suid, profile, purse, park);
        waiting.Add(entry);
        entry.End = hall.Schedule.After(hall.Between(3, 5), () => FindOpponent(entry));
    }

    /// <summary>The fee goes back to whoever leaves before a match.</summary>
    /// <returns>False for somebody who doesn't wait, or no longer.</returns>
    public bool Leave(DuelVisitor visitor)
    {
        if (waiting.Find(entry => entry.Visitor == visitor) is not { } leaving)
            return false;
        Take(leaving);
        hall.Ledger.Refund(leaving.Suid, leaving.Park.StadiumId);
        return true;
    }

    void Take(Waiting entry)
    {
        entry.End?.Dispose();
        waiting.Remove(entry);
    }

    void FindOpponent(Waiting player)
    {
        Take(player);
        var other = waiting.Find(entry => entry.Park == player.Park && entry.Suid != player.Suid);
        if (other is not null)
            Take(other);
        begin(player.Park, TakeSeat(player), other is not null ? TakeSeat(other) : RivalProfile.Draw(hall, player.Profile));
    }

    DuelSeat TakeSeat(Waiting player)
    {
        var batter = BatterProfile.Of(hall.Tables, player.Profile.Batter);
        return player.Visitor.Seat = new(player.Profile, batter)
        {
            Suid = player.Suid,
            Visitor = player.Visitor,
            Purse = player.Purse,
        };
    }

    sealed record Waiting(DuelVisitor Visitor, long Suid, UserSlimInfo Profile, Purse Purse, BaseballStadium Park)
    {
        public IDisposable? End { get; set; }
    }
}
