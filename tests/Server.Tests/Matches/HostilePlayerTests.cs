using Swingvale;
using SwingvaleBattle;

/// <summary>Tests that logged-in players can't cheat or disturb others by sending unexpected messages.</summary>
public sealed class HostilePlayerTests : IDisposable
{
    readonly DuelFixture fixture = new();

    public void Dispose() => fixture.Dispose();

    [Fact]
    public void AttackerWithoutTheLoginKey_CannotTakeOverAnotherPlayer()
    {
        var victim = fixture.Join(7);
        fixture.Await<BattleMatch>(victim);
        var thief = fixture.Join(8);
        fixture.Await<AuthA>(thief);
        thief.Send(new AuthQ { AccountPass = "nothing", Suid = 7, StadiumId = DuelFixture.Park.StadiumId });
        fixture.AdvanceTime(() => !thief.IsConnected);
        victim.Send(new LoadingEndQ());
        fixture.Await<LoadingEndAll>(victim);
    }

    [Fact]
    public void SearchingForAMatchTwice_ChargesOnlyOneFee()
    {
        var first = fixture.Join(7);
        fixture.Await<AuthA>(first);
        var second = fixture.Join(7);
        fixture.Await<AuthA>(second);
        fixture.AdvanceTime(() => !first.IsConnected);
        second.Send(new TryLeaveQ());
        Assert.True(fixture.Await<TryLeaveA>(second).IsOk);
        fixture.AdvanceTime(1);
        Assert.Equal(1000, fixture.FakeAccounts.Gold[7]);
    }

    [Fact]
    public void SimultaneousSearches_NeverMatchAPlayerWithThemselves()
    {
        using var file = new ManualResetEventSlim();
        fixture.FakeAccounts.OnAccess = file.Wait;
        var first = fixture.Join(7);
        Assert.True(SpinWait.SpinUntil(() => !fixture.Server.IsIdle, 60_000));
        var second = fixture.Join(7);
        file.Set();

        var match = fixture.Await<BattleMatch>(second);
        Assert.NotEqual(match.UserInfo1!.PlayerId, match.UserInfo2!.PlayerId);
        Assert.Null(first.Last<BattleMatch>());
        Assert.Equal(1000 - DuelFixture.Park.EntranceFee, fixture.FakeAccounts.Gold[7]);
    }

    [Fact]
    public void SlowDiskAccess_DoesNotBlockRunningMatches()
    {
        var player = fixture.Join(7);
        fixture.Await<BattleMatch>(player);
        using var file = new ManualResetEventSlim();
        fixture.FakeAccounts.OnAccess = file.Wait;
        fixture.Join(8);
        Assert.True(SpinWait.SpinUntil(() => !fixture.Server.IsIdle, 60_000));

        player.Send(new LoadingEndQ());
        Assert.True(SpinWait.SpinUntil(() => DuelFixture.Process(player).TryTake<LoadingEndAll>(out _), 60_000));
        file.Set();
        fixture.AdvanceTime(0);
    }

    [Fact]
    public void PlayerWhoSendsTooManyMessages_IsDisconnected()
    {
        var (first, second) = Start();
        for (var i = 0; i < 1000; i++)
            first.Send(new HittingStartQ { State = i });
        fixture.AdvanceTime(() => !first.IsConnected);
        Assert.InRange(second.Messages.OfType<HittingStartA>().Count(), 100, 500);
    }

    [Fact]
    public void OversizedListsAndUnownedBalls_AreNotSentToTheOpponent()
    {
        var (first, second) = Start();
        var effects = Enumerable.Range(0, 1300).ToList();
        foreach (var ball in new[] { FakeResultService.OwnBall, FakeResultService.OwnBall, 999999 })
        {
            first.Send(
                new PitchingStartQ { BallType = 1, BallSpeed = 85, EffectEnumIds = effects, ConsumableBallBasicId = ball });
        }

        first.Send(
            new ScoreResultQ { CyclingDirections = [.. new bool[4000]], SecureScore = ScoreResult.ComputeChecksum(0, 0, 0, 0) });
        fixture.Await<ScoreResultA>(second);
        Assert.Equal(
            [FakeResultService.OwnBall, 300001, 300001],
            second.Messages.OfType<PitchingStartA>().Select(pitch => pitch.ConsumableBallBasicId));
    }

    [Fact]
    public void PointsReportedWithoutAHit_AreIgnored()
    {
        var (first, second) = Start();
        fixture.AdvanceTime(4);
        DuelFixture.Report(first, 8000, 0);
        Assert.Equal(0, Won());
        DuelFixture.Hit(first);
        DuelFixture.Report(first, 100, 1);
        DuelFixture.Report(first, 100, 2);
        Assert.Equal(100, Won());
        DuelFixture.Hit(first);
        DuelFixture.Report(first, 100, 3);
        Assert.Equal(100, Won());

        fixture.AdvanceTime(3);
        fixture.Disconnect(first);
        fixture.Reconnect(first);
        DuelFixture.Report(first, 100, 4);
        Assert.Equal(200, Won());

        int Won()
        {
            fixture.AdvanceTime(0.1);
            var scores = second.Last<ScoreResultA>()!.UserScores!;
            return scores.Single(score => score.PlayerId == first.PlayerId).Score - DuelFixture.Park.GoalScore;
        }
    }

    [Fact]
    public void ReportedStatistics_AreLimitedToPossibleValues()
    {
        var (first, _) = Start();
        var most = 1 + fixture.HitUntilOthersAreOut(first);
        fixture.Await<GameEndAll>(first);
        first.Send(new GameResultQ
        {
            HitDistance = float.NaN,
            Combo = int.MaxValue,
            Critical = -5,
            QuestCounts = new() { [QuestType.AllModeHomerun] = 200 },
            AchievementCounts = new() { [AchievementType.TotalAllHomerun] = 200, [AchievementType.DrivingDistance] = 900 },
        });
        fixture.Await<GameResultA>(first);
        var count = fixture.FakeAccounts.DuelReports.Single(entry => entry.Suid == 7).Report.Statistics!;
        Assert.Equal(
            (0f, most, 0, most), (count.HitDistance, count.Combo, count.Critical, count.QuestCounts![QuestType.AllModeHomerun]));
        Assert.Equal([most, 0], count.AchievementCounts!.Values);
    }

    [Fact]
    public void ReportedHitDistance_IsLimitedToAPossibleValue()
    {
        fixture.FakeAccounts.Level = 10;
        var (first, _) = Start();
        first.Send(new PitchingStartQ { BallType = 1, BallSpeed = 85 });
        first.Send(new HittingBallDataQ { X = 90, Y = 55, V = 1000, HitSpot = (int)HitSpot.CRITICAL });
        fixture.HitUntilOthersAreOut(first);
        fixture.Await<GameEndAll>(first);
        first.Send(new GameResultQ { HitDistance = 99_999 });
        fixture.Await<GameResultA>(first);
        Assert.InRange(
            fixture.FakeAccounts.DuelReports.Single(entry => entry.Suid == 7).Report.Statistics!.HitDistance, 600, 3000);
    }

    (TestMatchClient<Protocol> First, TestMatchClient<Protocol> Second) Start()
    {
        var (first, second) = (fixture.Join(7), fixture.Join(8));
        fixture.Begin(first, second);
        return (first, second);
    }
}
