namespace Tamrik;

/// <summary>Keeps the achievements and scores of this computer's players in memory. All players are friends.</summary>
public sealed class InMemorySocialPlatform(LocalProfileList playerList) : ISocialPlatform
{
    /// <summary>The ID of the only achievement.</summary>
    public const string Practice = "practice";

    /// <summary>The ID of the only leaderboard.</summary>
    public const string HomeRuns = "homeruns";

    static readonly Dictionary<string, int> goals = new() { [Practice] = 10 };

    readonly Dictionary<(string Record, long Player), long> values = [];

    public IEnumerable<string> LeaderboardIds => [HomeRuns];

    public IReadOnlyList<SocialPlayerInfo> GetFriends(long player) => Others(player, SocialType.GoogleGameService);

    public IReadOnlyList<SocialPlayerInfo> GetInvitablePlayers(long player) => Others(player, SocialType.Facebook);

    public IReadOnlyList<GameServiceAchievement> GetAchievements(long player) =>
        [
            .. goals.Select(
                goal => new GameServiceAchievement(goal.Key, (int)values.GetValueOrDefault((goal.Key, player)), goal.Value)),
        ];

    public bool AddProgress(long player, string achievement, int steps)
    {
        if (!goals.TryGetValue(achievement, out var goal))
            return false;
        values[(achievement, player)] = Math.Min(goal, values.GetValueOrDefault((achievement, player)) + steps);
        return true;
    }

    public bool SubmitScore(long player, string board, long score)
    {
        if (!LeaderboardIds.Contains(board))
            return false;
        values[(board, player)] = Math.Max(score, values.GetValueOrDefault((board, player)));
        return true;
    }

    public IReadOnlyList<LeaderboardScore> GetScores(string board) =>
        [.. values.Where(value => value.Key.Record == board)
            .Select(value => new LeaderboardScore(value.Key.Player, value.Value))
            .OrderByDescending(score => score.Score)];

    SocialPlayerInfo[] Others(long player, SocialType type) =>
        [.. playerList.Players.Where(other => other.Id != player)
            .Select(other => new SocialPlayerInfo { Id = $"{other.Id}", Name = other.Name, SocialType = type })];
}
