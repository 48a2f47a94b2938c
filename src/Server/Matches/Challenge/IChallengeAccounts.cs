using Swingvale;
using SwingvaleChallenge;

namespace Server;

/// <summary>What the challenge asks of the players' accounts.</summary>
public interface IChallengeAccounts
{
    /// <summary>Pays for a run. Null when the pass is wrong, or no run can be had in this way.</summary>
    ChallengeEntry? Enter(string accountPass, long suid, PriceType way);

    /// <summary>The run has never begun.</summary>
    void GiveBack(long suid, ChallengeEntry entry);

    /// <summary>Books a run, once.</summary>
    GameResultA Settle(long suid, ChallengeReport report);
}

/// <summary>A run that was paid for.</summary>
/// <param name="Entrance">The number of its fee, which stays open until the run is booked.</param>
/// <param name="Day">On which it counts, however late it ends.</param>
/// <param name="Gold">The most gold that it can still bring.</param>
/// <param name="Gems">The most gems that it can still bring.</param>
/// <param name="Buff">By which the player's gold grows.</param>
/// <param name="Skills">Points that the day's batters add by their own skills and their gear, a row for each.</param>
public sealed record ChallengeEntry(
    long Entrance, DateTime Day, long Gold, int Gems, float Buff, IReadOnlyList<ScoreBonus> Skills);

/// <param name="Gold">All of the run, the bonus with it.</param>
/// <param name="Statistics">The player's own count; null for one who has gone.</param>
public sealed record ChallengeReport(ChallengeEntry Entry, int Score, long Gold, int Gems, GameResultQ? Statistics);
