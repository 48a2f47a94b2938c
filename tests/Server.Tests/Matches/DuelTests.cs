using System.Globalization;
using System.Text.Json;
using Server;
using Swingvale;
using SwingvaleBattle;

public sealed class DuelTests : IDisposable
{
    readonly DuelFixture ground = new();

    public void Dispose() => ground.Dispose();

    [Fact]
    public void SinglePlayer_PlaysFullDuelAgainstBot()
    {
        var player = ground.Join(7);
        var match = ground.Begin(player);
        Assert.Equal(20, match.PitchingBalls!.Count);
        Assert.All(match.PitchingBalls, ball => Assert.True(ball is { StrikeZoneId: >= 1 and <= 9, BallType: >= 1 and <= 6 }));
        var rival = new[] { match.UserInfo1!, match.UserInfo2! }.Single(info => info.PlayerId != player.PlayerId);

        var goal = DuelFixture.Park.GoalScore;
        for (var turn = 0; ; turn++)
        {
            player.Send(new TurnStartQ { ConsumableBallBasicId = 300002 });
            Assert.Equal(300002, AwaitOwn<TurnStartA>(player, answer => answer.PlayerId).ConsumableBallBasicId);
            ground.AdvanceTime(2.5);
            ground.Bat(player, 400, turn);
            var scores = AwaitOwn<ScoreResultA>(player, answer => answer.PlayerId).UserScores!;
            Assert.Equal(2 * goal, scores.Sum(score => score.Score));
            if (scores.Exists(score => score.Score == 0))
                break;
            player.Send(new TurnEndQ());
            if (!AwaitOwn<TurnEndA>(player, answer => answer.PlayerId).IsContinue)
                break;
        }

        player.Send(new GameEndQ());
        var winner = ground.Await<GameEndAll>(player).WinnerId;
        player.Send(new GameResultQ { Combo = 3 });
        var result = ground.Await<GameResultA>(player);
        player.Send(new GameResultQ { Combo = 3 });
        ground.AdvanceTime(1);

        var (suid, report) = Assert.Single(ground.Ledger.DuelReports);
        Assert.Equal((7, 3, rival.PlayerId), (suid, report.Statistics!.Combo, report.OpponentId));
        Assert.Equal(winner == player.PlayerId ? DuelOutcome.Won : DuelOutcome.Lost, report.Outcome);
        Assert.Equal(report.Trophies, result.EarnedTrophy);
        Assert.Equal(1000 - DuelFixture.Park.EntranceFee, result.TotalFreeGold);
        Assert.Contains(winner, new[] { player.PlayerId, rival.PlayerId });
    }

    [Fact]
    public void Opponents_ReceiveEachOthersActions()
    {
        var (first, second) = (ground.Join(7), ground.Join(8));
        ground.Begin(first, second);
        first.Clear();
        second.Clear();

        first.Send(new PitchingStartQ { BallType = 1, BallSpeed = 85, ArrivePosX = 0.1f });
        first.Send(new PitchingStartQ { BallType = 2, BallSpeed = 85, ArrivePosX = float.NaN });
        first.Send(new HittingStartQ { State = 99 });
        first.Send(new HittingBallDataQ { X = 80, Y = 40, V = 40 });
        ground.AdvanceTime(3.6);
        DuelFixture.Report(first, 300, 0);
        DuelFixture.Report(first, 300, 0); // sent twice
        first.Send(new EmoticonQ { EmoticonId = 2 });
        ground.AdvanceTime(0.5);

        Assert.Equal(["PitchingStartA", "HittingStartA", "HittingBallDataA", "ScoreResultA", "EmoticonA"], Names(second));
        Assert.Equal(["ScoreResultA", "ScoreResultA", "EmoticonA"], Names(first));
        var goal = DuelFixture.Park.GoalScore;
        Assert.Equal(new[] { (first.PlayerId, goal + 300), (second.PlayerId, goal - 300) }.Order(), Scores(second));
        Assert.Equal(Scores(second), Scores(first));
    }

    /// <summary>Bots have the same cooldown as players.</summary>
    [Fact]
    public void BotEmoticons_HaveACooldown()
    {
        var player = ground.Join(7);
        ground.Begin(player);
        var times = new List<DateTimeOffset>();
        for (var tenth = 0; tenth < 600; tenth++)
        {
            if (tenth % 31 == 0)
                player.Send(new EmoticonQ());
            if (tenth % 50 == 0)
                player.Send(new AliveQ());
            ground.AdvanceTime(0.1);
            if (player.Messages.OfType<EmoticonA>().Count(emoticon => emoticon.PlayerId != player.PlayerId) > times.Count)
                times.Add(ground.Clock.GetUtcNow());
        }
        Assert.True(times.Count > 3);
        Assert.All(times.Zip(times.Skip(1)), static pair => Assert.True(pair.Second - pair.First > TimeSpan.FromSeconds(2.8)));
    }

    /// <summary>The opponent's game simulates the same ball, which depends on every value.</summary>
    [Fact]
    public void PitchAndHit_AreForwardedCompletely()
    {
        var (first, second) = (ground.Join(7), ground.Join(8));
        ground.Begin(first, second);
        var (pitch, hit) = (new PitchingStartQ(), new HittingBallDataQ());
        Fill<IPitch>(pitch);
        Fill<IHit>(hit);
        pitch.ConsumableBallBasicId = hit.ConsumableBallBasicId = FakeAccounts.OwnBall;
        first.Send(pitch);
        first.Send(hit);
        Assert.Equal(Tell<IPitch>(pitch), Tell<IPitch>(ground.Await<PitchingStartA>(second)));
        Assert.Equal(Tell<IHit>(hit), Tell<IHit>(ground.Await<HittingBallDataA>(second)));

        static void Fill<T>(T message)
        {
            foreach (var (place, part) in typeof(T).GetProperties().Index())
            {
                part.SetValue(message, part.PropertyType == typeof(List<int>)
                    ? new List<int> { place }
                    : Convert.ChangeType(place + 1, part.PropertyType, CultureInfo.InvariantCulture));
            }
        }

        static IEnumerable<string> Tell<T>(T message) =>
            typeof(T).GetProperties().Select(part => $"{part.Name} {JsonSerializer.Serialize(part.GetValue(message))}");
    }

    [Fact]
    public void PlayersInDifferentBallparks_AreNotMatched()
    {
        var other = GameFiles.Tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp)[1];
        var (first, second) = (ground.Join(7), ground.Join(8, park: other));
        Assert.NotEqual(ground.Await<BattleMatch>(first).BattleId, ground.Await<BattleMatch>(second).BattleId);
    }

    /// <summary>The loser may have a ball in the air, which no longer counts.</summary>
    [Fact]
    public void ScoreOfZero_EndsDuelForBoth()
    {
        var (first, second) = (ground.Join(7), ground.Join(8));
        ground.Begin(first, second);
        DuelFixture.Hit(second);
        ground.HitUntilOthersAreOut(first);
        DuelFixture.Report(second, 900, 0);
        Assert.Equal(first.PlayerId, ground.Await<GameEndAll>(first, atMost: 0.5).WinnerId);
        Assert.Equal(first.PlayerId, ground.Await<GameEndAll>(second, atMost: 0.5).WinnerId);
        Assert.Equal(0, Scores(second).Single(score => score.Item1 == second.PlayerId).Item2);
    }

    [Fact]
    public void DisconnectedPlayer_ReturnsWithMatchKey()
    {
        var (first, second) = (ground.Join(7), ground.Join(8));
        var match = ground.Begin(first, second);
        ground.Disconnect(first);
        Assert.False(ground.Await<AliveA>(second).AliveInfo!.IsAlive);

        first.Connect();
        ground.AdvanceTime(() => first.IsConnected);
        var request =
            new ReconnectQ { AccountPass = FakeAccounts.Pass, Suid = 7, BattleId = match.BattleId, BattleKey = "wrong" };
        first.Send(request);
        Assert.Equal(Result.ReconnectKeyNotMatched, ground.Await<ReconnectA>(first).Result);
        request.BattleKey = match.BattleKey;
        first.Send(request);
        first.Send(request); // repeated because the response was slow
        Assert.Equal(Result.OK, ground.Await<ReconnectA>(first).Result);
        Assert.Equal(first.PlayerId, ground.Await<ReconnectB>(second).PlayerId);
        ground.Bat(first, 100, 0);
        Assert.Equal(first.PlayerId, ground.Await<ScoreResultA>(second).PlayerId);
    }

    [Fact]
    public void ReconnectedPlayer_ReceivesMissedEvents()
    {
        var (first, second) = (ground.Join(7), ground.Join(8));
        ground.Begin(first, second);
        var before = first.Last<GameStartAll>()!.SkillObjects!;
        ground.Disconnect(first);
        ground.Bat(second, 300, 0);
        second.Send(new SkillObjectCrashQ { ObjectId = before[0].ObjectId });
        ground.KeepAlive(16, second);
        var next = ground.Await<SkillObjectMake>(second).SkillObject!;
        ground.Disconnect(second);

        Assert.Equal(Result.OK, ground.Reconnect(first));
        var news = first.Last<AliveA>()!.AliveInfo!;
        Assert.Equal((second.PlayerId, false), (news.PlayerId, news.IsAlive));
        Assert.Equal(DuelFixture.Park.GoalScore - 300, Scores(first).Single(score => score.Item1 == first.PlayerId).Item2);
        Assert.Equal(
            [before[1].ObjectId, next.ObjectId],
            first.Messages.OfType<SkillObjectMake>().Select(made => made.SkillObject!.ObjectId));
        Assert.DoesNotContain(first.Messages, static message => message is Disconnected);
        ground.KeepAlive(60, first);
        Assert.Equal(second.PlayerId, ground.Await<Disconnected>(first).PlayerId);
    }

    [Fact]
    public void LostResult_IsSentAgainAfterReconnecting()
    {
        var (first, second) = (ground.Join(7), ground.Join(8));
        ground.Begin(first, second);
        ground.Win(first, second);
        first.Send(new GameResultQ());
        ground.Await<GameResultA>(first);
        ground.Disconnect(first);
        first.Clear();
        Assert.Equal(Result.OK, ground.Reconnect(first));
        Assert.Equal(first.PlayerId, ground.Await<GameEndAll>(first).WinnerId);
        first.Send(new GameResultQ());
        ground.Await<GameResultA>(first);
        Assert.Equal([(7, DuelOutcome.Won)], ground.Ledger.Outcomes);

        ground.Disconnect(first);
        ground.KeepAlive(12, second);
        Assert.Equal(first.PlayerId, ground.Await<GameOutA>(second).PlayerId);
    }

    /// <summary>A full ballpark gives no more trophies, and a defeat can't cost trophies that were won elsewhere.</summary>
    [Fact]
    public void BothPlayers_SeeTheSameTrophyChanges()
    {
        ground.Ledger.Room = new(Held: 1, Left: 2);
        var (first, second) = (ground.Join(7), ground.Join(8));
        ground.Begin(first, second);
        ground.Win(first, second);
        var results = new[] { first, second }.Select(player =>
        {
            player.Send(new GameResultQ());
            return ground.Await<GameResultA>(player);
        });
        Assert.Equal([(2, -1), (-1, 2)], results.Select(static result => (result.EarnedTrophy, result.OpponentEarnedTrophy)));
    }

    [Fact]
    public void AbsentPlayer_LosesTheDuel()
    {
        var (first, second) = (ground.Join(7), ground.Join(8));
        ground.Begin(first, second);
        ground.Disconnect(first);
        ground.KeepAlive(75, second);
        Assert.Equal(first.PlayerId, ground.Await<Disconnected>(second).PlayerId);
        second.Send(new TurnEndQ());
        Assert.False(AwaitOwn<TurnEndA>(second, answer => answer.PlayerId).IsContinue);
        second.Send(new GameEndQ());
        Assert.Equal(second.PlayerId, ground.Await<GameEndAll>(second).WinnerId);
        second.Send(new GameResultQ());
        ground.Await<GameResultA>(second);
        Assert.Equal([(7, DuelOutcome.Lost), (8, DuelOutcome.Won)], ground.Ledger.Outcomes);
        Assert.Equal(
            [-DuelFixture.Park.DefeatTrophy, DuelFixture.Park.WinTrophy],
            ground.Ledger.DuelReports.Select(static book => book.Report.Trophies));
    }

    /// <summary>The host's computer has slept until both games gave up.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void DuelWithBothPlayersLost_IsRefunded(bool isClosing)
    {
        var (first, second) = (ground.Join(7), ground.Join(8));
        ground.Begin(first, second);
        ground.Disconnect(first);
        ground.Disconnect(second);
        if (isClosing)
            ground.Server.Dispose();
        else
            ground.AdvanceTime(75);
        Assert.Equal((1000, 1000), (ground.Ledger.Gold[7], ground.Ledger.Gold[8]));
        Assert.Empty(ground.Ledger.DuelReports);
    }

    /// <summary>The host's computer has slept until the guest's game gave up. The host's own game has slept, too.</summary>
    /// <param name="rest">Seconds that the host plays on. The match may end before the guest's place is given up.</param>
    [Theory]
    [InlineData(10)]
    [InlineData(80)]
    public void ServerSleep_RefundsGuestAndGivesHostADraw(int rest)
    {
        var (guest, owner) = (ground.Join(7), ground.Join(8));
        ground.Begin(guest, owner);
        ground.KeepAlive(80 - rest, guest, owner);
        ground.Clock.Advance(TimeSpan.FromSeconds(40));
        ground.Disconnect(guest);
        ground.Bat(owner, 500, id: 0);
        ground.KeepAlive(110, owner);
        owner.Send(new GameEndQ());
        Assert.Equal(-1, ground.Await<GameEndAll>(owner).WinnerId);
        owner.Send(new GameResultQ());
        ground.Await<GameResultA>(owner);
        Assert.Equal([(8, DuelOutcome.Draw)], ground.Ledger.Outcomes);
        Assert.Equal(1000, ground.Ledger.Gold[7]);
    }

    /// <summary>The other player has logged in again.</summary>
    /// <param name="isEarly">Whether that happens before the first player is back.</param>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ReturningPlayerWithoutOpponent_GetsADraw(bool isEarly)
    {
        var (first, second) = (ground.Join(7), ground.Join(8));
        ground.Begin(first, second);
        ground.Disconnect(first);
        ground.Disconnect(second);
        ground.AdvanceTime(5);
        if (isEarly)
            ground.Server.SettleAbandoned(8);
        Assert.Equal(Result.OK, ground.Reconnect(first));
        if (!isEarly)
            ground.Server.SettleAbandoned(8);
        first.Send(new GameEndQ());
        Assert.Equal(-1, ground.Await<GameEndAll>(first).WinnerId);
        first.Send(new GameResultQ());
        ground.Await<GameResultA>(first);
        Assert.Equal([(7, DuelOutcome.Draw)], ground.Ledger.Outcomes);
        Assert.Equal(1000, ground.Ledger.Gold[8]);
    }

    /// <summary>The player left before the match was announced, or the connection was silent.</summary>
    /// <param name="after">Seconds until the server learns about it, or null if it never does.</param>
    [Theory]
    [InlineData(null)]
    [InlineData(0)]
    [InlineData(12)]
    public void PlayerWhoOnlySawTheSearch_PaysNothing(int? after)
    {
        var (silent, other) = (ground.Join(7), ground.Join(8));
        ground.Await<BattleMatch>(other);
        if (after is { } silence)
        {
            ground.KeepAlive(silence, other);
            silent.Send(new TryLeaveQ());
            ground.AdvanceTime(2);
            ground.Disconnect(silent);
        }
        ground.KeepAlive(45, other);
        Assert.Equal(silent.PlayerId, ground.Await<Disconnected>(other).PlayerId);
        Assert.Equal(1000, ground.Ledger.Gold[7]);
        Assert.Empty(ground.Ledger.DuelReports);
    }

    [Fact]
    public void PlayerWhoseOpponentLeft_WinsWithoutPlaying()
    {
        var (first, second) = (ground.Join(7), ground.Join(8));
        ground.Await<BattleMatch>(second);
        first.Send(new GameOutQ());
        ground.Await<Disconnected>(second);
        ground.Disconnect(second);
        ground.AdvanceTime(() => ground.Ledger.DuelReports.Count == 2, atMost: 75);
        Assert.Equal([(7, DuelOutcome.Lost), (8, DuelOutcome.Won)], ground.Ledger.Outcomes);
    }

    [Fact]
    public void PlayerWhoNeverFinishesLoading_Loses()
    {
        var (first, second) = (ground.Join(7), ground.Join(8));
        ground.Await<BattleMatch>(first);
        ground.Await<BattleMatch>(second);
        first.Send(new LoadingEndQ());
        ground.KeepAlive(65, first, second);
        Assert.Equal(second.PlayerId, ground.Await<Disconnected>(first).PlayerId);
        Assert.False(second.IsConnected);
        ground.Start(first);
        first.Send(new GameEndQ());
        Assert.Equal(first.PlayerId, ground.Await<GameEndAll>(first).WinnerId);
        Assert.Equal([(8, DuelOutcome.Lost)], ground.Ledger.Outcomes);
    }

    /// <summary>Programs may just stop while the computer sleeps. Afterwards, all timers are due at once.</summary>
    [Fact]
    public void ComputerSleep_DoesNotShortenDuel()
    {
        const int step = 5, lastTurn = 25;
        var (first, second) = (ground.Join(7), ground.Join(8));
        ground.Begin(first, second);
        ground.Clock.Advance(TimeSpan.FromMinutes(10));
        var played = 0;
        for (; !first.Heard<GameEndAll>().Any() && played < 300; played += step)
        {
            first.Send(new AliveQ());
            second.Send(new AliveQ());
            ground.AdvanceTime(step);
        }
        var whole = (int)Match.GameTime.TotalSeconds + lastTurn;
        Assert.InRange(played, whole - (2 * step), whole + step);
    }

    /// <summary>One of the players hosts the servers.</summary>
    [Fact]
    public void HostWhoStopsTheServers_LosesTheDuel()
    {
        var (host, guest) = (ground.Join(7), ground.Join(8));
        ground.Begin(host, guest);
        ground.Disconnect(host);
        ground.Server.Dispose();
        Assert.Equal([(7, DuelOutcome.Lost), (8, DuelOutcome.Won)], ground.Ledger.Outcomes);
        ground.AdvanceTime(() => !guest.IsConnected);
        Assert.Equal(host.PlayerId, guest.Last<Disconnected>()?.PlayerId);
    }

    /// <summary>Without an answer, the game would report that its own connection is lost.</summary>
    [Fact]
    public void LoadedPlayer_WaitsOnlyBrieflyForLostOpponent()
    {
        var (first, second) = (ground.Join(7), ground.Join(8));
        ground.Await<BattleMatch>(first);
        ground.Await<BattleMatch>(second);
        for (var attempt = 0; attempt < 2; attempt++)
        {
            first.Send(new LoadingEndQ());
            Assert.Equal(first.PlayerId, ground.Await<LoadingEndA>(first).PlayerId);
        }
        ground.Disconnect(second);
        ground.KeepAlive(21, first);
        Assert.Equal(second.PlayerId, ground.Await<Disconnected>(first, atMost: 1).PlayerId);
        ground.Await<LoadingEndAll>(first, atMost: 1);
    }

    [Fact]
    public void NewSearch_ForfeitsTheCurrentDuel()
    {
        ground.Begin(ground.Join(7));
        ground.Await<BattleMatch>(ground.Join(7));
        Assert.Equal([(7, DuelOutcome.Lost)], ground.Ledger.Outcomes);
    }

    [Fact]
    public void Queue_CanBeLeftUntilAMatchIsFound()
    {
        var player = ground.Join(7);
        ground.Await<AuthA>(player);
        player.Send(new TryLeaveQ());
        Assert.True(ground.Await<TryLeaveA>(player).IsOk);
        Assert.Equal(1000, ground.Ledger.Gold[7]);
        ground.KeepAlive(10, player);
        Assert.Null(player.Last<BattleMatch>());

        var other = ground.Join(8);
        ground.Await<BattleMatch>(other);
        other.Send(new TryLeaveQ());
        Assert.False(ground.Await<TryLeaveA>(other).IsOk);
    }

    [Fact]
    public void Refund_IsPaidWhenFullDiskHasSpaceAgain()
    {
        var player = ground.Join(7);
        ground.Await<AuthA>(player);
        ground.Ledger.IsFull = true;
        player.Send(new TryLeaveQ());
        Assert.True(ground.Await<TryLeaveA>(player).IsOk);
        ground.AdvanceTime(2);
        ground.Ledger.IsFull = false;
        ground.AdvanceTime(6);
        Assert.Equal(1000, ground.Ledger.Gold[7]);
        ground.Faults.Clear();
    }

    [Fact]
    public void PendingRefund_PaysForTheNextSearch()
    {
        ground.Ledger.Gold[7] = DuelFixture.Park.EntranceFee;
        var player = ground.Join(7);
        ground.Await<AuthA>(player);
        ground.Ledger.IsFull = true;
        ground.Disconnect(player);
        ground.Ledger.IsFull = false;
        ground.Await<AuthA>(ground.Join(7));
        ground.Faults.Clear();
    }

    [Theory]
    [InlineData("wrong", 1000, Result.AuthenticationFailed)]
    [InlineData(FakeAccounts.Pass, 0, Result.BattleInsufficientGold)]
    public void DuelWithoutPassOrGold_IsRefused(string pass, long gold, Result reason)
    {
        ground.Ledger.Gold[9] = gold;
        var player = ground.Join(9, pass);
        Assert.Equal(reason, ground.Await<SwingvaleBattle.Error>(player).Result);
        Assert.Null(player.Last<BattleMatch>());
        Assert.Empty(ground.Ledger.DuelReports);
    }

    T AwaitOwn<T>(MatchPlayer<Protocol> player, Func<T, long> owner) where T : Protocol
    {
        T answer;
        do
            answer = ground.Await<T>(player);
        while (owner(answer) != player.PlayerId);
        return answer;
    }

    static IEnumerable<string> Names(MatchPlayer<Protocol> player) => player.Messages.Select(message => message.GetType().Name);

    static IEnumerable<(long, int)> Scores(MatchPlayer<Protocol> player) =>
        player.Messages.OfType<ScoreResultA>().Last().UserScores!.Select(score => (score.PlayerId, score.Score)).Order();
}
