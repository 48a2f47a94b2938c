using Swingvale;

namespace Server;

/// <summary>Gives match servers access to the players' accounts. Each game mode extends it to save its results.</summary>
public interface IAccountService
{
    /// <summary>Returns the player, or null if the pass doesn't belong to this account.</summary>
    Entrant? FindPlayer(string accountPass, long suid);

    /// <summary>Charges the entrance fee. Returns null if the ballpark is locked or the player can't afford it.</summary>
    PaidEntranceFee? PayEntrance(long suid, int stadiumId);

    /// <summary>Refunds the fee of a match that didn't take place. Further calls for the same fee have no effect.</summary>
    void Refund(long suid, PaidEntranceFee entrance);
}

/// <summary>A player who enters a match.</summary>
/// <param name="Suid">The account ID, or 0 for a bot.</param>
/// <param name="Profile">The profile that the other players see, including the batter.</param>
/// <param name="Balls">Number of special balls that the player owns, by ball ID.</param>
public sealed record Entrant(long Suid, UserSlimInfo Profile, IReadOnlyDictionary<int, int> Balls)
{
    /// <summary>The player's batting skill, from their latest matches or, if there are none, from their trophies.</summary>
    public float Level { get; init; } = BattingSkillLevel.ByTrophies(Profile.Trophy);

    public IReadOnlyList<long> LastOpponents { get; init; } = [];

    /// <param name="limit">The highest value of each ability in this match, or null for no limit.</param>
    internal MatchParticipant CreateSeat(MatchServices services, int? limit = null) =>
        new(this, BatterOf(services.Tables, limit));

    internal MatchBatter BatterOf(TableManager tables, int? limit)
    {
        var batter = MatchBatterFactory.Of(tables, Profile.Batter);
        return limit is { } most ? batter with { Stats = batter.Stats.LimitedTo(most) } : batter;
    }
}

/// <summary>A paid entrance fee. It is either used up when the match is settled, or refunded.</summary>
/// <param name="Purse">The player's gold after the payment.</param>
/// <param name="Trophies">How many trophies the player can win or lose in the match.</param>
public readonly record struct PaidEntranceFee(long Id, GoldBalance Purse, TrophyRange Trophies = default);

/// <summary>
/// The range in which a ballpark can change a player's trophies. All ballparks except the last have a
/// maximum, and players can only lose trophies that they have won in the same ballpark.
/// </summary>
/// <param name="Held">Trophies that the player has won in this ballpark.</param>
/// <param name="Left">Trophies that the player can still win in this ballpark.</param>
public readonly record struct TrophyRange(int Held, int Left)
{
    public int Limit(int trophies) => Math.Clamp(trophies, -Held, Left);
}

/// <param name="Gold">Bought gold.</param>
/// <param name="FreeGold">Earned gold.</param>
public readonly record struct GoldBalance(long Gold, long FreeGold);
