using Swingvale;

namespace Server;

/// <summary>Gives match servers access to players' accounts. Each multiplayer mode extends it to save its results.</summary>
public interface IMatchEntryService
{
    /// <summary>Returns the player, or null if this secret login ID doesn't belong to the account.</summary>
    Entrant? FindPlayer(string accountPass, long suid);

    /// <summary>Charges the entrance fee. Returns null if the ballpark is locked or the player can't afford it.</summary>
    PaidEntranceFee? PayEntrance(long suid, int stadiumId);

    /// <summary>Refunds the fee of a match that didn't take place. Further calls for the same fee have no effect.</summary>
    void Refund(long suid, PaidEntranceFee entrance);
}

/// <summary>A player who enters a match.</summary>
/// <param name="Suid">The account ID, or 0 for a bot.</param>
/// <param name="Profile">The profile that the other players see, including the batter.</param>
/// <param name="Balls">Number of special balls of each kind that the player owns.</param>
public sealed record Entrant(long Suid, UserSlimInfo Profile, IReadOnlyDictionary<int, int> Balls)
{
    /// <summary>The player's estimated skill level. By default, it is estimated from the player's trophies.</summary>
    public float Level { get; init; } = BattingSkillLevel.ByTrophies(Profile.Trophy);

    public IReadOnlyList<long> LastOpponents { get; init; } = [];

    /// <summary>Creates the player's place in a match.</summary>
    /// <param name="limit">The highest value of each of the batter's abilities in this match, or null for no limit.</param>
    internal MatchParticipant CreateSeat(MatchServices services, int? limit = null) =>
        new(this, BatterOf(services.Tables, limit));

    internal MatchBatter BatterOf(TableManager tables, int? limit)
    {
        var batter = MatchBatterFactory.Of(tables, Profile.Batter);
        return limit is { } most ? batter with { Stats = batter.Stats.LimitedTo(most) } : batter;
    }
}

/// <summary>The entrance fee that a player has paid for a match. It is refunded if the match doesn't take place.</summary>
/// <param name="Purse">The player's gold after the payment.</param>
/// <param name="Trophies">How many trophies the player can lose or win at most in this match.</param>
public readonly record struct PaidEntranceFee(long Id, GoldBalance Purse, TrophyChangeLimits Trophies = default);

/// <summary>How many trophies a player can lose or win in a ballpark.</summary>
/// <param name="Held">The trophies that the player has won in this ballpark. The player can't lose more than these.</param>
/// <param name="Left">The trophies that the player can still win. All ballparks except the last have a maximum.</param>
public readonly record struct TrophyChangeLimits(int Held, int Left)
{
    public int Limit(int trophies) => Math.Clamp(trophies, -Held, Left);
}

/// <summary>A player's gold.</summary>
/// <param name="Gold">Gold that the player has bought.</param>
/// <param name="FreeGold">Gold that the player has earned.</param>
public readonly record struct GoldBalance(long Gold, long FreeGold);
