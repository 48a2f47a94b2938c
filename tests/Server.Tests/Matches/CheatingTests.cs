using Server;
using Swingvale;
using SwingvaleChallenge;
using SwingvaleGame;
using Duels = SwingvaleBattle;

/// <summary>Tests modified games that report false results.</summary>
public sealed class CheatingTests
{
    const int Lie = 8000;

    [Theory]
    [InlineData(1, 40, 1, 0, 100)] // rolls off the bat
    [InlineData(41, 5, 1, 0, 120)] // a hard grounder
    [InlineData(41, 40, 1, 400, 1800)] // an ordinary home run
    [InlineData(1000, 40, 1, 400, 1800)] // no batter can hit this hard
    [InlineData(float.NaN, 40, 1, 0, 0)]
    [InlineData(41, 40, 99, 250, 1800)]
    public void Points_DependOnTheHitAndNotOnTheClaim(float speed, int elevation, int spot, int least, int most)
    {
        using var ground = new DuelFixture();
        var player = Begin(ground);
        player.Send(new Duels.PitchingStartQ { BallType = 1, BallSpeed = 85 });
        player.Send(new Duels.HittingBallDataQ { X = 90, Y = elevation, V = speed, HitSpot = spot, BallPosZ = 100 });
        ground.AdvanceTime(5);
        DuelFixture.Report(player, Lie, 0);
        ground.AdvanceTime(0.1);
        var score = player.Heard<Duels.ScoreResultA>().Last(score => score.PlayerId == player.PlayerId).UserScores!
            .Single(user => user.PlayerId == player.PlayerId).Score;
        var before = player.Heard<Duels.ScoreResultA>().LastOrDefault(score => score.PlayerId != player.PlayerId)?.UserScores!
            .Single(user => user.PlayerId == player.PlayerId).Score ?? DuelFixture.Park.GoalScore;
        Assert.InRange(score - before, least, most);
    }

    /// <summary>Points are reported as fast as possible, but every ball needs its flight time.</summary>
    [Fact]
    public void Victory_TakesAtLeastTheBallsFlightTime()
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

    /// <summary>After one home run, the player claims that the match is over, with false statistics.</summary>
    [Fact]
    public void MatchEnd_CannotBeClaimedEarly()
    {
        using var ground = new DuelFixture();
        var player = Begin(ground);
        var start = ground.Clock.GetUtcNow();
        ground.Bat(player, Lie, 0);
        for (var ball = 1; ball < 50; ball++)
            DuelFixture.Report(player, 0, ball);
        while (player.Last<Duels.GameEndAll>() is null)
        {
            player.Send(new Duels.GameEndQ());
            ground.AdvanceTime(1);
        }
        Assert.InRange((ground.Clock.GetUtcNow() - start).TotalSeconds, 89, 93);

        player.Send(new Duels.GameResultQ { AchievementCounts = new() { [AchievementType.PerfectHomerun] = 1000 } });
        ground.Await<Duels.GameResultA>(player);
        var count = ground.Ledger.DuelReports.Single().Report.Statistics!;
        Assert.InRange(count.AchievementCounts![AchievementType.PerfectHomerun], 1, 5);
    }

    /// <summary>After a reconnection, points are accepted without a known hit, but only a few times.</summary>
    [Fact]
    public void DeliberateDisconnects_DoNotWinTheMatch()
    {
        using var ground = new DuelFixture();
        var player = Begin(ground);
        for (var ball = 0; player.Last<Duels.GameEndAll>() is null; ball++)
        {
            ground.Disconnect(player);
            ground.Reconnect(player);
            DuelFixture.Report(player, Lie, ball);
            ground.AdvanceTime(0.5);
        }
        Assert.NotEqual(player.PlayerId, player.Last<Duels.GameEndAll>()!.WinnerId);
    }

    [Fact]
    public async Task ChallengeRun_LimitsTimeGoldAndGems()
    {
        using var ground = new ChallengeFixture();
        using var caller = await ground.Enter();
        var player = await ground.Run(caller);
        ground.Await<GameStartA>(player);
        var (start, last) = (ground.Clock.GetUtcNow(), 0);
        var lastChange = start;
        for (var id = 0; ground.Clock.GetUtcNow() - lastChange < TimeSpan.FromSeconds(100); id++)
        {
            player.Send(new ScoreResultQ { Id = id, AddScore = Lie, HitSpot = 1, SecureScore = ScoreResult.Seal(Lie, 0, 1, id) });
            for (var type = ChallengeObjectType.RandomBox; type <= ChallengeObjectType.GoldZone; type++)
                player.Send(new ObjectCrashQ { ObjectType = type });
            ground.AdvanceTime(1);
            var score = player.Last<ObjectCrashA>()!.TotalScore;
            if (score != last)
                (last, lastChange) = (score, ground.Clock.GetUtcNow());
        }
        player.Send(new SwingvaleChallenge.GameResultQ());
        var result = ground.Await<SwingvaleChallenge.GameResultA>(player);
        Assert.InRange((lastChange - start).TotalSeconds, 60, 335);
        Assert.InRange(result.PlayCash, 1, 10);
        Assert.InRange(result.PlayGold, 1, GameFiles.Rules.ChallengeGold * 2);
    }

    static double TimeToWin<T>(MatchFixture<T> ground, MatchPlayer<T> player) where T : class, IMessage
    {
        var start = ground.Clock.GetUtcNow();
        for (var ball = 0; !player.Heard<IGameEndAll>().Any(); ball++)
        {
            MatchFixture<T>.Hit(player);
            MatchFixture<T>.Report(player, Lie, ball);
            ground.AdvanceTime(0.25);
        }
        return (ground.Clock.GetUtcNow() - start).TotalSeconds;
    }

    static MatchPlayer<Duels.Protocol> Begin(DuelFixture ground)
    {
        var player = ground.Join(7);
        ground.Begin(player);
        return player;
    }
}
