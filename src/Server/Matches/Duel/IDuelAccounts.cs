using Swingvale;
using SwingvaleBattle;

namespace Server;

/// <summary>What duels ask of the players' accounts, and the only way in which a duel changes them.</summary>
public interface IDuelAccounts : IAccounts
{
    /// <summary>
    /// Books a duel and answers with everything that the result screen shows. Called once for each player and duel, even
    /// for one who left before its end.
    /// </summary>
    GameResultA Settle(long suid, DuelReport report);
}

public enum DuelOutcome { Lost, Draw, Won }

/// <summary>How a duel went for one of its players.</summary>
public sealed record DuelReport
{
    public required int StadiumId { get; init; }
    public required DuelOutcome Outcome { get; init; }
    public required int Score { get; init; }
    public required int OpponentScore { get; init; }

    /// <summary>What it says about how well the player bats.</summary>
    public Verdict Verdict { get; init; }

    /// <summary>How the rankings know the opponent.</summary>
    public long OpponentId { get; init; }

    /// <summary>What the ballpark promises or takes for this outcome; the account may have less to lose, or be full.</summary>
    public required int Trophies { get; init; }

    /// <summary>The fee that this duel has used up.</summary>
    public Entrance Entrance { get; init; }

    /// <summary>The two have just played before.</summary>
    public bool IsRematch { get; init; }

    /// <summary>How many of the player's own balls were thrown, by id.</summary>
    public IReadOnlyDictionary<int, int> Balls { get; init; } = new Dictionary<int, int>();

    /// <summary>The player's own count of bests, achievements and quests; null for one who left.</summary>
    public IGameResultQ? Statistics { get; init; }
}
