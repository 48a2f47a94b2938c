using Microsoft.Extensions.Logging.Abstractions;
using Microsoft.Extensions.Time.Testing;
using Server;
using Swingvale;
using SwingvaleTournament;

public sealed class CupTests : IDisposable
{
    const long Suid = 7;

    readonly CupFixture fixture = new();

    /// <summary>Whether the player is still in the cup or has won it.</summary>
    bool IsStillIn => fixture.FakeAccounts.CupReports.TrueForAll(static cup => cup.Report.IsWon);

    public void Dispose() => fixture.Dispose();

    [Fact]
    public void ThreeVictories_WinTheCupAndPayItsPrizeOnce()
    {
        var player = fixture.Join(Suid);
        var line = player.Connection;
        var rivals = new HashSet<long>();
        foreach (var step in new[] { TournamentStep.Quarter, TournamentStep.Semi, TournamentStep.Final })
        {
            fixture.Win(player);
            var start = player.Last<BattleStart>()!;
            Assert.Equal(player.PlayerId, start.UserInfo1!.PlayerId);
            Assert.True(rivals.Add(start.UserInfo2!.PlayerId));
            Assert.Equal(step == TournamentStep.Final, player.Last<TournamentResult>() is not null);
        }
        Assert.Same(line, player.Connection);
        var users = player.Last<TournamentInfo>()!.TournamentUsers!;
        Assert.Equal(8, users.DistinctBy(user => user!.Nickname).Count());
        Assert.Equal([4, 2, 2], users.CountBy(user => user!.TournamentStep).OrderBy(step => step.Key).Select(step => step.Value));

        player.Send(new DoubleRewardQ());
        fixture.KeepAlive(12, player);
        Assert.Null(player.Last<DoubleRewardA>());
        player.Send(new DoubleRewardQ());
        player.Send(new DoubleRewardQ());
        Assert.Equal(900, fixture.Await<DoubleRewardA>(player).Gold);
        player.Disconnect();
        fixture.AdvanceTime(1);
        Assert.True(Assert.Single(fixture.FakeAccounts.CupReports).Report.IsWon);
        Assert.Equal(1000 - DuelFixture.Park.EntranceFee + 900 + 900, fixture.FakeAccounts.Gold[Suid]);
    }

    [Theory]
    [InlineData(TournamentStep.Quarter, WinLoseType.Lose)]
    [InlineData(TournamentStep.Quarter, WinLoseType.Draw)]
    [InlineData(TournamentStep.Semi, WinLoseType.Lose)]
    [InlineData(TournamentStep.Semi, WinLoseType.Draw)]
    [InlineData(TournamentStep.Final, WinLoseType.Lose)]
    [InlineData(TournamentStep.Final, WinLoseType.Draw)]
    public void DefeatOrDraw_EliminatesPlayerWhileOthersContinue(TournamentStep step, WinLoseType outcome)
    {
        var player = fixture.Join(Suid);
        for (var won = TournamentStep.Quarter; won < step; won++)
            fixture.Win(player);
        var start = fixture.Start(player);
        if (outcome == WinLoseType.Draw)
            fixture.PlayToDraw(player);
        else
            fixture.KeepAlive(112, player);
        var rival = start.UserInfo2!.PlayerId;
        Assert.Equal(outcome == WinLoseType.Draw ? -1 : rival, fixture.End(player));
        Assert.Equal((step, outcome), LastCup());
        fixture.KeepAlive(8, player);
        var others = player.Last<TournamentInfo>()!.TournamentUsers!.Count(
            user => user!.TournamentStep > step && user.RemoteId != rival);
        Assert.Equal((CupBracket.Places >> (int)step) - 1, others);

        player.Send(new BattleReady());
        fixture.AdvanceTime(3);
        Assert.Empty(player.Messages.OfType<BattleStart>());
    }

    /// <summary>Players must not know their opponent in the final before their own semifinal begins.</summary>
    [Fact]
    public void BothSemifinals_ArePlayedAtTheSameTime()
    {
        var player = fixture.Join(Suid);
        fixture.Start(player);
        fixture.KeepAlive(80, player);
        fixture.FinishAsWinner(player);
        fixture.KeepAlive(30, player); // waits until all other quarterfinals have ended
        fixture.Start(player);
        fixture.KeepAlive(10, player);
        Assert.Equal([4, 4], player.Last<TournamentInfo>()!.TournamentUsers!.CountBy(static user => user!.TournamentStep)
            .OrderBy(static step => step.Key).Select(static step => step.Value));
        fixture.FinishAsWinner(player);
        fixture.Win(player);
        Assert.True(IsStillIn);
    }

    [Theory]
    [InlineData(3)]
    [InlineData(6)]
    public void Semifinal_StartsOnlyAfterAllQuarterfinalsHaveEnded(int seed)
    {
        using var cup = new CupFixture(seed);
        var player = cup.Join(Suid);
        cup.Win(player);
        cup.Start(player);
        Assert.DoesNotContain(
            player.Last<TournamentInfo>()!.TournamentUsers!,
            static user => user is { TournamentStep: TournamentStep.Quarter, State: TournamentUserState.Battle });
    }

    [Fact]
    public void OnlyNormalPitchesInCup_UseUpPlayersSpecialBalls()
    {
        var player = fixture.Join(Suid);
        fixture.Start(player);
        foreach (var pitch in GameFiles.Tables.PitchingBallTable.Container.Values.DistinctBy(static row => row!.BallMaterialType))
            player.Send(new PitchingStartQ { BallType = pitch!.PitchingBallId, BallSpeed = 85 });
        fixture.AdvanceTime(0.5);
        Assert.Equal(1, fixture.FakeAccounts.ThrownBalls);
    }

    [Fact]
    public void LeavingACup_IsRefundedOnlyBeforeTheFirstMatch()
    {
        var player = fixture.Join(Suid);
        player.Send(new BattleReady());
        fixture.Await<TournamentInfo>(player);
        fixture.Disconnect(player);
        fixture.AdvanceTime(1);
        Assert.Equal(1000, fixture.FakeAccounts.Gold[Suid]);
        Assert.Empty(fixture.FakeAccounts.CupReports);

        player = fixture.Join(Suid);
        fixture.Win(player);
        player.Send(new BattleReady());
        fixture.AdvanceTime(0.2);
        fixture.Disconnect(player);
        fixture.AdvanceTime(200);
        Assert.Equal((TournamentStep.Semi, WinLoseType.Lose), LastCup());
        Assert.Equal(1000 - DuelFixture.Park.EntranceFee, fixture.FakeAccounts.Gold[Suid]);
    }

    [Theory]
    [InlineData(2)]
    [InlineData(12)]
    public void LeavingWhileTheFirstMatchLoads_IsRefunded(int after)
    {
        var player = fixture.Join(Suid);
        player.Send(new BattleReady());
        fixture.Await<BattleStart>(player);
        fixture.AdvanceTime(after);
        fixture.Disconnect(player);
        fixture.AdvanceTime(75);
        Assert.Equal(1000, fixture.FakeAccounts.Gold[Suid]);
        Assert.Empty(fixture.FakeAccounts.CupReports);
    }

    /// <summary>A draw in the final earns half of the prize, which players who leave before the final must not get.</summary>
    [Fact]
    public void LeavingWhileTheFinalLoads_CountsAsDefeat()
    {
        var player = fixture.Join(Suid);
        fixture.Win(player);
        fixture.Win(player);
        player.Clear();
        player.Send(new BattleReady());
        fixture.Await<BattleStart>(player);
        fixture.Disconnect(player);
        fixture.AdvanceTime(75);
        Assert.Equal((TournamentStep.Final, WinLoseType.Lose), LastCup());
    }

    /// <summary>If the host's computer sleeps, the other players lose their connection and must get a refund.</summary>
    /// <param name="played">Seconds played in the interrupted match, or null for an interruption between two matches.</param>
    [Theory]
    [InlineData(null)]
    [InlineData(0)]
    [InlineData(80)]
    public void CupInterruptedByServerComputersSleep_IsRefunded(int? played)
    {
        var player = fixture.Join(Suid);
        fixture.Win(player);
        if (played is { } time)
        {
            fixture.Start(player);
            fixture.KeepAlive(time, player);
        }
        fixture.Clock.Advance(TimeSpan.FromSeconds(40));
        fixture.Disconnect(player);
        fixture.AdvanceTime(200);
        Assert.Equal(1000, fixture.FakeAccounts.Gold[Suid]);
        Assert.Empty(fixture.FakeAccounts.CupReports);
    }

    [Fact]
    public void OfferToDoubleCupPrize_RemainsAfterReconnecting()
    {
        var player = fixture.Join(Suid);
        while (player.Last<TournamentResult>() is null)
            fixture.Win(player);
        Assert.Equal(Result.OK, Rejoin(player, after: 30));
        player.Send(new DoubleRewardQ());
        Assert.Equal(900, fixture.Await<DoubleRewardA>(player).Gold);
    }

    [Fact]
    public void ReconnectedPlayer_CanFinishTheMatchAndContinueTheCup()
    {
        var player = fixture.Join(Suid);
        fixture.Start(player);
        Assert.Equal(Result.OK, Rejoin(player, after: 5));
        fixture.FinishAsWinner(player);
        fixture.Win(player);
        Assert.True(IsStillIn);
    }

    [Fact]
    public void PlayerWhoReconnectsAsTheNextMatchStarts_CanPlayIt()
    {
        var player = fixture.Join(Suid);
        fixture.Win(player);
        var last = player.Last<BattleStart>()!;
        player.Send(new BattleReady());
        fixture.AdvanceTime(() => player.Last<BattleStart>() != last);
        Assert.Equal(Result.OK, Rejoin(player, after: 5, last.Key));
        fixture.Win(player);
        Assert.True(IsStillIn);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void PlayerDisconnectedBetweenMatches_HasLimitedTimeToReturn(bool isInBracket)
    {
        var player = fixture.Join(Suid);
        fixture.Win(player);
        if (isInBracket)
            player.Send(new BattleReady());
        Assert.Equal(Result.OK, Rejoin(player, after: 40));
        fixture.Win(player);
        Assert.True(IsStillIn);
        Assert.Equal(Result.ReconnectBattleFinished, Rejoin(player, after: 80));
        Assert.Equal((TournamentStep.Final, WinLoseType.Lose), LastCup());
    }

    [Fact]
    public void MatchBetweenBots_HasTheSameResultForTheSameSeed()
    {
        SimulatedMatchPlayer[] players = [.. GameFiles.Tables.BatterBasicTable.Container.Values.Take(2).Select(
            card => new SimulatedMatchPlayer(MatchBatter.Of(GameFiles.Tables, card!.BatterBasicId, level: 2, [], []), Level: 5))];
        using var services = new MatchServices(
            GameFiles.CreateMatchContent(GameFiles.Tables, TimeProvider.System, seed: 1, NullLogger.Instance), new());
        var (match, again, other) = (Play(5), Play(5), Play(6));
        Assert.Equal(Describe(match), Describe(again));
        Assert.NotEqual(Describe(match), Describe(other));
        Assert.InRange(match.Balls.Count, 8, 40);
        Assert.All(match.Balls, ball => Assert.Equal(2 * CupFixture.Park.GoalScore, ball.Scores.Sum()));
        Assert.Equal(match.Scores, match.Balls[^1].Scores);
        Assert.Contains(match.Balls, ball => ball.Ball.Points > 0);

        SimulatedMatch Play(int seed) => SimulatedMatch.Play(services, CupFixture.Park, players, seed);

        static string Describe(SimulatedMatch match) =>
            string.Join('\n', match.Balls.Select(ball => $"{ball with { Scores = [] }} {string.Join(':', ball.Scores)}"));
    }

    [Fact]
    public void BotsScore_DoesNotDependOnTheLevelOfThePlayersBatter()
    {
        const int strong = 12;
        Assert.Equal(BotScoreAgainst(strong), BotScoreAgainst(level: 1));

        static int BotScoreAgainst(int level)
        {
            var clock = new FakeTimeProvider();
            using var services = new MatchServices(
                GameFiles.CreateMatchContent(GameFiles.Tables, clock, seed: 1, NullLogger.Instance), new());
            var accounts = new FakeResultService { Level = strong };
            var bot = services.CreateBot([accounts.FindPlayer(FakeResultService.Pass, Suid)!], CupFixture.Park)
                .CreateSeat(services);
            accounts.Level = level;
            var player = accounts.FindPlayer(FakeResultService.Pass, Suid)!.CreateSeat(services);
            var match = new CupMatch(services, accounts, CupFixture.Park, player, bot)
            {
                Ended = static _ => { },
                ResultSent = static () => { },
                CanCancel = static () => true,
                Cancel = static () => { },
            };
            match.Begin();
            match.Handle(player, new LoadingEndQ());
            match.Handle(player, new GameStartQ());
            for (var second = 0f; second < 80; second += 0.25f)
                clock.Advance(TimeSpan.FromSeconds(0.25));
            return bot.Score;
        }
    }

    [Fact]
    public void Draw_EliminatesBothPlayersAndNextOpponentAdvances()
    {
        var bracket = new CupBracket();
        for (var place = 0; place < CupBracket.Places; place++)
            bracket.Join(place, new() { PlayerId = place + 1 });
        Assert.Equal([3, 4, 5, 6], bracket.ReadyMatches);
        Play(3, WinLoseType.Win);
        Play(4, WinLoseType.Draw);
        Assert.True(bracket.TrySkip(1));
        Assert.Equal(0, bracket.FindNextMatch(0));
        Play(5, WinLoseType.Draw);
        Play(6, WinLoseType.Draw);
        Assert.True(bracket.TrySkip(2));
        Assert.True(bracket.TrySkip(0));
        Assert.Null(bracket.FindNextMatch(0));
        Assert.Equal((TournamentStep.Final, WinLoseType.Win), (bracket.Users[0]!.TournamentStep, bracket.Users[0]!.WinLose));

        void Play(int match, WinLoseType first)
        {
            Assert.False(bracket.TrySkip(match));
            bracket.Begin(match);
            bracket.End(match, first);
        }
    }

    /// <summary>Disconnects the player, waits and requests to return to the match.</summary>
    Result Rejoin(TestMatchClient<Protocol> player, double after, string? key = null)
    {
        key ??= player.Last<BattleStart>()!.Key;
        fixture.Disconnect(player);
        fixture.AdvanceTime(after);
        player.Connect();
        fixture.AdvanceTime(() => player.IsConnected);
        player.Send(new ReconnectQ { AccountPass = FakeResultService.Pass, Suid = Suid, BattleKey = key });
        return fixture.Await<ReconnectA>(player).Result;
    }

    (TournamentStep, WinLoseType) LastCup()
    {
        fixture.AdvanceTime(0.5);
        return (fixture.FakeAccounts.CupReports[^1].Report.Step, fixture.FakeAccounts.CupReports[^1].Report.Outcome);
    }
}
