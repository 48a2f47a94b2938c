using Swingvale;
using SwingvaleBattleRoyale;

public sealed class RoyaleTests : IDisposable
{
    readonly RoyaleFixture fixture = new();

    static int Goal => RoyaleFixture.Park.GoalScore;

    public void Dispose() => fixture.Dispose();

    /// <param name="after">Seconds until the server is notified that the player has left, or null if it never is.</param>
    [Theory]
    [InlineData(null)]
    [InlineData(2)]
    [InlineData(12)]
    public void PlayerLeavingWaitingRoom_PaysNothing(int? after)
    {
        var player = fixture.Join(7);
        fixture.Await<BattleRoyaleStart>(player);
        Assert.True(fixture.FakeAccounts.Gold[7] < 1000);
        if (after is { } silence)
        {
            fixture.AdvanceTime(silence);
            fixture.Disconnect(player);
        }
        fixture.AdvanceTime(95);
        Assert.Equal(1000, fixture.FakeAccounts.Gold[7]);
        Assert.Empty(fixture.FakeAccounts.RoyaleReports);
    }

    [Fact]
    public void PlayersWhoAreNeverReady_DoNotBlockTheStart()
    {
        var (player, unready, loading) = (fixture.Join(7), fixture.Join(8), fixture.Join(9));
        foreach (var each in new[] { player, unready, loading })
            fixture.Await<BattleRoyaleStart>(each);
        player.Send(new LoadingEndQ());
        unready.Send(new LoadingEndQ());
        fixture.KeepAlive(65, player, unready, loading);
        fixture.Await<LoadingEndAll>(player);
        player.Send(new GameStartQ());
        fixture.KeepAlive(65, player, unready);
        fixture.Await<GameStartAll>(player);
    }

    [Fact]
    public void WaitingRoom_FillsWithBotsAndAllFourPlayersAreRanked()
    {
        fixture.FakeAccounts.Trophies = 800;
        var player = fixture.Join(7);
        var seen = new List<int>();
        fixture.AdvanceTime(() =>
        {
            while (player.TryTake<BattleRoyaleInfo>(out var room))
                seen.Add(room.BattleRoyaleUsers!.Count(user => user is not null));
            return player.Last<BattleRoyaleStart>() is not null;
        });
        Assert.Equal(1, seen[0]);
        Assert.Equal(4, seen[^1]);
        Assert.All(seen.Zip(seen.Skip(1)), step => Assert.Equal(1, Math.Abs(step.Second - step.First)));
        var names = player.Last<BattleRoyaleInfo>()!.BattleRoyaleUsers!.Select(user => (user!.Nickname, user.Batter!.BesBasicId))
            .ToList();
        Assert.Equal(4, names.DistinctBy(user => user.Nickname).Count());
        Assert.Equal(4, names.DistinctBy(user => user.BesBasicId).Count());

        fixture.Begin(player);
        var scorers = new HashSet<long>();
        for (var turn = 0; ; turn++)
        {
            player.Send(new TurnStartQ());
            fixture.AdvanceTime(2.5);
            fixture.Bat(player, 200, turn);
            fixture.AdvanceTime(0.1);
            while (player.TryTake<ScoreResultA>(out var score))
            {
                Assert.Equal((4, 4 * Goal), (score.UserScores!.Count, score.UserScores.Sum(user => user.Score)));
                scorers.Add(score.PlayerId);
            }
            if (!EndTurn(player))
                break;
        }
        Assert.Equal(4, scorers.Count);

        player.Send(new GameEndQ());
        fixture.Await<GameEndAll>(player);
        player.Send(new GameResultQ());
        var result = fixture.Await<GameResultA>(player);
        player.Send(new GameResultQ());
        var ranks = result.RankInfos!.ToDictionary(row => row.PlayerId, row => row.Rank);
        var last = player.Last<ScoreResultA>()!.UserScores!.OrderByDescending(user => user.Score)
            .Select(user => ranks[user.PlayerId]);
        Assert.Equal([1, 2, 3, 4], last);
        fixture.AdvanceTime(1);
        var (suid, report) = Assert.Single(fixture.FakeAccounts.RoyaleReports);
        Assert.Equal((7, ranks[player.PlayerId]), (suid, report.Rank));
    }

    /// <summary>Friends who want to play together don't start at the same moment, so one of them may come late.</summary>
    [Fact]
    public void PlayerWhoJoinsAFullWaitingRoom_ReplacesABot()
    {
        var first = fixture.Join(7);
        fixture.AdvanceTime(() => first.Last<BattleRoyaleInfo>()?.BattleRoyaleUsers!.All(static one => one is not null) == true);
        var second = fixture.Join(8);
        fixture.Await<BattleRoyaleStart>(first);
        fixture.Await<BattleRoyaleStart>(second);
        Assert.Equal(first.Last<BattleKey>()!.Id, second.Last<BattleKey>()!.Id);
    }

    [Fact]
    public void EmoticonsInTheWaitingRoom_HaveACooldown()
    {
        var (first, second) = (fixture.Join(7), fixture.Join(8));
        fixture.Await<BattleRoyaleInfo>(second);
        foreach (var pause in new[] { 0.1, 0.1, 3 })
        {
            first.Send(new EmoticonQ { EmoticonId = 1 });
            fixture.AdvanceTime(pause);
        }
        first.Send(new EmoticonQ { EmoticonId = 2 });
        fixture.AdvanceTime(0.1);
        Assert.Equal([1, 2], second.Messages.OfType<EmoticonA>().Select(emoticon => emoticon.EmoticonId));
    }

    [Fact]
    public void BotsInTheWaitingRoom_OftenAnswerEmoticons()
    {
        Assert.InRange(Enumerable.Range(1, 10).Count(room => IsAnswered(room * 100_000_007)), 2, 9);

        static bool IsAnswered(int seed)
        {
            using var room = new RoyaleFixture(seed);
            var player = room.Join(7);
            room.AdvanceTime(() => player.Last<BattleRoyaleInfo>()?.BattleRoyaleUsers!.Count(user => user is not null) == 2);
            player.Send(new EmoticonQ { EmoticonId = 1 });
            room.AdvanceTime(2);
            return player.Messages.OfType<EmoticonA>().Any(emoticon => emoticon.PlayerId != player.PlayerId);
        }
    }

    [Fact]
    public void PlayersWhoStayForTheStart_PayTheFeeAndCanReconnect()
    {
        var (first, second, third) = (fixture.Join(7), fixture.Join(8), fixture.Join(9));
        fixture.AdvanceTime(() => third.Last<BattleRoyaleInfo>()?.BattleRoyaleUsers!.Count(user => user is not null) == 3);
        fixture.Disconnect(third);
        fixture.AdvanceTime(() => first.Last<BattleRoyaleInfo>()!.BattleRoyaleUsers![2] is null);
        fixture.Begin(first, second);
        Assert.Equal([7L, 8L], fixture.FakeAccounts.Gold.Keys.Order());

        fixture.Disconnect(first);
        Assert.False(fixture.Await<AliveA>(second).AliveInfos![0].IsAlive);
        first.Connect();
        fixture.AdvanceTime(() => first.IsConnected);
        var ticket = first.Last<BattleKey>()!;
        first.Send(
            new ReconnectQ { AccountPass = FakeResultService.Pass, Suid = 7, BattleId = ticket.Id, BattleKey = ticket.Key });
        Assert.Equal(Result.OK, fixture.Await<ReconnectA>(first).Result);
        Assert.Equal(first.PlayerId, fixture.Await<ReconnectB>(second).PlayerId);
        first.Send(new PitchingStartQ { BallType = 1, BallSpeed = 85 });
        fixture.AdvanceTime(() => second.Messages.OfType<PitchingStartA>().Any(pitch => pitch.PlayerId == first.PlayerId));
    }

    [Fact]
    public void FailureToSaveEntryFee_DisconnectsPlayer()
    {
        fixture.FakeAccounts.IsFull = true;
        var player = fixture.Join(7);
        fixture.AdvanceTime(() => !player.IsConnected);
        fixture.ServerErrors.Clear();
    }

    [Fact]
    public void PlayerWhoLosesAllPoints_WaitsUntilTheOthersFinish()
    {
        var (first, second, third, fourth) = (fixture.Join(7), fixture.Join(8), fixture.Join(9), fixture.Join(10));
        fixture.Begin(first, second, third, fourth);
        for (var ball = 0; ball < 100 && ScoreOf(second) != 0; ball++)
        {
            RoyaleFixture.Hit(first);
            RoyaleFixture.Hit(third);
            fixture.KeepAlive(4, second, fourth);
            RoyaleFixture.Report(third, 600, ball);
            fixture.AdvanceTime(0.1);
            RoyaleFixture.Report(first, 8000, ball);
            fixture.AdvanceTime(0.1);
        }
        Assert.Equal(0, ScoreOf(second));
        Assert.False(EndTurn(second));
        second.Send(new GameEndQ());
        Assert.Equal(second.PlayerId, fixture.Await<GameEndA>(second).PlayerId);
        Assert.Null(second.Last<GameEndAll>());

        Assert.True(EndTurn(first));
        fixture.Disconnect(third);
        fixture.KeepAlive(10, first, second, fourth);
        foreach (var player in new[] { first, fourth })
            player.Send(new GameEndQ());
        fixture.KeepAlive(65, first, second, fourth);
        fixture.Await<GameEndAll>(second);
        second.Send(new GameResultQ());
        var places = fixture.Await<GameResultA>(second).RankInfos!.ToDictionary(row => row.PlayerId, row => row.Rank);
        Assert.Equal((1, 2), (places[first.PlayerId], places[third.PlayerId]));
        Assert.True(places[second.PlayerId] > 2);

        static int? ScoreOf(TestMatchClient<Protocol> player) =>
            player.Last<ScoreResultA>()?.UserScores!.Single(user => user.PlayerId == player.PlayerId).Score;
    }

    /// <summary>A player who leaves loses all points, which the remaining players share.</summary>
    [Fact]
    public void PlayerWhoLeavesWhileLeading_IsRankedLast()
    {
        var (leader, second, third, fourth) = (fixture.Join(7), fixture.Join(8), fixture.Join(9), fixture.Join(10));
        fixture.Begin(leader, second, third, fourth);
        fixture.Bat(leader, 600, id: 0);
        fixture.Disconnect(leader);
        fixture.KeepAlive(72, second, third, fourth);
        var scores = second.Last<ScoreResultA>()!.UserScores!
            .ToDictionary(static user => user.PlayerId, static user => user.Score);
        Assert.Equal((0, 4 * RoyaleFixture.Park.GoalScore), (scores[leader.PlayerId], scores.Values.Sum()));
        foreach (var player in new[] { second, third, fourth })
            fixture.Disconnect(player);
        fixture.AdvanceTime(72);
        Assert.Equal([1, 2, 3, 4], fixture.FakeAccounts.RoyaleReports.Select(static entry => entry.Report.Rank).Order());
        Assert.Equal(4, fixture.FakeAccounts.RoyaleReports.Single(static entry => entry.Suid == 7).Report.Rank);
    }

    [Fact]
    public void PlayerWhoLeaves_DoesNotDelayTheEndOfTheMatch()
    {
        var (first, second, third, fourth) = (fixture.Join(7), fixture.Join(8), fixture.Join(9), fixture.Join(10));
        TestMatchClient<Protocol>[] staying = [second, third, fourth];
        fixture.Begin(first, second, third, fourth);
        fixture.KeepAlive(60, first, second, third, fourth);
        first.Send(new GameOutQ());
        Assert.Equal(first.PlayerId, fixture.Await<Disconnected>(second, atMost: 1).PlayerId);
        Assert.Equal(0, second.Last<ScoreResultA>()!.UserScores!.Single(user => user.PlayerId == first.PlayerId).Score);

        fixture.KeepAlive(32, staying);
        foreach (var player in staying)
        {
            Assert.False(EndTurn(player));
            player.Send(new GameEndQ());
        }
        fixture.Await<GameEndAll>(second, atMost: 1);
    }

    [Fact]
    public void PlayersWithEqualScores_AreRankedByTheirHardestHit()
    {
        var (first, second, third, fourth) = (fixture.Join(7), fixture.Join(8), fixture.Join(9), fixture.Join(10));
        TestMatchClient<Protocol>[] byPlace = [second, first, fourth, third];
        fixture.Begin(first, second, third, fourth);
        for (var place = 0; place < byPlace.Length; place++)
            RoyaleFixture.Hit(byPlace[place], speed: 42 - place);
        fixture.KeepAlive(6, byPlace);
        RoyaleFixture.Report(first, 600, id: 0);
        RoyaleFixture.Report(second, 600, id: 0);
        fixture.AdvanceTime(0.1);
        var scores = second.Last<ScoreResultA>()!.UserScores!.ToDictionary(user => user.PlayerId, user => user.Score);
        Assert.Equal([Goal + 400, Goal + 400, Goal - 400, Goal - 400], byPlace.Select(player => scores[player.PlayerId]));

        fixture.KeepAlive(90, byPlace);
        foreach (var player in byPlace)
        {
            Assert.False(EndTurn(player));
            player.Send(new GameEndQ());
        }
        fixture.Await<GameEndAll>(second);
        second.Send(new GameResultQ());
        Assert.Equal(
            byPlace.Select(player => player.PlayerId), fixture.Await<GameResultA>(second).RankInfos!.Select(row => row.PlayerId));
    }

    /// <summary>Ends the player's turn and returns whether the match continues with another turn.</summary>
    bool EndTurn(TestMatchClient<Protocol> player)
    {
        player.Send(new TurnEndQ());
        while (true)
        {
            if (fixture.Await<TurnEndA>(player) is { } turn && turn.PlayerId == player.PlayerId)
                return turn.IsContinue;
        }
    }
}
