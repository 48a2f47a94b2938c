using Swingvale;

namespace Server;

/// <summary>A simulated match between two bots in a cup. Its result is usually announced when a real match would end.</summary>
/// <param name="length">The length of the match without loading, in seconds.</param>
/// <param name="over">Called when it is time to announce the result.</param>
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
