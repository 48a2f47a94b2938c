using Server;
using Swingvale;
using SwingvaleChallenge;
using SwingvaleGame;
using Duels = SwingvaleBattle;

/// <summary>Games that were changed to win: they tell the servers what never happened.</summary>
public sealed class LiarTests
{
    const int Lie = 8000;

    /// <summary>Whatever is told, a ball brings what its flight can have brought.</summary>
    [Theory]
    [InlineData(1, 40, 1, 0, 5)] // rolls off the bat
    [InlineData(41, 5, 1, 0, 120)] // a hard grounder
    [InlineData(41, 40, 1, 700, 1300)] // an ordinary home run
    [InlineData(1000, 40, 1, 700, 1300)] // no batter hits so hard
    [InlineData(41, 40, 99, 400, 1300)]
    public void PointsComeFromTheHitAndNotFromWhatIsTold(float speed, int elevation, int spot, int least, int most)
    {
        using var ground = new DuelGround();
        var player = Begin(ground);
        player.Send(new Duels.PitchingStartQ { BallType = 1, BallSpeed = 85 });
        player.Send(new Duels.HittingBallDataQ { X = 90, Y = elevation, V = speed, HitSpot = spot, BallPosZ = 100 });
        ground.Pass(5);
        DuelGround.Report(player, Lie, 0);
        ground.Pass(0.1);
        var score = player.Heard<Duels.ScoreResultA>().Last(score => score.PlayerId == player.PlayerId).UserScores!
            .Single(user => user.PlayerId == player.PlayerId).Score;
        var before = player.Heard<Duels.ScoreResultA>().LastOrDefault(score => score.PlayerId != player.PlayerId)?.UserScores!
            .Single(user => user.PlayerId == player.PlayerId).Score ?? DuelGround.Park.GoalScore;
        Assert.InRange(score - before, least, most);
    }

    /// <summary>Reports as fast as they can be sent, and lines lost on purpose.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void NobodyWinsADuelFasterThanBallsCanFly(bool losesLines)
    {
        using var ground = new DuelGround();
        var player = Begin(ground);
        var start = ground.Clock.GetUtcNow();
        for (var ball = 0; player.Last<Duels.GameEndAll>() is null; ball++)
        {
            if (losesLines)
            {
                ground.Cut(player);
                ground.ComeBack(player);
            }
            else
            {
                DuelGround.Hit(player);
            }
            DuelGround.Report(player, Lie, ball);
            ground.Pass(0.25);
        }
        var time = (ground.Clock.GetUtcNow() - start).TotalSeconds;
        Assert.True(time > 15, $"Won after {time} s.");
    }

    [Fact]
    public async Task ARunEndsWhateverIsToldAndItsGemsAreCounted()
    {
        using var ground = new ChallengeGround();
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
            ground.Pass(1);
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

    static MatchPlayer<Duels.Protocol> Begin(DuelGround ground)
    {
        var player = ground.Join(7);
        ground.Await<Duels.BattleMatch>(player);
        player.Send(new Duels.LoadingEndQ());
        ground.Await<Duels.LoadingEndAll>(player);
        player.Send(new Duels.GameStartQ());
        ground.Await<Duels.GameStartAll>(player);
        return player;
    }
}
