using Server;
using Swingvale;
using SwingvaleBattle;

public sealed class RematchTests : IDisposable
{
    readonly DuelFixture fixture = new();
    readonly TestMatchClient<Protocol> first, second;

    public RematchTests()
    {
        (first, second) = (fixture.Join(7), fixture.Join(8));
        fixture.Begin(first, second);
    }

    public void Dispose() => fixture.Dispose();

    [Fact]
    public void Rematch_ChargesASecondFeeAndResetsTheScores()
    {
        AgreeOnARematch();
        fixture.Start(first, second);
        first.Clear();
        fixture.Bat(first, 10, 0);
        var scores = fixture.Await<ScoreResultA>(first).UserScores!;
        Assert.Equal(DuelFixture.Park.GoalScore + 10, scores.Single(score => score.PlayerId == first.PlayerId).Score);
        Assert.All(fixture.FakeAccounts.Gold.Values, gold => Assert.Equal(1000 - (2 * DuelFixture.Park.EntranceFee), gold));
    }

    [Fact]
    public void SpecialBallUsedUpInFirstGame_IsNotAvailableInRematch()
    {
        var pitch = new PitchingStartQ { BallType = 1, BallSpeed = 85, ConsumableBallBasicId = FakeResultService.OwnBall };
        first.Send(pitch);
        Assert.Equal(FakeResultService.OwnBall, fixture.Await<PitchingStartA>(second).ConsumableBallBasicId);
        AgreeOnARematch();
        fixture.Start(first, second);
        second.Clear();
        first.Send(pitch);
        Assert.Equal(BallItem.Plain, fixture.Await<PitchingStartA>(second).ConsumableBallBasicId);
    }

    [Fact]
    public void ResultOfRematch_IncludesTrophiesWonInFirstGame()
    {
        AgreeOnARematch();
        fixture.Start(first, second);
        fixture.Win(first, second);
        SeeResults();
        var shown = second.GetAll<GameResultA>().Last(result => result.PlayerId == first.PlayerId).Stadiums![0].Trophy;
        Assert.Equal(fixture.FakeAccounts.Trophies + (2 * DuelFixture.Park.WinTrophy), shown);
    }

    [Fact]
    public void LeavingAsRematchIsAnnounced_DoesNotCountAsDefeat()
    {
        AgreeOnARematch();
        fixture.KeepAlive(12, second);
        first.Send(new GameOutQ());
        Assert.Equal(first.PlayerId, fixture.Await<Disconnected>(second).PlayerId);
        fixture.AdvanceTime(1);
        Assert.Equal([(7, DuelOutcome.Won), (8, DuelOutcome.Lost)], fixture.FakeAccounts.Outcomes.Order());
        Assert.Equal(1000 - DuelFixture.Park.EntranceFee, fixture.FakeAccounts.Gold[7]);
    }

    [Fact]
    public void LeavingBeforeARematchHasLoaded_DoesNotCountAsDefeat()
    {
        AgreeOnARematch();
        fixture.AdvanceTime(3);
        first.Send(new GameOutQ());
        Assert.Equal(first.PlayerId, fixture.Await<Disconnected>(second).PlayerId);
        fixture.Disconnect(second);
        fixture.AdvanceTime(75);
        Assert.Equal([(7, DuelOutcome.Won), (8, DuelOutcome.Lost)], fixture.FakeAccounts.Outcomes.Order());
        Assert.All(fixture.FakeAccounts.Gold.Values, static gold => Assert.Equal(1000 - DuelFixture.Park.EntranceFee, gold));
    }

    [Fact]
    public void PlayerUnreachableBeforeARematchStarts_DoesNotLoseIt()
    {
        AgreeOnARematch();
        fixture.KeepAlive(45, second);
        Assert.Equal(first.PlayerId, fixture.Await<Disconnected>(second).PlayerId);
        Assert.Equal([(7, DuelOutcome.Won), (8, DuelOutcome.Lost)], fixture.FakeAccounts.Outcomes.Order());
        Assert.Equal(1000 - DuelFixture.Park.EntranceFee, fixture.FakeAccounts.Gold[7]);
    }

    /// <summary>After some seconds, the opponent may be ready to play. A player who leaves then loses the rematch.</summary>
    [Fact]
    public void LeavingAfterARematchIsConfirmed_CountsAsDefeat()
    {
        AgreeOnARematch();
        fixture.KeepAlive(6, first);
        second.Clear();
        second.Send(new LoadingEndQ());
        first.Send(new GameOutQ());
        fixture.Await<LoadingEndAll>(second);
        second.Send(new GameStartQ());
        fixture.Await<GameStartAll>(second);
        second.Send(new GameEndQ());
        fixture.Await<GameEndAll>(second);
        second.Send(new GameResultQ());
        fixture.Await<GameResultA>(second);
        Assert.Equal([(7, DuelOutcome.Lost), (8, DuelOutcome.Won)], fixture.FakeAccounts.Outcomes.Skip(2).Order());
    }

    [Fact]
    public void Rematch_IsCancelledIfAPlayerIsDisconnected()
    {
        fixture.Win(first, second);
        SeeResults();
        first.Send(new GameRetryQ());
        fixture.Await<GameRetryA>(second);
        fixture.Disconnect(first);
        second.Send(new GameRetryQ());
        Assert.Equal(first.PlayerId, fixture.Await<GameOutA>(second, atMost: 1).PlayerId);
        fixture.AdvanceTime(1);
        Assert.All(fixture.FakeAccounts.Gold.Values, static gold => Assert.Equal(1000 - DuelFixture.Park.EntranceFee, gold));
    }

    [Fact]
    public void RematchRequestByPlayerWhoHasLeft_IsNotCharged()
    {
        fixture.Win(first, second);
        SeeResults();
        first.Send(new GameOutQ());
        first.Send(new GameRetryQ());
        fixture.AdvanceTime(1);
        Assert.Equal(1000 - DuelFixture.Park.EntranceFee, fixture.FakeAccounts.Gold[7]);
    }

    [Fact]
    public void RematchFee_IsRefundedIfOpponentLeavesDuringPayment()
    {
        fixture.Win(first, second);
        SeeResults();
        using var file = new ManualResetEventSlim();
        fixture.FakeAccounts.OnAccess = file.Wait;
        first.Send(new GameRetryQ());
        Assert.True(SpinWait.SpinUntil(() => !fixture.Server.IsIdle, 60_000));
        second.Send(new GameOutQ());
        Assert.True(SpinWait.SpinUntil(() => fixture.Server.HasReceivedAll(second.Connection!), 60_000));
        file.Set();
        fixture.AdvanceTime(0);
        Assert.Equal(1000 - DuelFixture.Park.EntranceFee, fixture.FakeAccounts.Gold[7]);
    }

    [Fact]
    public void RematchRequest_ReportsThatTheOpponentHasLeft()
    {
        fixture.Win(first, second);
        first.Send(new GameOutQ());
        fixture.Await<GameOutA>(second);
        second.Send(new GameResultQ());
        fixture.Await<GameResultA>(second);
        second.Clear();
        second.Send(new GameRetryQ());
        Assert.Equal(first.PlayerId, fixture.Await<GameOutA>(second, atMost: 1).PlayerId);
        Assert.Equal(1000 - DuelFixture.Park.EntranceFee, fixture.FakeAccounts.Gold[8]);
    }

    [Fact]
    public void SamePlayers_CanPlayOnlyThreeGamesInARow()
    {
        fixture.Win(first, second);
        for (var game = 2; game <= 3; game++)
        {
            AskForMore();
            fixture.Await<GameRetryAll>(first);
            fixture.Await<GameRetryAll>(second);
            fixture.Start(first, second);
            first.Clear();
            second.Clear();
            fixture.Win(first, second);
        }
        var gold = fixture.FakeAccounts.Gold.ToArray();
        AskForMore();
        fixture.AdvanceTime(5);
        Assert.Equal(gold, fixture.FakeAccounts.Gold);
    }

    /// <summary>Results must be saved in the order of the games, because accounts count winning streaks.</summary>
    [Fact]
    public void UnsavedResultOfFirstGame_IsSavedBeforeTheRematchResult()
    {
        fixture.FakeAccounts.IsLocked = true;
        fixture.Win(first, second);
        AskForMore();
        fixture.Await<GameRetryAll>(first);
        fixture.Start(first, second);
        fixture.Win(second, first);
        Assert.Empty(fixture.FakeAccounts.DuelReports);
        fixture.FakeAccounts.IsLocked = false;
        SeeResults();
        Assert.Equal(
            [(7, DuelOutcome.Won), (7, DuelOutcome.Lost), (8, DuelOutcome.Lost), (8, DuelOutcome.Won)],
            fixture.FakeAccounts.Outcomes.OrderBy(static entry => entry.Suid));
        fixture.ServerErrors.Clear();
    }

    [Fact]
    public void RematchWithFullDisk_StartsOnceDiskSpaceIsAvailable()
    {
        fixture.Win(first, second);
        SeeResults();
        fixture.FakeAccounts.IsFull = true;
        AskForMore();
        fixture.AdvanceTime(8);
        Assert.Null(first.Last<GameRetryA>());
        fixture.FakeAccounts.IsFull = false;
        fixture.Await<GameRetryAll>(first);
        fixture.ServerErrors.Clear();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void UnsavedDuelResult_IsSavedAtNextLoginOrWhenServerStops(bool isClosing)
    {
        fixture.FakeAccounts.IsLocked = true;
        fixture.Win(first, second);
        first.Send(new GameResultQ());
        second.Send(new GameResultQ());
        fixture.AdvanceTime(0.1);
        fixture.FakeAccounts.IsLocked = false;
        if (isClosing)
            fixture.Server.Dispose();
        else
            fixture.Server.SettleAbandoned(7);
        Assert.Equal([(7, DuelOutcome.Won), (8, DuelOutcome.Lost)], fixture.FakeAccounts.Outcomes.Order());
        fixture.ServerErrors.Clear();
    }

    /// <summary>The result screen already shows that the opponent has left.</summary>
    [Fact]
    public void BotThatHasLeftTheMatch_SendsNoEmoticons()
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
                continue;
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

    /// <summary>Lets the first player win, and lets both players accept a rematch.</summary>
    void AgreeOnARematch()
    {
        fixture.Win(first, second);
        SeeResults();
        AskForMore();
        fixture.Await<GameRetryAll>(first);
        fixture.Await<GameRetryAll>(second);
    }

    void SeeResults()
    {
        foreach (var player in new[] { first, second })
        {
            player.Send(new GameResultQ());
            fixture.Await<GameResultA>(player);
        }
    }

    void AskForMore()
    {
        first.Send(new GameRetryQ());
        second.Send(new GameRetryQ());
    }
}
