using Microsoft.Extensions.Logging;
using Swingvale;
using SwingvaleTable;

namespace Server;

/// <summary>What the match servers are made from.</summary>
/// <param name="Tables">The same tables as the players'.</param>
/// <param name="Curves">The paths of the pitches.</param>
/// <param name="Clock">Tests step it by hand.</param>
/// <param name="Random">Draws rivals, pitches and luck. Each server needs one of its own.</param>
/// <param name="Log">Gets reports of what should not happen.</param>
public sealed record MatchContent(TableManager Tables, PitchCurves Curves, TimeProvider Clock, Random Random, ILogger Log)
{
    public Doors Doors { get; init; } = new();

    /// <summary>The same fences as in the players' parks.</summary>
    public required ParkFences Fences { get; init; }

    /// <summary>Whether nobody but this account's player could come to a match.</summary>
    public Func<long, bool> IsAlone { get; init; } = static _ => false;

    /// <summary>
    /// Finds somebody with about this many trophies who fits the players that are there, the first of them above all.
    /// </summary>
    public required Func<IReadOnlyList<Entrant>, int, UserSlimInfo> Strangers { get; init; }
}

/// <summary>What all matches of a server share. One gate guards them: players are few, and each answer is quick.</summary>
public sealed class MatchHall(MatchContent content, Lock gate) : IDisposable
{
    /// <summary>A player has told more points than a ball can have brought.</summary>
    public static readonly EventId Doubt = new(1, nameof(Doubt));

    /// <summary>A booking that has failed is tried again.</summary>
    static readonly TimeSpan bookingPause = TimeSpan.FromSeconds(5);

    /// <summary>Players say something every other second, and the servers notice silent lines each second.</summary>
    static readonly TimeSpan timeToSpeak = TimeSpan.FromSeconds(5);

    readonly List<Action> failedBookings = [];
    IDisposable? nextTry;
    int lastId;

    /// <summary>For whoever looks in from outside; all that the server itself does runs under it.</summary>
    public Lock Gate { get; } = gate;

    public TableManager Tables => content.Tables;

    public PitchCurves Curves => content.Curves;

    public ParkFences Fences => content.Fences;

    public Func<long, bool> IsAlone => content.IsAlone;

    public Random Random => content.Random;

    public ILogger Log => content.Log;

    public Schedule Schedule { get; } = new(content.Clock, gate, content.Log);

    public Desk Desk { get; } = new(gate, content.Log);

    /// <summary>
    /// Somebody for the server to play, where a person is missing: they have come about as far as the person, and bat about as
    /// well. Dear cups and royales have nobody worse than those for whom they are made.
    /// </summary>
    /// <param name="present">Who is there already, the person first.</param>
    public Entrant FindRival(IReadOnlyList<Entrant> present, BaseballStadium park)
    {
        const float spread = 0.5f;
        var person = present[0];
        var (trophies, level) = (person.Profile.Trophy, person.Level + ((Random.NextSingle() - 0.5f) * 2 * spread));
        if (park.StadiumType != (int)StadiumType.Pvp)
        {
            trophies = Math.Max(trophies, park.StadiumOpenTrophy);
            level = Math.Max(level, BattingLevel.ByTrophies(park.StadiumOpenTrophy));
        }
        var profile = content.Strangers(present, trophies);
        // Somebody who bats better than their trophies suggest has won a lot lately, though no more than ever before.
        var streak = Random.Next(3) + (int)Math.Max(0, (level - BattingLevel.ByTrophies(profile.Trophy)) / 2);
        profile.CurrentBattleContinueWinCount = Math.Min(streak, profile.CurrentBattleContinueWinCount);
        return new(Suid: 0, profile, new Dictionary<int, int>()) { Level = level };
    }

    public int NextId() => ++lastId;

    public TimeSpan Between(double least, double most) => TimeSpan.FromSeconds(least + (Random.NextDouble() * (most - least)));

    /// <summary>
    /// This computer has slept, and nothing was heard on the line since: games elsewhere wait in vain for it, and give up. Its
    /// own player's game sleeps with it and plays on.
    /// </summary>
    public bool HasSleptThrough(Visitor line) => line.LastHeard < Schedule.AwokeAt + timeToSpeak;

    /// <summary>Writes what a match has brought into an account, however often that takes.</summary>
    /// <param name="booking">Like a question to the <see cref="Desk"/>: it may use only what no match changes.</param>
    public void Book<T>(Func<T> booking, Action<T> booked)
    {
        TryBookingsAgain(); // what was earned first comes first
        Desk.Ask(booking, booked, failed: () =>
        {
            failedBookings.Add(() => Book(booking, booked));
            nextTry?.Dispose();
            nextTry = Schedule.After(bookingPause, () => TryBookingsAgain());
        });
    }

    /// <summary>The same for what no match waits for, such as a fee that comes back.</summary>
    public void Book(Action booking) => Book(
        () =>
        {
            booking();
            return true;
        },
        static _ => { });

    /// <summary>For somebody who can't wait until they are due: a full disk may have room again.</summary>
    /// <returns>Whether there were any.</returns>
    public bool TryBookingsAgain()
    {
        var bookings = failedBookings.ToArray();
        failedBookings.Clear();
        foreach (var book in bookings)
            book();
        return bookings.Length > 0;
    }

    public void Dispose() => Schedule.Dispose();
}
