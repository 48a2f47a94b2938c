using Microsoft.Extensions.Logging;
using Swingvale;
using SwingvaleTable;

namespace Server;

/// <summary>The data and services that a match server is created with.</summary>
/// <param name="Tables">The game tables. They must be the same as in the players' games.</param>
/// <param name="Clock">The system clock. Tests replace it with one that they advance by hand.</param>
/// <param name="Random">The random source. It isn't thread-safe, so each server needs its own.</param>
/// <param name="Log">Receives errors and suspicious messages.</param>
public sealed record MatchServerOptions(TableManager Tables, PitchCurves Curves, TimeProvider Clock, Random Random, ILogger Log)
{
    public NetworkSettings NetworkSettings { get; init; } = new();

    /// <summary>The outfield fences of all ballparks. They must be the same as in the players' games.</summary>
    public required BallParkLoader Fences { get; init; }

    /// <summary>Returns whether a player is the only one online.</summary>
    public Func<long, bool> IsAlone { get; init; } = static _ => false;

    /// <summary>Selects a simulated opponent, given the players already in the match and an approximate trophy count.</summary>
    public required Func<IReadOnlyList<Entrant>, int, UserSlimInfo> SelectSimulatedPlayer { get; init; }
}

/// <summary>The services that all matches of a server share. A single lock is enough for a few players.</summary>
public sealed class MatchServices(MatchServerOptions content, Lock gate) : IDisposable
{
    /// <summary>The log event for a player who reports more points than the ball can have earned.</summary>
    public static readonly EventId SuspiciousScore = new(1, nameof(SuspiciousScore));

    static readonly TimeSpan retryDelay = TimeSpan.FromSeconds(5);

    /// <summary>
    /// Time within which a message from every connected game arrives. Games send one every two seconds, and the server looks for
    /// silent connections every second.
    /// </summary>
    static readonly TimeSpan messageTime = TimeSpan.FromSeconds(5);

    readonly List<Action> failedSaves = [];
    IDisposable? nextRetry;
    int lastId;

    /// <summary>The match lock. The server's own code runs under it, so only callers from outside need to take it.</summary>
    public Lock MatchLock { get; } = gate;

    public TableManager Tables => content.Tables;

    public PitchCurves Curves => content.Curves;

    public BallParkLoader Fences => content.Fences;

    public Func<long, bool> IsAlone => content.IsAlone;

    public Random Random => content.Random;

    public ILogger Log => content.Log;

    public MatchScheduler Scheduler { get; } = new(content.Clock, gate, content.Log);

    public AccountQueue AccountQueue { get; } = new(gate, content.Log);

    /// <summary>
    /// Creates a bot to fill a free place. Its trophies and batting skill are close to the first player's. In cups and battle
    /// royales it is at least as good as the ballpark requires.
    /// </summary>
    /// <param name="present">The players already in the match, starting with the person whom the bot should suit.</param>
    public Entrant CreateBot(IReadOnlyList<Entrant> present, BaseballStadium park)
    {
        const float spread = 0.5f;
        var person = present[0];
        var (trophies, level) = (person.Profile.Trophy, person.Level + ((Random.NextSingle() - 0.5f) * 2 * spread));
        if (park.StadiumType != (int)StadiumType.Pvp)
        {
            trophies = Math.Max(trophies, park.StadiumOpenTrophy);
            level = Math.Max(level, BattingSkillLevel.ByTrophies(park.StadiumOpenTrophy));
        }
        var profile = content.SelectSimulatedPlayer(present, trophies);
        // Bots with more skill than usual for their trophies show a longer winning streak.
        var streak = Random.Next(3) + (int)Math.Max(0, (level - BattingSkillLevel.ByTrophies(profile.Trophy)) / 2);
        profile.CurrentBattleContinueWinCount = Math.Min(streak, profile.CurrentBattleContinueWinCount);
        return new(Suid: 0, profile, new Dictionary<int, int>()) { Level = level };
    }

    public int NextId() => ++lastId;

    public TimeSpan RandomDelay(double least, double most) =>
        TimeSpan.FromSeconds(least + (Random.NextDouble() * (most - least)));

    /// <summary>
    /// Returns whether a connection has been silent since the computer was asleep. Games on other computers give up during the
    /// sleep. The local player's game sleeps as well and continues.
    /// </summary>
    public bool IsSilentSinceSleep(ClientConnection client) => client.LastMessageTime < Scheduler.AwokeAt + messageTime;

    /// <summary>Saves the result of a match to an account, and tries again until it succeeds.</summary>
    /// <param name="save">Saves the result on a worker thread, so it must not access the state of a match.</param>
    public void SaveResult<T>(Func<T> save, Action<T> saved)
    {
        RetrySaving(); // first saves older results whose saving has failed
        AccountQueue.Enqueue(save, saved, failed: () =>
        {
            failedSaves.Add(() => SaveResult(save, saved));
            nextRetry?.Dispose();
            nextRetry = Scheduler.After(retryDelay, () => RetrySaving());
        });
    }

    /// <summary>Saves a change that no match waits for, such as a refund.</summary>
    public void SaveResult(Action save) => SaveResult(
        () =>
        {
            save();
            return true;
        },
        static _ => { });

    /// <summary>Tries again at once to save all results that couldn't be saved. Returns whether there were any.</summary>
    public bool RetrySaving()
    {
        var saves = failedSaves.ToArray();
        failedSaves.Clear();
        foreach (var save in saves)
            save();
        return saves.Length > 0;
    }

    public void Dispose() => Scheduler.Dispose();
}
