using Swingvale;
using SwingvaleBattle;

namespace Server;

public interface IDuelResultService : IMatchEntryService
{
    /// <summary>Saves the result of a duel for one of its players, and returns the data for the result screen.</summary>
    GameResultA Settle(long suid, DuelPlayerResult report);
}

public enum DuelOutcome { Lost, Draw, Won }

/// <summary>The result of a duel for one of its players.</summary>
public sealed record DuelPlayerResult
{
    public required int StadiumId { get; init; }
    public required DuelOutcome Outcome { get; init; }
    public required int Score { get; init; }
    public required int OpponentScore { get; init; }

    public BattingSkillRating RatedResult { get; init; }

    public long OpponentId { get; init; }

    /// <summary>Trophies that the player wins, or loses if negative. The ballpark's limits may reduce the change.</summary>
    public required int Trophies { get; init; }

    public PaidEntranceFee EntranceFee { get; init; }

    /// <summary>Whether the same two players have just played against each other.</summary>
    public bool IsRematch { get; init; }

    /// <summary>Number of balls of each kind that were pitched to the player, who chooses the kind of each ball.</summary>
    public IReadOnlyDictionary<int, int> Balls { get; init; } = new Dictionary<int, int>();

    /// <summary>The records, achievements and quests counted by the player's game, or null if it hasn't sent any.</summary>
    public IGameResultRequest? Statistics { get; init; }
}
