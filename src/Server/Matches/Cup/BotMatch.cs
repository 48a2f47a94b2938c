using Swingvale;

namespace Server;

/// <summary>
/// A simulated match between two bots in a cup. The result is usually announced after the time that a real match would take.
/// </summary>
/// <param name="length">How long the players have batted, in seconds.</param>
/// <param name="over">Called when the result can be announced.</param>
sealed class BotMatch(MatchServices services, TournamentStep step, double length, Action<BotMatch> over)
{
    /// <summary>Time for loading and introductions, in seconds.</summary>
    const double IntroTime = 12;

    IDisposable? end;
    bool isHurried;

    public TournamentStep Step => step;

    public void Begin() => EndAfter(TimeSpan.FromSeconds(IntroTime + length));

    /// <summary>Announces the result within a few seconds, because the player is waiting for it.</summary>
    public void ShortenDelay()
    {
        if (!isHurried)
            EndAfter(services.RandomDelay(1.5, 5));
        isHurried = true;
    }

    public void Stop() => end?.Dispose();

    void EndAfter(TimeSpan time)
    {
        Stop();
        end = services.Scheduler.After(time, () => over(this));
    }
}
