namespace Tamrik;

/// <param name="Steps">That the player has made.</param>
/// <param name="Goal">That it takes.</param>
public readonly record struct ServiceAchievement(string Id, int Steps, int Goal);

public readonly record struct ServiceScore(long PlayerId, long Score);

/// <summary>What a service remembers of its players, besides who they are.</summary>
public interface IGameRecords
{
    /// <summary>Everybody whom the service knows as this player's friend.</summary>
    IReadOnlyList<SocialPlayerInfo> FriendsOf(long player);

    /// <summary>Those who could be asked to play along.</summary>
    IReadOnlyList<SocialPlayerInfo> InvitableBy(long player);

    IReadOnlyList<ServiceAchievement> AchievementsOf(long player);

    /// <returns>False for an achievement that the service doesn't have.</returns>
    bool Progress(long player, string achievement, int steps);

    /// <returns>False for a board that the service doesn't have.</returns>
    bool Submit(long player, string board, long score);

    /// <summary>The names of all boards.</summary>
    IEnumerable<string> Boards { get; }

    /// <summary>The best first.</summary>
    IReadOnlyList<ServiceScore> Board(string board);
}
