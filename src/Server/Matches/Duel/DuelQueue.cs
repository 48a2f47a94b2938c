using SwingvaleTable;

namespace Server;

/// <summary>Players who look for an opponent: one who waits in the same ballpark, or after a while a rival.</summary>
/// <param name="pair">Gets the two who meet; nobody for the second calls a rival.</param>
sealed class DuelQueue(MatchHall hall, Action<DuelQueue.Waiting, DuelQueue.Waiting?> pair)
{
    readonly List<Waiting> waiting = [];

    /// <param name="isAlone">There is nobody who could come: a rival needs no long wait.</param>
    public void Join(Waiting player, bool isAlone)
    {
        waiting.Add(player);
        var time = isAlone ? hall.Between(0.5, 1) : hall.Between(3, 5);
        player.End = hall.Schedule.After(time, () => FindOpponent(player));
    }

    /// <returns>Those who have waited so far.</returns>
    public List<Waiting> Leave(Predicate<Waiting> isLeaving)
    {
        var leaving = waiting.FindAll(isLeaving);
        leaving.ForEach(Take);
        return leaving;
    }

    void Take(Waiting player)
    {
        player.End?.Dispose();
        waiting.Remove(player);
    }

    void FindOpponent(Waiting player)
    {
        Take(player);
        var other = waiting.Find(other => other.Park == player.Park);
        if (other is not null)
            Take(other);
        pair(player, other);
    }

    internal sealed record Waiting(Visitor Visitor, Entrant Player, Entrance Entrance, BaseballStadium Park)
    {
        public IDisposable? End { get; set; }
    }
}
