using Swingvale;
using SwingvaleBattleRoyale;

namespace Server;

public interface IRoyaleResultService : IMatchEntryService
{
    /// <summary>
    /// Returns <see cref="Result.OK"/> if the player can wait for a match in this ballpark, or the reason why not. The entrance
    /// fee is charged when the match starts.
    /// </summary>
    Result CheckEntry(long suid, int stadiumId);

    /// <summary>Saves the result of a battle royale for one of its players, who may have left before the end.</summary>
    GameResultA Settle(long suid, RoyalePlayerResult report);
}

/// <summary>The result of a battle royale for one of its players.</summary>
public sealed record RoyalePlayerResult
{
    public required int StadiumId { get; init; }

    /// <summary>The player's rank, from 1 to 4.</summary>
    public required int Rank { get; init; }

    public BattingSkillRating RatedResult { get; init; }

    public PaidEntranceFee EntranceFee { get; init; }

    /// <summary>Number of balls of each kind that were pitched to the player, who chooses the kind of each ball.</summary>
    public IReadOnlyDictionary<int, int> Balls { get; init; } = new Dictionary<int, int>();

    /// <summary>The records, achievements and quests counted by the player's game, or null if it hasn't sent any.</summary>
    public IGameResultRequest? Statistics { get; init; }
}
