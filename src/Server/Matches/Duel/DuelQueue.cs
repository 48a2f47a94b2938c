using SwingvaleTable;

namespace Server;

/// <summary>The queue of players who are waiting for a duel. If no other player comes, the opponent is a bot.</summary>
/// <param name="pair">Called with the two players of a new duel. If the second one is null, the opponent is a bot.</param>
sealed class DuelQueue(MatchServices services, Action<DuelQueue.Waiting, DuelQueue.Waiting?> pair)
{
    readonly List<Waiting> waiting = [];

    /// <summary>Adds a player to the queue. If no other player is online, a bot comes almost at once.</summary>
    public void Join(Waiting player)
    {
        waiting.Add(player);
        var time = services.IsAlone(player.Player.Suid) ? services.RandomDelay(0.5, 1) : services.RandomDelay(3, 5);
        player.End = services.Scheduler.After(time, () => FindOpponent(player));
    }

    /// <summary>Removes players from the queue and returns them.</summary>
    public List<Waiting> Leave(Predicate<Waiting> isLeaving)
    {
        var leaving = waiting.FindAll(isLeaving);
        leaving.ForEach(Remove);
        return leaving;
    }

    void Remove(Waiting player)
    {
        player.End?.Dispose();
        waiting.Remove(player);
    }

    void FindOpponent(Waiting player)
    {
        Remove(player);
        var other = waiting.Find(other => other.Park == player.Park);
        if (other is not null)
            Remove(other);
        pair(player, other);
    }

    internal sealed record Waiting(ClientConnection Connection, Entrant Player, PaidEntranceFee Entrance, BaseballStadium Park)
    {
        public IDisposable? End { get; set; }
    }
}
