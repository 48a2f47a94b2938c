using Swingvale;
using SwingvaleBattle;

/// <summary>Players who are known, but mean no good, and accounts that lie in a slow file.</summary>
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
    public void ASlowFileHoldsNobodysMatchUp()
    {
        var player = ground.Join(7);
        ground.Await<BattleMatch>(player);
        using var file = new ManualResetEventSlim();
        ground.Ledger.Wait = file.Wait;
        var other = new MatchPlayer<Protocol>(8, ground.Server.Invite(8));
        Assert.True(SpinWait.SpinUntil(() => Process(other).IsConnected, 10_000));
        other.Send(new AuthQ { AccountPass = TestLedger.Pass, Suid = 8, StadiumId = DuelGround.Park.StadiumId });
        Assert.True(SpinWait.SpinUntil(() => !ground.Server.IsIdle, 10_000));

        player.Send(new LoadingEndQ());
        Assert.True(SpinWait.SpinUntil(() => Process(player).TryTake<LoadingEndAll>(out _), 10_000));
        file.Set();
        other.Disconnect();
    }

    [Fact]
    public void EndlessListsAndForeignBallsStayWithTheirSender()
    {
        var (first, second) = (ground.Join(7), ground.Join(8));
        foreach (var player in new[] { first, second })
        {
            ground.Await<BattleMatch>(player);
            player.Send(new LoadingEndQ());
            player.Send(new GameStartQ());
        }
        ground.Await<GameStartAll>(second);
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

    static MatchPlayer<Protocol> Process(MatchPlayer<Protocol> player)
    {
        player.Process();
        return player;
    }
}
