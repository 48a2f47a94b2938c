using Swingvale;

namespace Server;

/// <summary>What every match server asks of the players' accounts. Each mode adds its own way to book a result.</summary>
public interface IAccounts
{
    /// <summary>Null when this pass doesn't open the account.</summary>
    Entrant? FindPlayer(string accountPass, long suid);

    /// <summary>Takes a ballpark's entrance fee. Null when the park is closed to the player, or the purse too small.</summary>
    Entrance? PayEntrance(long suid, int stadiumId);

    /// <summary>Gives a fee back: there was no match. A second time it changes nothing.</summary>
    void Refund(long suid, Entrance entrance);
}

/// <summary>Who comes to a match.</summary>
/// <param name="Suid">Opens the account; nobody else learns it. 0 for somebody whom the server plays.</param>
/// <param name="Profile">As the others see the player, with the public number and the batter card.</param>
/// <param name="Balls">The player's own balls, by id.</param>
public sealed record Entrant(long Suid, UserSlimInfo Profile, IReadOnlyDictionary<int, int> Balls)
{
    /// <summary>How well they bat, by their last matches, or else by their trophies.</summary>
    public float Level { get; init; } = BattingLevel.ByTrophies(Profile.Trophy);

    /// <summary>The public numbers of their rivals in the last duels.</summary>
    public IReadOnlyList<long> LastRivals { get; init; } = [];

    /// <param name="limit">Highest ability that counts in this match.</param>
    internal MatchSeat TakeSeat(MatchHall hall, int? limit = null) => new(this, BatterOf(hall.Tables, limit));

    internal MatchBatter BatterOf(TableManager tables, int? limit)
    {
        var batter = BatterProfile.Of(tables, Profile.Batter);
        return limit is { } most ? batter with { Stats = batter.Stats.LimitedTo(most) } : batter;
    }
}

/// <summary>A fee that was paid, until the match is booked or the fee goes back.</summary>
/// <param name="Purse">What it has left.</param>
/// <param name="Trophies">How many the match can bring or take.</param>
public readonly record struct Entrance(long Id, Purse Purse, TrophyRoom Trophies = default);

/// <summary>A ballpark gives trophies up to its limit, and takes none that came from others.</summary>
/// <param name="Held">Those that the player has from it.</param>
/// <param name="Left">Those that it still has for them.</param>
public readonly record struct TrophyRoom(int Held, int Left)
{
    public int Limit(int trophies) => Math.Clamp(trophies, -Held, Left);
}

/// <param name="Gold">Bought.</param>
/// <param name="FreeGold">Earned.</param>
public readonly record struct Purse(long Gold, long FreeGold);
