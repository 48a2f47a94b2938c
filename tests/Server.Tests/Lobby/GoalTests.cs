using Swingvale;
using SwingvaleGame;

/// <summary>Goals name no way to play, so all of them bring them on.</summary>
public sealed class GoalTests : IDisposable
{
    readonly LobbyGround ground = new();

    public void Dispose() => ground.Dispose();

    [Fact]
    public async Task HomeRunsOfTheChallengeCount()
    {
        using var player = await ground.Enter();
        await ground.OpenChallenge(player);
        var accounts = ground.Servers.Matches.ChallengeAccounts;
        var run = accounts.Enter(player.Pass, player.Suid, PriceType.None)!;
        accounts.Settle(player.Suid, new(run, Score: 100, Gold: 0, Gems: 0, new SwingvaleChallenge.GameResultQ
        {
            QuestCounts = new() { [QuestType.ChallengeHomerun] = 3, [QuestType.AllModeHomerun] = 3 },
        }));
        Assert.Equal(3, await CountOf(player, AchievementType.TotalAllHomerun));
    }

    [Fact]
    public async Task StarsOfABattleRoyaleCount()
    {
        using var player = await ground.Enter();
        var room = LobbyGround.Tables.BaseballStadiumTable.GetStadiumType(StadiumType.BattleRoyale)[0];
        ground.Servers.Matches.RoyaleAccounts.Settle(player.Suid, new() { StadiumId = room.StadiumId, Rank = 2 });
        Assert.Equal(2, await CountOf(player, AchievementType.MatchStar));
    }

    static async Task<int> CountOf(Caller player, AchievementType type) =>
        (await player.Ask<AchievementsGetRes>(new AchievementsGetReq())).Achievements!
            .Find(goal => goal.Id == (int)type)?.Count ?? 0;
}
