using Swingvale;

namespace Server;

/// <summary>A match without the person: it was batted at once, and its end is announced when their own would be over.</summary>
/// <param name="length">Seconds that its players have batted.</param>
/// <param name="over">Called when its end may be told.</param>
sealed class OtherMatch(MatchHall hall, TournamentStep step, double length, Action<OtherMatch> over)
{
    /// <summary>Seconds that loading and greeting take.</summary>
    const double Prelude = 12;

    IDisposable? end;
    bool isHurried;

    public TournamentStep Step => step;

    public void Begin() => EndAfter(TimeSpan.FromSeconds(Prelude + length));

    /// <summary>The person waits: no longer than it takes to look at the bracket.</summary>
    public void Hurry()
    {
        if (!isHurried)
            EndAfter(hall.Between(1.5, 5));
        isHurried = true;
    }

    public void Stop() => end?.Dispose();

    void EndAfter(TimeSpan time)
    {
        Stop();
        end = hall.Schedule.After(time, () => over(this));
    }
}
