using Microsoft.Extensions.Logging;
using Swingvale;
using SwingvaleTable;

namespace Server;

/// <summary>The data and services that a match server is created with.</summary>
/// <param name="Tables">The game tables. They must be the same as in the players' games.</param>
/// <param name="Clock">The system clock. Tests replace it with one that they advance by hand.</param>
/// <param name="Random">The random source. It isn't thread-safe, so each server needs its own.</param>
/// <param name="Log">The log for errors and for suspicious data from players.</param>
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

/// <summary>The services that all matches of a server share.</summary>
/// <param name="gate">The match lock. All matches of the server use the same one.</param>
public sealed class MatchServices(MatchServerOptions content, Lock gate) : IDisposable
{
    /// <summary>The log event for a player who reports more points than the ball can have earned.</summary>
    public static readonly EventId SuspiciousScore = new(1, nameof(SuspiciousScore));

    static readonly TimeSpan retryDelay = TimeSpan.FromSeconds(5);

    /// <summary>Time in which each connected client sends a message after the servers' computer has woken from sleep.</summary>
    static readonly TimeSpan messageTime = TimeSpan.FromSeconds(5);

    readonly List<Action> failedSaves = [];
    IDisposable? nextRetry;
    int lastId;

    /// <summary>The lock that protects the server's matches. Handlers of messages and delayed actions already hold it.</summary>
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
    /// Creates a bot for a free place in a match. Its trophies and skill are close to those of the first player in the list. In
    /// cups and battle royales, they are higher if the ballpark requires more trophies than this player has.
    /// </summary>
    /// <param name="present">The players already in the match, starting with the one whom the bot is matched to.</param>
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
        // Bots that are better than their trophies suggest can show a longer winning streak, as is usual for such players.
        var streak = Random.Next(3) + (int)Math.Max(0, (level - BattingSkillLevel.ByTrophies(profile.Trophy)) / 2);
        profile.CurrentBattleContinueWinCount = Math.Min(streak, profile.CurrentBattleContinueWinCount);
        return new(Suid: 0, profile, new Dictionary<int, int>()) { Level = level };
    }

    public int NextId() => ++lastId;

    public TimeSpan RandomDelay(double least, double most) =>
        TimeSpan.FromSeconds(least + (Random.NextDouble() * (most - least)));

    /// <summary>
    /// Returns whether a client has been silent since about the time when the servers' computer woke from sleep. The client was
    /// then probably disconnected because of the sleep.
    /// </summary>
    public bool IsSilentSinceSleep(ClientConnection client) => client.LastMessageTime < Scheduler.AwokeAt + messageTime;

    /// <summary>Saves the result of a match to an account. If this fails, it is repeated later.</summary>
    /// <param name="save">Saves the result. It runs on a worker thread, so it must not access the state of a match.</param>
    /// <param name="saved">Called under the match lock when the result has been saved.</param>
    public void SaveResult<T>(Func<T> save, Action<T> saved)
    {
        RetrySaving(); // saves older results before this one, if they couldn't be saved earlier
        AccountQueue.Enqueue(save, saved, failed: () =>
        {
            failedSaves.Add(() => SaveResult(save, saved));
            nextRetry?.Dispose();
            nextRetry = Scheduler.After(retryDelay, () => RetrySaving());
        });
    }

    /// <summary>Saves a change to an account, such as a refund. If this fails, it is repeated later.</summary>
    public void SaveResult(Action save) => SaveResult(
        () =>
        {
            save();
            return true;
        },
        static _ => { });

    /// <summary>Tries again to save all results that couldn't be saved. Returns true if there were any.</summary>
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
