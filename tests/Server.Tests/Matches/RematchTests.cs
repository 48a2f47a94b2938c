using Server;
using Swingvale;
using SwingvaleBattle;

/// <summary>Tests rematches between two players.</summary>
public sealed class RematchTests : IDisposable
{
    readonly DuelFixture ground = new();
    readonly MatchPlayer<Protocol> first, second;

    public RematchTests()
    {
        (first, second) = (ground.Join(7), ground.Join(8));
        ground.Begin(first, second);
    }

    public void Dispose() => ground.Dispose();

    [Fact]
    public void Rematch_CostsAnotherFeeAndStartsOver()
    {
        AgreeOnARematch();
        ground.Start(first, second);
        first.Clear();
        ground.Bat(first, 10, 0);
        var scores = ground.Await<ScoreResultA>(first).UserScores!;
        Assert.Equal(DuelFixture.Park.GoalScore + 10, scores.Single(score => score.PlayerId == first.PlayerId).Score);
        Assert.All(ground.Ledger.Gold.Values, gold => Assert.Equal(1000 - (2 * DuelFixture.Park.EntranceFee), gold));
    }

    [Fact]
    public void UsedUpBall_IsNotAvailableInRematch()
    {
        var pitch = new PitchingStartQ { BallType = 1, BallSpeed = 85, ConsumableBallBasicId = FakeAccounts.OwnBall };
        first.Send(pitch);
        Assert.Equal(FakeAccounts.OwnBall, ground.Await<PitchingStartA>(second).ConsumableBallBasicId);
        AgreeOnARematch();
        ground.Start(first, second);
        second.Clear();
        first.Send(pitch);
        Assert.Equal(BallItem.Plain, ground.Await<PitchingStartA>(second).ConsumableBallBasicId);
    }

    [Fact]
    public void TrophiesOfBothGames_AreShownToOpponent()
    {
        AgreeOnARematch();
        ground.Start(first, second);
        ground.Win(first, second);
        SeeResults();
        var shown = second.Heard<GameResultA>().Last(result => result.PlayerId == first.PlayerId).Stadiums![0].Trophy;
        Assert.Equal(ground.Ledger.Trophies + (2 * DuelFixture.Park.WinTrophy), shown);
    }

    /// <summary>The player left while the connection was silent, and the message arrives late.</summary>
    [Fact]
    public void DelayedLeaveMessage_DoesNotLoseTheRematch()
    {
        AgreeOnARematch();
        ground.KeepAlive(12, second);
        first.Send(new GameOutQ());
        Assert.Equal(first.PlayerId, ground.Await<Disconnected>(second).PlayerId);
        ground.AdvanceTime(1);
        Assert.Equal([(7, DuelOutcome.Won), (8, DuelOutcome.Lost)], ground.Ledger.Outcomes.Order());
        Assert.Equal(1000 - DuelFixture.Park.EntranceFee, ground.Ledger.Gold[7]);
    }

    /// <summary>The player leaves before the opponent's consent has arrived.</summary>
    [Fact]
    public void LeavingAsRematchBegins_DoesNotLoseIt()
    {
        AgreeOnARematch();
        ground.AdvanceTime(3); // a slow connection in both directions
        first.Send(new GameOutQ());
        Assert.Equal(first.PlayerId, ground.Await<Disconnected>(second).PlayerId);
        ground.Disconnect(second);
        ground.AdvanceTime(75);
        Assert.Equal([(7, DuelOutcome.Won), (8, DuelOutcome.Lost)], ground.Ledger.Outcomes.Order());
        Assert.All(ground.Ledger.Gold.Values, static gold => Assert.Equal(1000 - DuelFixture.Park.EntranceFee, gold));
    }

    /// <summary>The player's connection was silent when the opponent agreed.</summary>
    [Fact]
    public void UnreachablePlayer_DoesNotLoseTheRematch()
    {
        AgreeOnARematch();
        ground.KeepAlive(45, second);
        Assert.Equal(first.PlayerId, ground.Await<Disconnected>(second).PlayerId);
        Assert.Equal([(7, DuelOutcome.Won), (8, DuelOutcome.Lost)], ground.Ledger.Outcomes.Order());
        Assert.Equal(1000 - DuelFixture.Park.EntranceFee, ground.Ledger.Gold[7]);
    }

    /// <summary>The opponent may have loaded the ballpark by then and can finish the match.</summary>
    [Fact]
    public void LeavingAConfirmedRematch_LosesIt()
    {
        AgreeOnARematch();
        ground.KeepAlive(6, first);
        second.Clear();
        second.Send(new LoadingEndQ());
        first.Send(new GameOutQ());
        ground.Await<LoadingEndAll>(second);
        second.Send(new GameStartQ());
        ground.Await<GameStartAll>(second);
        second.Send(new GameEndQ());
        ground.Await<GameEndAll>(second);
        second.Send(new GameResultQ());
        ground.Await<GameResultA>(second);
        Assert.Equal([(7, DuelOutcome.Lost), (8, DuelOutcome.Won)], ground.Ledger.Outcomes.Skip(2).Order());
    }

    [Fact]
    public void Rematch_NeedsBothPlayersConnected()
    {
        ground.Win(first, second);
        SeeResults();
        first.Send(new GameRetryQ());
        ground.Await<GameRetryA>(second);
        ground.Disconnect(first);
        second.Send(new GameRetryQ());
        Assert.Equal(first.PlayerId, ground.Await<GameOutA>(second, atMost: 1).PlayerId);
        ground.AdvanceTime(1);
        Assert.All(ground.Ledger.Gold.Values, static gold => Assert.Equal(1000 - DuelFixture.Park.EntranceFee, gold));
    }

    [Fact]
    public void PlayerWhoHasLeft_PaysForNoRematch()
    {
        ground.Win(first, second);
        SeeResults();
        first.Send(new GameOutQ());
        first.Send(new GameRetryQ());
        ground.AdvanceTime(1);
        Assert.Equal(1000 - DuelFixture.Park.EntranceFee, ground.Ledger.Gold[7]);
    }

    /// <summary>The opponent leaves while the fee is delayed by slow disk access.</summary>
    [Fact]
    public void FeeForCancelledRematch_IsRefunded()
    {
        ground.Win(first, second);
        SeeResults();
        using var file = new ManualResetEventSlim();
        ground.Ledger.OnAccess = file.Wait;
        first.Send(new GameRetryQ());
        Assert.True(SpinWait.SpinUntil(() => !ground.Server.IsIdle, 60_000));
        second.Send(new GameOutQ());
        Assert.True(SpinWait.SpinUntil(() => ground.Server.HasReceivedAll(second.Connection!), 60_000));
        file.Set();
        ground.AdvanceTime(0);
        Assert.Equal(1000 - DuelFixture.Park.EntranceFee, ground.Ledger.Gold[7]);
    }

    /// <summary>The player left before the opponent's game could show it.</summary>
    [Fact]
    public void RematchRequestToAbsentPlayer_IsAnswered()
    {
        ground.Win(first, second);
        first.Send(new GameOutQ());
        ground.Await<GameOutA>(second);
        second.Send(new GameResultQ());
        ground.Await<GameResultA>(second);
        second.Clear();
        second.Send(new GameRetryQ());
        Assert.Equal(first.PlayerId, ground.Await<GameOutA>(second, atMost: 1).PlayerId);
        Assert.Equal(1000 - DuelFixture.Park.EntranceFee, ground.Ledger.Gold[8]);
    }

    [Fact]
    public void SamePlayers_CanPlayOnlyThreeGamesInARow()
    {
        ground.Win(first, second);
        for (var game = 2; game <= 3; game++)
        {
            AskForMore();
            ground.Await<GameRetryAll>(first);
            ground.Await<GameRetryAll>(second);
            ground.Start(first, second);
            first.Clear();
            second.Clear();
            ground.Win(first, second);
        }
        var gold = ground.Ledger.Gold.ToArray();
        AskForMore();
        ground.AdvanceTime(5);
        Assert.Equal(gold, ground.Ledger.Gold);
    }

    /// <summary>Results are saved in their order, because winning streaks are counted.</summary>
    [Fact]
    public void FailedSave_IsRepeatedBeforeTheNextResult()
    {
        ground.Ledger.IsLocked = true;
        ground.Win(first, second);
        AskForMore();
        ground.Await<GameRetryAll>(first);
        ground.Start(first, second);
        ground.Win(second, first);
        Assert.Empty(ground.Ledger.DuelReports);
        ground.Ledger.IsLocked = false;
        SeeResults();
        Assert.Equal(
            [(7, DuelOutcome.Won), (7, DuelOutcome.Lost), (8, DuelOutcome.Lost), (8, DuelOutcome.Won)],
            ground.Ledger.Outcomes.OrderBy(static book => book.Suid));
        ground.Faults.Clear(); // errors from the locked file
    }

    [Fact]
    public void Rematch_WaitsUntilItsFeeCanBePaid()
    {
        ground.Win(first, second);
        SeeResults();
        ground.Ledger.IsFull = true;
        AskForMore();
        ground.AdvanceTime(8);
        Assert.Null(first.Last<GameRetryA>());
        ground.Ledger.IsFull = false;
        ground.Await<GameRetryAll>(first);
        ground.Faults.Clear();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void UnsavedResult_IsSavedAtLoginOrServerStop(bool isClosing)
    {
        ground.Ledger.IsLocked = true;
        ground.Win(first, second);
        first.Send(new GameResultQ());
        second.Send(new GameResultQ());
        ground.AdvanceTime(0.1);
        ground.Ledger.IsLocked = false;
        if (isClosing)
            ground.Server.Dispose();
        else
            ground.Server.SettleAbandoned(7);
        Assert.Equal([(7, DuelOutcome.Won), (8, DuelOutcome.Lost)], ground.Ledger.Outcomes.Order());
        ground.Faults.Clear();
    }

    /// <summary>The screen shows that the opponent has left.</summary>
    [Fact]
    public void BotThatHasLeft_SendsNoEmoticons()
    {
        for (var seed = 1; ; seed++)
        {
            using var other = new DuelFixture(seed);
            var player = other.Join(7);
            other.Begin(player);
            other.HitUntilOthersAreOut(player);
            player.Send(new GameResultQ());
            other.Await<GameResultA>(player);
            player.Send(new EmoticonQ());
            player.Send(new GameRetryQ());
            other.AdvanceTime(() => player.Last<GameOutA>() is not null || player.Last<GameRetryAll>() is not null);
            if (player.Last<GameOutA>() is null)
                continue; // most bots accept a rematch
            player.Clear();
            for (var greeting = 0; greeting < 8; greeting++)
            {
                other.AdvanceTime(3);
                player.Send(new AliveQ());
                player.Send(new EmoticonQ());
            }
            other.AdvanceTime(2);
            var emoticons = player.Messages.OfType<EmoticonA>().ToList();
            Assert.Equal(8, emoticons.Count);
            Assert.All(emoticons, emoticon => Assert.Equal(player.PlayerId, emoticon.PlayerId));
            return;
        }
    }

    /// <summary>Lets the first player win and starts a rematch.</summary>
    void AgreeOnARematch()
    {
        ground.Win(first, second);
        SeeResults();
        AskForMore();
        ground.Await<GameRetryAll>(first);
        ground.Await<GameRetryAll>(second);
    }

    void SeeResults()
    {
        foreach (var player in new[] { first, second })
        {
            player.Send(new GameResultQ());
            ground.Await<GameResultA>(player);
        }
    }

    void AskForMore()
    {
        first.Send(new GameRetryQ());
        second.Send(new GameRetryQ());
    }
}
