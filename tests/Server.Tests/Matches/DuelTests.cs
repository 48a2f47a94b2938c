using System.Globalization;
using System.Text.Json;
using Server;
using Swingvale;
using SwingvaleBattle;

public sealed class DuelTests : IDisposable
{
    readonly DuelFixture fixture = new();

    public void Dispose() => fixture.Dispose();

    [Fact]
    public void PlayerWithoutHumanOpponent_PlaysADuelAgainstABot()
    {
        var player = fixture.Join(7);
        var match = fixture.Begin(player);
        Assert.Equal(20, match.PitchingBalls!.Count);
        Assert.All(match.PitchingBalls, ball => Assert.True(ball is { StrikeZoneId: >= 1 and <= 9, BallType: >= 1 and <= 6 }));
        var rival = new[] { match.UserInfo1!, match.UserInfo2! }.Single(info => info.PlayerId != player.PlayerId);

        var goal = DuelFixture.Park.GoalScore;
        for (var turn = 0; ; turn++)
        {
            player.Send(new TurnStartQ { ConsumableBallBasicId = 300002 });
            Assert.Equal(300002, AwaitOwn<TurnStartA>(player, answer => answer.PlayerId).ConsumableBallBasicId);
            fixture.AdvanceTime(2.5);
            fixture.Bat(player, 400, turn);
            var scores = AwaitOwn<ScoreResultA>(player, answer => answer.PlayerId).UserScores!;
            Assert.Equal(2 * goal, scores.Sum(score => score.Score));
            if (scores.Exists(score => score.Score == 0))
                break;
            player.Send(new TurnEndQ());
            if (!AwaitOwn<TurnEndA>(player, answer => answer.PlayerId).IsContinue)
                break;
        }

        player.Send(new GameEndQ());
        var winner = fixture.Await<GameEndAll>(player).WinnerId;
        player.Send(new GameResultQ { Combo = 3 });
        var result = fixture.Await<GameResultA>(player);
        player.Send(new GameResultQ { Combo = 3 });
        fixture.AdvanceTime(1);

        var (suid, report) = Assert.Single(fixture.FakeAccounts.DuelReports);
        Assert.Equal((7, 3, rival.PlayerId), (suid, report.Statistics!.Combo, report.OpponentId));
        Assert.Equal(winner == player.PlayerId ? DuelOutcome.Won : DuelOutcome.Lost, report.Outcome);
        Assert.Equal(report.Trophies, result.EarnedTrophy);
        Assert.Equal(1000 - DuelFixture.Park.EntranceFee, result.TotalFreeGold);
        Assert.Contains(winner, new[] { player.PlayerId, rival.PlayerId });
    }

    [Fact]
    public void Opponents_ReceiveEachOthersActions()
    {
        var (first, second) = (fixture.Join(7), fixture.Join(8));
        fixture.Begin(first, second);
        first.Clear();
        second.Clear();

        first.Send(new PitchingStartQ { BallType = 1, BallSpeed = 85, ArrivePosX = 0.1f });
        first.Send(new PitchingStartQ { BallType = 2, BallSpeed = 85, ArrivePosX = float.NaN });
        first.Send(new HittingStartQ { State = 99 });
        first.Send(new HittingBallDataQ { X = 80, Y = 40, V = 40 });
        fixture.AdvanceTime(3.6);
        DuelFixture.Report(first, 300, 0);
        DuelFixture.Report(first, 300, 0); // sends the same report a second time
        first.Send(new EmoticonQ { EmoticonId = 2 });
        fixture.AdvanceTime(0.5);

        Assert.Equal(["PitchingStartA", "HittingStartA", "HittingBallDataA", "ScoreResultA", "EmoticonA"], Names(second));
        Assert.Equal(["ScoreResultA", "ScoreResultA", "EmoticonA"], Names(first));
        var goal = DuelFixture.Park.GoalScore;
        Assert.Equal(new[] { (first.PlayerId, goal + 300), (second.PlayerId, goal - 300) }.Order(), Scores(second));
        Assert.Equal(Scores(second), Scores(first));
    }

    [Fact]
    public void Bots_PauseBetweenTheirEmoticons()
    {
        var player = fixture.Join(7);
        fixture.Begin(player);
        var times = new List<DateTimeOffset>();
        for (var tenth = 0; tenth < 600; tenth++)
        {
            if (tenth % 31 == 0)
                player.Send(new EmoticonQ());
            if (tenth % 50 == 0)
                player.Send(new AliveQ());
            fixture.AdvanceTime(0.1);
            if (player.Messages.OfType<EmoticonA>().Count(emoticon => emoticon.PlayerId != player.PlayerId) > times.Count)
                times.Add(fixture.Clock.GetUtcNow());
        }
        Assert.True(times.Count > 3);
        Assert.All(times.Zip(times.Skip(1)), static pair => Assert.True(pair.Second - pair.First > TimeSpan.FromSeconds(2.8)));
    }

    /// <summary>The opponent's game simulates the same ball, so it needs every value of the pitch and the hit.</summary>
    [Fact]
    public void PitchAndHitData_AreSentCompletelyToTheOpponent()
    {
        var (first, second) = (fixture.Join(7), fixture.Join(8));
        fixture.Begin(first, second);
        var (pitch, hit) = (new PitchingStartQ(), new HittingBallDataQ());
        Fill<IPitchMessage>(pitch);
        Fill<IHitMessage>(hit);
        pitch.ConsumableBallBasicId = hit.ConsumableBallBasicId = FakeResultService.OwnBall;
        first.Send(pitch);
        first.Send(hit);
        Assert.Equal(Describe<IPitchMessage>(pitch), Describe<IPitchMessage>(fixture.Await<PitchingStartA>(second)));
        Assert.Equal(Describe<IHitMessage>(hit), Describe<IHitMessage>(fixture.Await<HittingBallDataA>(second)));

        static void Fill<T>(T message)
        {
            foreach (var (place, part) in typeof(T).GetProperties().Index())
            {
                part.SetValue(message, part.PropertyType == typeof(List<int>)
                    ? new List<int> { place }
                    : Convert.ChangeType(place + 1, part.PropertyType, CultureInfo.InvariantCulture));
            }
        }

        static IEnumerable<string> Describe<T>(T message) =>
            typeof(T).GetProperties().Select(part => $"{part.Name} {JsonSerializer.Serialize(part.GetValue(message))}");
    }

    [Fact]
    public void PlayersWhoChooseDifferentBallparks_AreNotMatched()
    {
        var other = GameFiles.Tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp)[1];
        var (first, second) = (fixture.Join(7), fixture.Join(8, park: other));
        Assert.NotEqual(fixture.Await<BattleMatch>(first).BattleId, fixture.Await<BattleMatch>(second).BattleId);
    }

    [Fact]
    public void PlayerWhoseScoreDropsToZero_LosesTheDuelAtOnce()
    {
        var (first, second) = (fixture.Join(7), fixture.Join(8));
        fixture.Begin(first, second);
        DuelFixture.Hit(second);
        fixture.HitUntilOthersAreOut(first);
        DuelFixture.Report(second, 900, 0);
        Assert.Equal(first.PlayerId, fixture.Await<GameEndAll>(first, atMost: 0.5).WinnerId);
        Assert.Equal(first.PlayerId, fixture.Await<GameEndAll>(second, atMost: 0.5).WinnerId);
        Assert.Equal(0, Scores(second).Single(score => score.Item1 == second.PlayerId).Item2);
    }

    [Fact]
    public void DisconnectedPlayer_CanReconnectOnlyWithTheMatchKey()
    {
        var (first, second) = (fixture.Join(7), fixture.Join(8));
        var match = fixture.Begin(first, second);
        fixture.Disconnect(first);
        Assert.False(fixture.Await<AliveA>(second).AliveInfo!.IsAlive);

        first.Connect();
        fixture.AdvanceTime(() => first.IsConnected);
        var request =
            new ReconnectQ { AccountPass = FakeResultService.Pass, Suid = 7, BattleId = match.BattleId, BattleKey = "wrong" };
        first.Send(request);
        Assert.Equal(Result.ReconnectKeyNotMatched, fixture.Await<ReconnectA>(first).Result);
        request.BattleKey = match.BattleKey;
        first.Send(request);
        first.Send(request); // the game repeats a request if the response is slow
        Assert.Equal(Result.OK, fixture.Await<ReconnectA>(first).Result);
        Assert.Equal(first.PlayerId, fixture.Await<ReconnectB>(second).PlayerId);
        fixture.Bat(first, 100, 0);
        Assert.Equal(first.PlayerId, fixture.Await<ScoreResultA>(second).PlayerId);
    }

    [Fact]
    public void ReconnectedPlayer_ReceivesMissedEvents()
    {
        var (first, second) = (fixture.Join(7), fixture.Join(8));
        fixture.Begin(first, second);
        var before = first.Last<GameStartAll>()!.SkillObjects!;
        fixture.Disconnect(first);
        fixture.Bat(second, 300, 0);
        second.Send(new SkillObjectCrashQ { ObjectId = before[0].ObjectId });
        fixture.KeepAlive(16, second);
        var next = fixture.Await<SkillObjectMake>(second).SkillObject!;
        fixture.Disconnect(second);

        Assert.Equal(Result.OK, fixture.Reconnect(first));
        var info = first.Last<AliveA>()!.AliveInfo!;
        Assert.Equal((second.PlayerId, false), (info.PlayerId, info.IsAlive));
        Assert.Equal(DuelFixture.Park.GoalScore - 300, Scores(first).Single(score => score.Item1 == first.PlayerId).Item2);
        Assert.Equal(
            [before[1].ObjectId, next.ObjectId],
            first.Messages.OfType<SkillObjectMake>().Select(made => made.SkillObject!.ObjectId));
        Assert.DoesNotContain(first.Messages, static message => message is Disconnected);
        fixture.KeepAlive(60, first);
        Assert.Equal(second.PlayerId, fixture.Await<Disconnected>(first).PlayerId);
    }

    [Fact]
    public void MatchResultLostInTransit_IsSentAgainAfterReconnecting()
    {
        var (first, second) = (fixture.Join(7), fixture.Join(8));
        fixture.Begin(first, second);
        fixture.Win(first, second);
        first.Send(new GameResultQ());
        fixture.Await<GameResultA>(first);
        fixture.Disconnect(first);
        first.Clear();
        Assert.Equal(Result.OK, fixture.Reconnect(first));
        Assert.Equal(first.PlayerId, fixture.Await<GameEndAll>(first).WinnerId);
        first.Send(new GameResultQ());
        fixture.Await<GameResultA>(first);
        Assert.Equal([(7, DuelOutcome.Won)], fixture.FakeAccounts.Outcomes);

        fixture.Disconnect(first);
        fixture.KeepAlive(12, second);
        Assert.Equal(first.PlayerId, fixture.Await<GameOutA>(second).PlayerId);
    }

    /// <summary>A player's trophies have limits. The opponent must see the actual change, not the usual one.</summary>
    [Fact]
    public void BothPlayers_SeeTheSameTrophyChanges()
    {
        fixture.FakeAccounts.TrophyLimits = new(Held: 1, Left: 2);
        var (first, second) = (fixture.Join(7), fixture.Join(8));
        fixture.Begin(first, second);
        fixture.Win(first, second);
        var results = new[] { first, second }.Select(player =>
        {
            player.Send(new GameResultQ());
            return fixture.Await<GameResultA>(player);
        });
        Assert.Equal([(2, -1), (-1, 2)], results.Select(static result => (result.EarnedTrophy, result.OpponentEarnedTrophy)));
    }

    [Fact]
    public void PlayerWhoDoesNotReconnect_LosesTheDuel()
    {
        var (first, second) = (fixture.Join(7), fixture.Join(8));
        fixture.Begin(first, second);
        fixture.Disconnect(first);
        fixture.KeepAlive(75, second);
        Assert.Equal(first.PlayerId, fixture.Await<Disconnected>(second).PlayerId);
        second.Send(new TurnEndQ());
        Assert.False(AwaitOwn<TurnEndA>(second, answer => answer.PlayerId).IsContinue);
        second.Send(new GameEndQ());
        Assert.Equal(second.PlayerId, fixture.Await<GameEndAll>(second).WinnerId);
        second.Send(new GameResultQ());
        fixture.Await<GameResultA>(second);
        Assert.Equal([(7, DuelOutcome.Lost), (8, DuelOutcome.Won)], fixture.FakeAccounts.Outcomes);
        Assert.Equal(
            [-DuelFixture.Park.DefeatTrophy, DuelFixture.Park.WinTrophy],
            fixture.FakeAccounts.DuelReports.Select(static entry => entry.Report.Trophies));
    }

    /// <summary>For example, two guests lose their connection if the host's computer sleeps.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void DuelWithBothPlayersDisconnected_IsRefunded(bool isClosing)
    {
        var (first, second) = (fixture.Join(7), fixture.Join(8));
        fixture.Begin(first, second);
        fixture.Disconnect(first);
        fixture.Disconnect(second);
        if (isClosing)
            fixture.Server.Dispose();
        else
            fixture.AdvanceTime(75);
        Assert.Equal((1000, 1000), (fixture.FakeAccounts.Gold[7], fixture.FakeAccounts.Gold[8]));
        Assert.Empty(fixture.FakeAccounts.DuelReports);
    }

    /// <summary>One player's computer runs the server. If it sleeps, only the other player loses the connection.</summary>
    /// <param name="rest">The lower this value, the closer to the end of the match the computer sleeps.</param>
    [Theory]
    [InlineData(10)]
    [InlineData(80)]
    public void HostComputerSleep_RefundsTheDisconnectedOpponent(int rest)
    {
        var (guest, owner) = (fixture.Join(7), fixture.Join(8));
        fixture.Begin(guest, owner);
        fixture.KeepAlive(80 - rest, guest, owner);
        fixture.Clock.Advance(TimeSpan.FromSeconds(40));
        fixture.Disconnect(guest);
        fixture.Bat(owner, 500, id: 0);
        fixture.KeepAlive(110, owner);
        owner.Send(new GameEndQ());
        Assert.Equal(-1, fixture.Await<GameEndAll>(owner).WinnerId);
        owner.Send(new GameResultQ());
        fixture.Await<GameResultA>(owner);
        Assert.Equal([(8, DuelOutcome.Draw)], fixture.FakeAccounts.Outcomes);
        Assert.Equal(1000, fixture.FakeAccounts.Gold[7]);
    }

    /// <summary>Both players lose their connection, and only the first one returns to the match.</summary>
    /// <param name="isEarly">Whether the second player logs in again before the first one returns.</param>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void DuelToWhichOnlyOnePlayerReconnects_EndsInADraw(bool isEarly)
    {
        var (first, second) = (fixture.Join(7), fixture.Join(8));
        fixture.Begin(first, second);
        fixture.Disconnect(first);
        fixture.Disconnect(second);
        fixture.AdvanceTime(5);
        if (isEarly)
            fixture.Server.SettleAbandoned(8);
        Assert.Equal(Result.OK, fixture.Reconnect(first));
        if (!isEarly)
            fixture.Server.SettleAbandoned(8);
        first.Send(new GameEndQ());
        Assert.Equal(-1, fixture.Await<GameEndAll>(first).WinnerId);
        first.Send(new GameResultQ());
        fixture.Await<GameResultA>(first);
        Assert.Equal([(7, DuelOutcome.Draw)], fixture.FakeAccounts.Outcomes);
        Assert.Equal(1000, fixture.FakeAccounts.Gold[8]);
    }

    /// <param name="after">Seconds until the server is notified that the player has left, or null if it never is.</param>
    [Theory]
    [InlineData(null)]
    [InlineData(0)]
    [InlineData(12)]
    public void PlayerWhoLeavesBeforeADuelStarts_PaysNothing(int? after)
    {
        var (silent, other) = (fixture.Join(7), fixture.Join(8));
        fixture.Await<BattleMatch>(other);
        if (after is { } silence)
        {
            fixture.KeepAlive(silence, other);
            silent.Send(new TryLeaveQ());
            fixture.AdvanceTime(2);
            fixture.Disconnect(silent);
        }
        fixture.KeepAlive(45, other);
        Assert.Equal(silent.PlayerId, fixture.Await<Disconnected>(other).PlayerId);
        Assert.Equal(1000, fixture.FakeAccounts.Gold[7]);
        Assert.Empty(fixture.FakeAccounts.DuelReports);
    }

    [Fact]
    public void PlayerWhoseOpponentLeft_WinsWithoutPlaying()
    {
        var (first, second) = (fixture.Join(7), fixture.Join(8));
        fixture.Await<BattleMatch>(second);
        first.Send(new GameOutQ());
        fixture.Await<Disconnected>(second);
        fixture.Disconnect(second);
        fixture.AdvanceTime(() => fixture.FakeAccounts.DuelReports.Count == 2, atMost: 75);
        Assert.Equal([(7, DuelOutcome.Lost), (8, DuelOutcome.Won)], fixture.FakeAccounts.Outcomes);
    }

    [Fact]
    public void PlayerWhoNeverFinishesLoading_LosesTheDuel()
    {
        var (first, second) = (fixture.Join(7), fixture.Join(8));
        fixture.Await<BattleMatch>(first);
        fixture.Await<BattleMatch>(second);
        first.Send(new LoadingEndQ());
        fixture.KeepAlive(65, first, second);
        Assert.Equal(second.PlayerId, fixture.Await<Disconnected>(first).PlayerId);
        Assert.False(second.IsConnected);
        fixture.Start(first);
        first.Send(new GameEndQ());
        Assert.Equal(first.PlayerId, fixture.Await<GameEndAll>(first).WinnerId);
        Assert.Equal([(8, DuelOutcome.Lost)], fixture.FakeAccounts.Outcomes);
    }

    /// <summary>While a computer sleeps, its programs stop. Afterwards, all timers that are due run out at once.</summary>
    [Fact]
    public void ComputerSleepDuringADuel_DoesNotShortenIt()
    {
        const int step = 5, lastTurn = 25;
        var (first, second) = (fixture.Join(7), fixture.Join(8));
        fixture.Begin(first, second);
        fixture.Clock.Advance(TimeSpan.FromMinutes(10));
        var played = 0;
        for (; !first.GetAll<GameEndAll>().Any() && played < 300; played += step)
        {
            first.Send(new AliveQ());
            second.Send(new AliveQ());
            fixture.AdvanceTime(step);
        }
        var whole = (int)Match.GameTime.TotalSeconds + lastTurn;
        Assert.InRange(played, whole - (2 * step), whole + step);
    }

    [Fact]
    public void HostWhoClosesGameDuringDuel_LosesTheDuel()
    {
        var (host, guest) = (fixture.Join(7), fixture.Join(8));
        fixture.Begin(host, guest);
        fixture.Disconnect(host);
        fixture.Server.Dispose();
        Assert.Equal([(7, DuelOutcome.Lost), (8, DuelOutcome.Won)], fixture.FakeAccounts.Outcomes);
        fixture.AdvanceTime(() => !guest.IsConnected);
        Assert.Equal(host.PlayerId, guest.Last<Disconnected>()?.PlayerId);
    }

    /// <summary>The waiting player's game repeats its message, and reports an error if the server doesn't answer.</summary>
    [Fact]
    public void Player_WaitsOnlyBrieflyForDisconnectedOpponent()
    {
        var (first, second) = (fixture.Join(7), fixture.Join(8));
        fixture.Await<BattleMatch>(first);
        fixture.Await<BattleMatch>(second);
        for (var attempt = 0; attempt < 2; attempt++)
        {
            first.Send(new LoadingEndQ());
            Assert.Equal(first.PlayerId, fixture.Await<LoadingEndA>(first).PlayerId);
        }
        fixture.Disconnect(second);
        fixture.KeepAlive(21, first);
        Assert.Equal(second.PlayerId, fixture.Await<Disconnected>(first, atMost: 1).PlayerId);
        fixture.Await<LoadingEndAll>(first, atMost: 1);
    }

    [Fact]
    public void SearchingForANewDuel_ForfeitsTheCurrentOne()
    {
        fixture.Begin(fixture.Join(7));
        fixture.Await<BattleMatch>(fixture.Join(7));
        Assert.Equal([(7, DuelOutcome.Lost)], fixture.FakeAccounts.Outcomes);
    }

    [Fact]
    public void MatchmakingQueue_CanBeLeftUntilAnOpponentIsFound()
    {
        var player = fixture.Join(7);
        fixture.Await<AuthA>(player);
        player.Send(new TryLeaveQ());
        Assert.True(fixture.Await<TryLeaveA>(player).IsOk);
        Assert.Equal(1000, fixture.FakeAccounts.Gold[7]);
        fixture.KeepAlive(10, player);
        Assert.Null(player.Last<BattleMatch>());

        var other = fixture.Join(8);
        fixture.Await<BattleMatch>(other);
        other.Send(new TryLeaveQ());
        Assert.False(fixture.Await<TryLeaveA>(other).IsOk);
    }

    [Fact]
    public void RefundThatFailsOnAFullDisk_IsPaidOnceThereIsSpace()
    {
        var player = fixture.Join(7);
        fixture.Await<AuthA>(player);
        fixture.FakeAccounts.IsFull = true;
        player.Send(new TryLeaveQ());
        Assert.True(fixture.Await<TryLeaveA>(player).IsOk);
        fixture.AdvanceTime(2);
        fixture.FakeAccounts.IsFull = false;
        fixture.AdvanceTime(6);
        Assert.Equal(1000, fixture.FakeAccounts.Gold[7]);
        fixture.ServerErrors.Clear();
    }

    [Fact]
    public void PendingRefund_CanBeUsedForTheNextEntryFee()
    {
        fixture.FakeAccounts.Gold[7] = DuelFixture.Park.EntranceFee;
        var player = fixture.Join(7);
        fixture.Await<AuthA>(player);
        fixture.FakeAccounts.IsFull = true;
        fixture.Disconnect(player);
        fixture.FakeAccounts.IsFull = false;
        fixture.Await<AuthA>(fixture.Join(7));
        fixture.ServerErrors.Clear();
    }

    [Theory]
    [InlineData("wrong", 1000, Result.AuthenticationFailed)]
    [InlineData(FakeResultService.Pass, 0, Result.BattleInsufficientGold)]
    public void PlayerWithWrongLoginKeyOrTooLittleGold_CannotStartADuel(string pass, long gold, Result reason)
    {
        fixture.FakeAccounts.Gold[9] = gold;
        var player = fixture.Join(9, pass);
        Assert.Equal(reason, fixture.Await<SwingvaleBattle.Error>(player).Result);
        Assert.Null(player.Last<BattleMatch>());
        Assert.Empty(fixture.FakeAccounts.DuelReports);
    }

    T AwaitOwn<T>(TestMatchClient<Protocol> player, Func<T, long> owner) where T : Protocol
    {
        T answer;
        do
            answer = fixture.Await<T>(player);
        while (owner(answer) != player.PlayerId);
        return answer;
    }

    static IEnumerable<string> Names(TestMatchClient<Protocol> player) =>
        player.Messages.Select(message => message.GetType().Name);

    static IEnumerable<(long, int)> Scores(TestMatchClient<Protocol> player) =>
        player.Messages.OfType<ScoreResultA>().Last().UserScores!.Select(score => (score.PlayerId, score.Score)).Order();
}
