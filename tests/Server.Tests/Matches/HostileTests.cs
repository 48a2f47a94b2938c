using Swingvale;
using SwingvaleBattle;

/// <summary>Tests hostile players who are logged in, and slow access to accounts.</summary>
public sealed class HostileTests : IDisposable
{
    readonly DuelGround ground = new();

    public void Dispose() => ground.Dispose();

    [Fact]
    public void NobodySpeaksForAnother()
    {
        var victim = ground.Join(7);
        ground.Await<BattleMatch>(victim);
        var thief = ground.Join(8);
        ground.Await<AuthA>(thief);
        thief.Send(new AuthQ { AccountPass = "nothing", Suid = 7, StadiumId = DuelGround.Park.StadiumId });
        ground.Pass(() => !thief.IsConnected);
        victim.Send(new LoadingEndQ());
        ground.Await<LoadingEndAll>(victim);
    }

    [Fact]
    public void LookingTwiceCostsOneFee()
    {
        var first = ground.Join(7);
        ground.Await<AuthA>(first);
        var second = ground.Join(7);
        ground.Await<AuthA>(second);
        ground.Pass(() => !first.IsConnected);
        second.Send(new TryLeaveQ());
        Assert.True(ground.Await<TryLeaveA>(second).IsOk);
        ground.Pass(1);
        Assert.Equal(1000, ground.Ledger.Gold[7]);
    }

    [Fact]
    public void NobodyMeetsThemselvesByLookingTwiceAtOnce()
    {
        using var file = new ManualResetEventSlim();
        ground.Ledger.Wait = file.Wait;
        var first = ground.Join(7);
        Assert.True(SpinWait.SpinUntil(() => !ground.Server.IsIdle, 60_000));
        var second = ground.Join(7);
        file.Set();

        var match = ground.Await<BattleMatch>(second);
        Assert.NotEqual(match.UserInfo1!.PlayerId, match.UserInfo2!.PlayerId);
        Assert.Null(first.Last<BattleMatch>());
        Assert.Equal(1000 - DuelGround.Park.EntranceFee, ground.Ledger.Gold[7]);
    }

    [Fact]
    public void ASlowFileHoldsNobodysMatchUp()
    {
        var player = ground.Join(7);
        ground.Await<BattleMatch>(player);
        using var file = new ManualResetEventSlim();
        ground.Ledger.Wait = file.Wait;
        ground.Join(8);
        Assert.True(SpinWait.SpinUntil(() => !ground.Server.IsIdle, 60_000));

        player.Send(new LoadingEndQ());
        Assert.True(SpinWait.SpinUntil(() => DuelGround.Process(player).TryTake<LoadingEndAll>(out _), 60_000));
        file.Set();
        ground.Pass(0); // finishes the request before the event is disposed
    }

    [Fact]
    public void WhoeverTalksWithoutEndIsShownOutBeforeOthersDrownInIt()
    {
        var (first, second) = Start();
        for (var i = 0; i < 1000; i++)
            first.Send(new HittingStartQ { State = i });
        ground.Pass(() => !first.IsConnected);
        Assert.InRange(second.Messages.OfType<HittingStartA>().Count(), 100, 500);
    }

    [Fact]
    public void EndlessListsAndForeignBallsStayWithTheirSender()
    {
        var (first, second) = Start();
        var effects = Enumerable.Range(0, 1300).ToList();
        foreach (var ball in new[] { TestLedger.OwnBall, TestLedger.OwnBall, 999999 })
        {
            first.Send(
                new PitchingStartQ { BallType = 1, BallSpeed = 85, EffectEnumIds = effects, ConsumableBallBasicId = ball });
        }

        first.Send(new ScoreResultQ { CyclingDirections = [.. new bool[4000]], SecureScore = ScoreResult.Seal(0, 0, 0, 0) });
        ground.Await<ScoreResultA>(second);
        Assert.Equal(
            [TestLedger.OwnBall, 300001, 300001],
            second.Messages.OfType<PitchingStartA>().Select(pitch => pitch.ConsumableBallBasicId));
    }

    [Fact]
    public void PointsNeedABallThatWasHitAndHasFlown()
    {
        var (first, second) = Start();
        ground.Pass(4);
        DuelGround.Report(first, 8000, 0);
        Assert.Equal(0, Won());
        DuelGround.Hit(first);
        DuelGround.Report(first, 100, 1);
        DuelGround.Report(first, 100, 2); // for the same hit
        Assert.Equal(100, Won());
        DuelGround.Hit(first);
        DuelGround.Report(first, 100, 3); // too soon after the last ball
        Assert.Equal(100, Won());

        ground.Pass(3);
        ground.Cut(first);
        ground.ComeBack(first);
        DuelGround.Report(first, 100, 4); // the hit may have been reported while the player was disconnected
        Assert.Equal(200, Won());

        int Won()
        {
            ground.Pass(0.1);
            var scores = second.Last<ScoreResultA>()!.UserScores!;
            return scores.Single(score => score.PlayerId == first.PlayerId).Score - DuelGround.Park.GoalScore;
        }
    }

    [Fact]
    public void NobodyCountsMoreThanTheyCanHaveDone()
    {
        var (first, _) = Start();
        var most = 1 + ground.BatOut(first);
        ground.Await<GameEndAll>(first);
        first.Send(new GameResultQ
        {
            HitDistance = float.NaN,
            Combo = int.MaxValue,
            Critical = -5,
            QuestCounts = new() { [QuestType.AllModeHomerun] = 200 },
            AchievementCounts = new() { [AchievementType.TotalAllHomerun] = 200, [AchievementType.DrivingDistance] = 900 },
        });
        ground.Await<GameResultA>(first);
        var count = ground.Ledger.Books.Single(book => book.Suid == 7).Report.Statistics!;
        Assert.Equal(
            (0f, most, 0, most), (count.HitDistance, count.Combo, count.Critical, count.QuestCounts![QuestType.AllModeHomerun]));
        Assert.Equal([most, 0], count.AchievementCounts!.Values);
    }

    /// <summary>Hard line drives fly surprisingly far.</summary>
    [Fact]
    public void AHitCountsAsFarAsTheBallCanHaveFlown()
    {
        ground.Ledger.Level = 10;
        var (first, _) = Start();
        first.Send(new PitchingStartQ { BallType = 1, BallSpeed = 85 });
        first.Send(new HittingBallDataQ { X = 90, Y = 55, V = 1000, HitSpot = (int)HitSpot.CRITICAL }); // as hard as possible
        ground.BatOut(first);
        ground.Await<GameEndAll>(first);
        first.Send(new GameResultQ { HitDistance = 99_999 });
        ground.Await<GameResultA>(first);
        Assert.InRange(ground.Ledger.Books.Single(book => book.Suid == 7).Report.Statistics!.HitDistance, 600, 3000);
    }

    (MatchPlayer<Protocol> First, MatchPlayer<Protocol> Second) Start()
    {
        var (first, second) = (ground.Join(7), ground.Join(8));
        ground.Begin(first, second);
        return (first, second);
    }
}
