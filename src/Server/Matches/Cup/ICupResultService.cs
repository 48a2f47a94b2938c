using Swingvale;
using SwingvaleTournament;

namespace Server;

public interface ICupResultService : IMatchEntryService
{
    /// <summary>Removes one ball of the selected kind from the player's account, because it was pitched to the player.</summary>
    void ThrowBall(long suid);

    /// <summary>Updates a player's statistics, estimated skill, achievements and quests after a match of a cup.</summary>
    GameResultA Count(long suid, BattingSkillRating rating, IGameResultRequest? statistics);

    /// <summary>Saves the result of a cup and pays the prize, if any. The entrance fee can't be refunded afterwards.</summary>
    TournamentResult Settle(long suid, CupResult report);

    TimeSpan VideoLength { get; }

    /// <summary>Pays the prize of a cup a second time, as a reward for watching a video.</summary>
    DoubleRewardA DoublePrize(long suid, long prize);
}

/// <summary>The result of a cup for its human player.</summary>
/// <param name="StadiumId">The ballpark. Each round of the Masters Cup has its own.</param>
/// <param name="Step">The stage in which the cup ended for the player, such as the final.</param>
/// <param name="Outcome">The player's outcome in that stage.</param>
public sealed record CupResult(int StadiumId, TournamentStep Step, WinLoseType Outcome, PaidEntranceFee EntranceFee)
{
    public bool IsWon => Step == TournamentStep.Final && Outcome == WinLoseType.Win;
}
