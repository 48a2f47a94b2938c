namespace Tamrik;

/// <summary>A player's progress in an achievement.</summary>
/// <param name="Steps">The number of completed steps.</param>
/// <param name="Goal">The number of steps that the achievement needs.</param>
public readonly record struct GameServiceAchievement(string Id, int Steps, int Goal);

public readonly record struct LeaderboardScore(long PlayerId, long Score);

/// <summary>The friends, achievements and leaderboards that a sign-in service stores for its players.</summary>
public interface ISocialPlatform
{
    IReadOnlyList<SocialPlayerInfo> GetFriends(long player);

    IReadOnlyList<SocialPlayerInfo> GetInvitablePlayers(long player);

    IReadOnlyList<GameServiceAchievement> GetAchievements(long player);

    /// <summary>Adds completed steps to an achievement. Returns false if the achievement doesn't exist.</summary>
    bool AddProgress(long player, string achievement, int steps);

    /// <summary>Submits a score to a leaderboard. Returns false if the leaderboard doesn't exist.</summary>
    bool SubmitScore(long player, string board, long score);

    IEnumerable<string> LeaderboardIds { get; }

    /// <summary>Returns the scores of a leaderboard, starting with the best.</summary>
    IReadOnlyList<LeaderboardScore> GetScores(string board);
}
