namespace Tamrik;

/// <param name="Steps">The number of completed steps.</param>
/// <param name="Goal">The number of steps that the achievement needs.</param>
public readonly record struct GameServiceAchievement(string Id, int Steps, int Goal);

public readonly record struct LeaderboardScore(long PlayerId, long Score);

/// <summary>The friends, achievements and leaderboards that a sign-in service stores for its players.</summary>
public interface IGameServiceRecords
{
    IReadOnlyList<SocialPlayerInfo> GetFriends(long player);

    /// <summary>Returns the players who can be invited to the game.</summary>
    IReadOnlyList<SocialPlayerInfo> GetInvitablePlayers(long player);

    IReadOnlyList<GameServiceAchievement> GetAchievements(long player);

    /// <returns>False if the service doesn't have the achievement.</returns>
    bool AddProgress(long player, string achievement, int steps);

    /// <returns>False if the service doesn't have the leaderboard.</returns>
    bool SubmitScore(long player, string board, long score);

    /// <summary>The IDs of all leaderboards.</summary>
    IEnumerable<string> LeaderboardIds { get; }

    /// <summary>Returns the scores of a leaderboard, starting with the best.</summary>
    IReadOnlyList<LeaderboardScore> GetScores(string board);
}
