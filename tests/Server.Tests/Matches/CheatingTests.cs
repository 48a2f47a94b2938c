using Server;
using Swingvale;
using SwingvaleChallenge;
using SwingvaleGame;
using Duels = SwingvaleBattle;

/// <summary>Tests that players with a modified game can't win by reporting false results.</summary>
public sealed class CheatingTests
{
    const int FalsePoints = 8000;

    [Theory]
    [InlineData(1, 40, 1, 0, 100)]
    [InlineData(41, 5, 1, 0, 120)]
    [InlineData(41, 40, 1, 400, 1800)]
    [InlineData(1000, 40, 1, 400, 1800)]
    [InlineData(float.NaN, 40, 1, 0, 0)]
    [InlineData(41, 40, 99, 250, 1800)]
    public void Points_DependOnTheHitAndNotOnTheReportedScore(float speed, int elevation, int spot, int least, int most)
    {
        using var fixture = new DuelFixture();
        var player = Begin(fixture);
        player.Send(new Duels.PitchingStartQ { BallType = 1, BallSpeed = 85 });
        player.Send(new Duels.HittingBallDataQ { X = 90, Y = elevation, V = speed, HitSpot = spot, BallPosZ = 100 });
        fixture.AdvanceTime(5);
        DuelFixture.Report(player, FalsePoints, 0);
        fixture.AdvanceTime(0.1);
        var score = player.GetAll<Duels.ScoreResultA>().Last(score => score.PlayerId == player.PlayerId).UserScores!
            .Single(user => user.PlayerId == player.PlayerId).Score;
        var before = player.GetAll<Duels.ScoreResultA>().LastOrDefault(score => score.PlayerId != player.PlayerId)?.UserScores!
            .Single(user => user.PlayerId == player.PlayerId).Score ?? DuelFixture.Park.GoalScore;
        Assert.InRange(score - before, least, most);
    }

    [Fact]
    public void FalseScoreReports_CannotWinAMatchWithinSeconds()
    {
        using var duels = new DuelFixture();
        Assert.InRange(TimeToWin(duels, Begin(duels)), 15, 90);

        using var cups = new CupFixture();
        var player = cups.Join(7);
        cups.Start(player);
        Assert.InRange(TimeToWin(cups, player), 15, 90);

        using var royales = new RoyaleFixture();
        var guest = royales.Join(7);
        royales.Begin(guest);
        Assert.InRange(TimeToWin(royales, guest), 15, 120);
    }

    [Fact]
    public void PlayerInTheLead_CannotEndTheMatchEarly()
    {
        using var fixture = new DuelFixture();
        var player = Begin(fixture);
        var start = fixture.Clock.GetUtcNow();
        fixture.Bat(player, FalsePoints, 0);
        for (var ball = 1; ball < 50; ball++)
            DuelFixture.Report(player, 0, ball);
        while (player.Last<Duels.GameEndAll>() is null)
        {
            player.Send(new Duels.GameEndQ());
            fixture.AdvanceTime(1);
        }
        Assert.InRange((fixture.Clock.GetUtcNow() - start).TotalSeconds, 89, 93);

        player.Send(new Duels.GameResultQ { AchievementCounts = new() { [AchievementType.PerfectHomerun] = 1000 } });
        fixture.Await<Duels.GameResultA>(player);
        var count = fixture.FakeAccounts.DuelReports.Single().Report.Statistics!;
        Assert.InRange(count.AchievementCounts![AchievementType.PerfectHomerun], 1, 5);
    }

    /// <summary>After a reconnect, the server accepts points for a hit that it hasn't received, but only a few times.</summary>
    [Fact]
    public void FalseScoresAfterRepeatedReconnects_DoNotWinTheMatch()
    {
        using var fixture = new DuelFixture();
        var player = Begin(fixture);
        for (var ball = 0; player.Last<Duels.GameEndAll>() is null; ball++)
        {
            fixture.Disconnect(player);
            fixture.Reconnect(player);
            DuelFixture.Report(player, FalsePoints, ball);
            fixture.AdvanceTime(0.5);
        }
        Assert.NotEqual(player.PlayerId, player.Last<Duels.GameEndAll>()!.WinnerId);
    }

    [Fact]
    public async Task CheatingInAChallenge_GivesLimitedGoldAndGems()
    {
        using var fixture = new ChallengeFixture();
        using var caller = await fixture.Enter();
        var player = await fixture.Run(caller);
        fixture.Await<GameStartA>(player);
        var (start, last) = (fixture.Clock.GetUtcNow(), 0);
        var lastChange = start;
        for (var id = 0; fixture.Clock.GetUtcNow() - lastChange < TimeSpan.FromSeconds(100); id++)
        {
            player.Send(new ScoreResultQ
            {
                Id = id,
                AddScore = FalsePoints,
                HitSpot = 1,
                SecureScore = ScoreResult.ComputeChecksum(FalsePoints, 0, 1, id),
            });
            for (var type = ChallengeObjectType.RandomBox; type <= ChallengeObjectType.GoldZone; type++)
                player.Send(new ObjectCrashQ { ObjectType = type });
            fixture.AdvanceTime(1);
            var score = player.Last<ObjectCrashA>()!.TotalScore;
            if (score != last)
                (last, lastChange) = (score, fixture.Clock.GetUtcNow());
        }
        player.Send(new SwingvaleChallenge.GameResultQ());
        var result = fixture.Await<SwingvaleChallenge.GameResultA>(player);
        Assert.InRange((lastChange - start).TotalSeconds, 60, 335);
        Assert.InRange(result.PlayCash, 1, 10);
        Assert.InRange(result.PlayGold, 1, GameFiles.Rules.ChallengeGold * 2);
    }

    static double TimeToWin<T>(MatchFixture<T> fixture, TestMatchClient<T> player) where T : class, IMessage
    {
        var start = fixture.Clock.GetUtcNow();
        for (var ball = 0; !player.GetAll<IGameEndNotification>().Any(); ball++)
        {
            MatchFixture<T>.Hit(player);
            MatchFixture<T>.Report(player, FalsePoints, ball);
            fixture.AdvanceTime(0.25);
        }
        return (fixture.Clock.GetUtcNow() - start).TotalSeconds;
    }

    static TestMatchClient<Duels.Protocol> Begin(DuelFixture fixture)
    {
        var player = fixture.Join(7);
        fixture.Begin(player);
        return player;
    }
}
