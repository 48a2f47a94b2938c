using Swingvale;
using SwingvaleBattle;

namespace Server;

/// <summary>What duels ask of the players' accounts, and the only way in which a duel changes them.</summary>
public interface IMatchLedger
{
    /// <summary>
    /// The profile that an opponent sees, with the player's public number and batter card; null when this pass doesn't
    /// open the account.
    /// </summary>
    UserSlimInfo? FindPlayer(string accountPass, long suid);

    /// <summary>Takes a ballpark's entrance fee and tells what gold is left, or null when there is too little.</summary>
    Purse? PayEntrance(long suid, int stadiumId);

    /// <summary>Gives the last entrance fee back: there was no opponent.</summary>
    void Refund(long suid, int stadiumId);

    /// <summary>
    /// Books a duel and answers with everything that the result screen shows. Called once for each player and duel, also
    /// for one who left before its end.
    /// </summary>
    GameResultA Settle(long suid, DuelReport report);
}

/// <param name="Gold">Bought.</param>
/// <param name="FreeGold">Earned.</param>
public readonly record struct Purse(long Gold, long FreeGold);

public enum DuelOutcome { Lost, Draw, Won }

/// <summary>How a duel went for one of its players.</summary>
public sealed record DuelReport
{
    public required int StadiumId { get; init; }
    public required DuelOutcome Outcome { get; init; }
    public required int Score { get; init; }
    public required int OpponentScore { get; init; }

    /// <summary>What the ballpark promises or takes for this outcome; the account may have less to lose, or be full.</summary>
    public required int Trophies { get; init; }

    /// <summary>The two have just played before.</summary>
    public bool IsRematch { get; init; }

    /// <summary>How many of the player's own balls were thrown, by id.</summary>
    public IReadOnlyDictionary<int, int> Balls { get; init; } = new Dictionary<int, int>();

    /// <summary>The player's own count of bests, achievements and quests; null for one who left.</summary>
    public GameResultQ? Statistics { get; init; }
}
