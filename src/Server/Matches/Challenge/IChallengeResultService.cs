using Swingvale;
using SwingvaleChallenge;

namespace Server;

public interface IChallengeResultService
{
    /// <summary>Charges a player for an attempt. Returns null if the login ID is wrong or the player can't start one.</summary>
    ChallengeAttempt? Enter(string accountPass, long suid, PriceType payment);

    void Refund(long suid, ChallengeAttempt entry);

    /// <summary>Saves the result of an attempt. This must be called only once per attempt.</summary>
    GameResultA Settle(long suid, ChallengeAttemptResult report);
}

/// <summary>A paid attempt at the daily challenge.</summary>
/// <param name="Entrance">The ID of the entrance fee. The fee can be refunded until the result is saved.</param>
/// <param name="Day">The day whose ranking the result counts for.</param>
/// <param name="Gold">The most gold that the player can earn in this attempt.</param>
/// <param name="Gems">The most gems that the player can earn in this attempt.</param>
/// <param name="Buff">The factor by which the player's gold is multiplied.</param>
/// <param name="Skills">The score bonus of each of the day's batters.</param>
public sealed record ChallengeAttempt(
    long Entrance, DateTime Day, long Gold, int Gems, float Buff, IReadOnlyList<SkillScoreBonus> Skills);

/// <summary>The result of an attempt at the daily challenge.</summary>
/// <param name="Gold">The earned gold, including the player's bonus.</param>
/// <param name="Statistics">The statistics counted by the player's game, or null if it hasn't sent any.</param>
public sealed record ChallengeAttemptResult(ChallengeAttempt Entry, int Score, long Gold, int Gems, GameResultQ? Statistics);
