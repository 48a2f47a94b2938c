using Swingvale;
using SwingvaleBattleRoyale;

public sealed class RoyaleTests : IDisposable
{
    readonly RoyaleFixture ground = new();

    static int Goal => RoyaleFixture.Park.GoalScore;

    public void Dispose() => ground.Dispose();

    /// <summary>The player left before the start was announced, or the connection was silent.</summary>
    /// <param name="after">Seconds until the server learns about it, or null if it never does.</param>
    [Theory]
    [InlineData(null)]
    [InlineData(2)]
    [InlineData(12)]
    public void PlayerWhoOnlySawTheRoom_PaysNothing(int? after)
    {
        var player = ground.Join(7);
        ground.Await<BattleRoyaleStart>(player);
        Assert.True(ground.Ledger.Gold[7] < 1000);
        if (after is { } silence)
        {
            ground.AdvanceTime(silence);
            ground.Disconnect(player);
        }
        ground.AdvanceTime(95);
        Assert.Equal(1000, ground.Ledger.Gold[7]);
        Assert.Empty(ground.Ledger.RoyaleReports);
    }

    [Fact]
    public void Royale_FillsItsRoomAndRanksAllFourPlayers()
    {
        ground.Ledger.Trophies = 800; // beginners have too few batters for four different ones
        var player = ground.Join(7);
        var seen = new List<int>();
        ground.AdvanceTime(() =>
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

        ground.Begin(player);
        var scorers = new HashSet<long>();
        for (var turn = 0; ; turn++)
        {
            player.Send(new TurnStartQ());
            ground.AdvanceTime(2.5);
            ground.Bat(player, 200, turn);
            ground.AdvanceTime(0.1);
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
        ground.Await<GameEndAll>(player);
        player.Send(new GameResultQ());
        var result = ground.Await<GameResultA>(player);
        player.Send(new GameResultQ());
        var ranks = result.RankInfos!.ToDictionary(row => row.PlayerId, row => row.Rank);
        var last = player.Last<ScoreResultA>()!.UserScores!.OrderByDescending(user => user.Score)
            .Select(user => ranks[user.PlayerId]);
        Assert.Equal([1, 2, 3, 4], last);
        ground.AdvanceTime(1);
        var (suid, report) = Assert.Single(ground.Ledger.RoyaleReports);
        Assert.Equal((7, ranks[player.PlayerId]), (suid, report.Rank));
    }

    /// <summary>Friends don't start to search in the same second.</summary>
    [Fact]
    public void LateFriend_ReplacesABotInTheFullRoom()
    {
        var first = ground.Join(7);
        ground.AdvanceTime(() => first.Last<BattleRoyaleInfo>()?.BattleRoyaleUsers!.All(static user => user is not null) == true);
        var second = ground.Join(8);
        ground.Await<BattleRoyaleStart>(first);
        ground.Await<BattleRoyaleStart>(second);
        Assert.Equal(first.Last<BattleKey>()!.Id, second.Last<BattleKey>()!.Id);
    }

    [Fact]
    public void EmoticonsInTheRoom_HaveACooldown()
    {
        var (first, second) = (ground.Join(7), ground.Join(8));
        ground.Await<BattleRoyaleInfo>(second);
        foreach (var pause in new[] { 0.1, 0.1, 3 })
        {
            first.Send(new EmoticonQ { EmoticonId = 1 });
            ground.AdvanceTime(pause);
        }
        first.Send(new EmoticonQ { EmoticonId = 2 });
        ground.AdvanceTime(0.1);
        Assert.Equal([1, 2], second.Messages.OfType<EmoticonA>().Select(emoticon => emoticon.EmoticonId));
    }

    [Fact]
    public void BotsInTheRoom_OftenReturnAGreeting()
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
    public void Royale_ChargesOnlyPlayersAndLetsThemReconnect()
    {
        var (first, second, third) = (ground.Join(7), ground.Join(8), ground.Join(9));
        ground.AdvanceTime(() => third.Last<BattleRoyaleInfo>()?.BattleRoyaleUsers!.Count(user => user is not null) == 3);
        ground.Disconnect(third);
        ground.AdvanceTime(() => first.Last<BattleRoyaleInfo>()!.BattleRoyaleUsers![2] is null);
        ground.Begin(first, second);
        Assert.Equal([7L, 8L], ground.Ledger.Gold.Keys.Order());

        ground.Disconnect(first);
        Assert.False(ground.Await<AliveA>(second).AliveInfos![0].IsAlive);
        first.Connect();
        ground.AdvanceTime(() => first.IsConnected);
        var ticket = first.Last<BattleKey>()!;
        first.Send(new ReconnectQ { AccountPass = FakeAccounts.Pass, Suid = 7, BattleId = ticket.Id, BattleKey = ticket.Key });
        Assert.Equal(Result.OK, ground.Await<ReconnectA>(first).Result);
        Assert.Equal(first.PlayerId, ground.Await<ReconnectB>(second).PlayerId);
        first.Send(new PitchingStartQ { BallType = 1, BallSpeed = 85 });
        ground.AdvanceTime(() => second.Messages.OfType<PitchingStartA>().Any(pitch => pitch.PlayerId == first.PlayerId));
    }

    [Fact]
    public void FullDisk_DisconnectsPlayerWhoCannotPay()
    {
        ground.Ledger.IsFull = true;
        var player = ground.Join(7);
        ground.AdvanceTime(() => !player.IsConnected);
        ground.Faults.Clear();
    }

    [Fact]
    public void PlayerWithoutPoints_WaitsForTheOthers()
    {
        var (first, second, third, fourth) = (ground.Join(7), ground.Join(8), ground.Join(9), ground.Join(10));
        ground.Begin(first, second, third, fourth);
        for (var ball = 0; ball < 100 && ScoreOf(second) != 0; ball++)
        {
            RoyaleFixture.Hit(first);
            RoyaleFixture.Hit(third);
            ground.KeepAlive(4, second, fourth);
            RoyaleFixture.Report(third, 600, ball);
            ground.AdvanceTime(0.1); // keeps the order of the two reports, because the last hit decides
            RoyaleFixture.Report(first, 8000, ball);
            ground.AdvanceTime(0.1);
        }
        Assert.Equal(0, ScoreOf(second));
        Assert.False(EndTurn(second));
        second.Send(new GameEndQ());
        Assert.Equal(second.PlayerId, ground.Await<GameEndA>(second).PlayerId);
        Assert.Null(second.Last<GameEndAll>());

        Assert.True(EndTurn(first));
        ground.Disconnect(third);
        ground.KeepAlive(10, first, second, fourth);
        foreach (var player in new[] { first, fourth })
            player.Send(new GameEndQ());
        ground.KeepAlive(65, first, second, fourth); // the lost player can return until then
        ground.Await<GameEndAll>(second);
        second.Send(new GameResultQ());
        var places = ground.Await<GameResultA>(second).RankInfos!.ToDictionary(row => row.PlayerId, row => row.Rank);
        Assert.Equal((1, 2), (places[first.PlayerId], places[third.PlayerId]));
        Assert.True(places[second.PlayerId] > 2);

        static int? ScoreOf(MatchPlayer<Protocol> player) =>
            player.Last<ScoreResultA>()?.UserScores!.Single(user => user.PlayerId == player.PlayerId).Score;
    }

    /// <summary>The others share the points, and no one ranks below a player who has left.</summary>
    [Fact]
    public void LeaderWhoLeaves_IsRankedLast()
    {
        var (leader, second, third, fourth) = (ground.Join(7), ground.Join(8), ground.Join(9), ground.Join(10));
        ground.Begin(leader, second, third, fourth);
        ground.Bat(leader, 600, id: 0);
        ground.Disconnect(leader);
        ground.KeepAlive(72, second, third, fourth);
        var scores = second.Last<ScoreResultA>()!.UserScores!
            .ToDictionary(static user => user.PlayerId, static user => user.Score);
        Assert.Equal((0, 4 * RoyaleFixture.Park.GoalScore), (scores[leader.PlayerId], scores.Values.Sum()));
        foreach (var player in new[] { second, third, fourth })
            ground.Disconnect(player);
        ground.AdvanceTime(72);
        Assert.Equal([1, 2, 3, 4], ground.Ledger.RoyaleReports.Select(static book => book.Report.Rank).Order());
        Assert.Equal(4, ground.Ledger.RoyaleReports.Single(static book => book.Suid == 7).Report.Rank);
    }

    [Fact]
    public void PlayerWhoLeaves_DoesNotDelayTheEnd()
    {
        var (first, second, third, fourth) = (ground.Join(7), ground.Join(8), ground.Join(9), ground.Join(10));
        MatchPlayer<Protocol>[] staying = [second, third, fourth];
        ground.Begin(first, second, third, fourth);
        ground.KeepAlive(60, first, second, third, fourth);
        first.Send(new GameOutQ());
        Assert.Equal(first.PlayerId, ground.Await<Disconnected>(second, atMost: 1).PlayerId);
        Assert.Equal(0, second.Last<ScoreResultA>()!.UserScores!.Single(user => user.PlayerId == first.PlayerId).Score);

        ground.KeepAlive(32, staying);
        foreach (var player in staying)
        {
            Assert.False(EndTurn(player));
            player.Send(new GameEndQ());
        }
        ground.Await<GameEndAll>(second, atMost: 1);
    }

    [Fact]
    public void EqualScores_AreDecidedByTheHarderHit()
    {
        var (first, second, third, fourth) = (ground.Join(7), ground.Join(8), ground.Join(9), ground.Join(10));
        MatchPlayer<Protocol>[] byPlace = [second, first, fourth, third];
        ground.Begin(first, second, third, fourth);
        for (var place = 0; place < byPlace.Length; place++)
            RoyaleFixture.Hit(byPlace[place], speed: 42 - place);
        ground.KeepAlive(6, byPlace);
        RoyaleFixture.Report(first, 600, id: 0);
        RoyaleFixture.Report(second, 600, id: 0);
        ground.AdvanceTime(0.1);
        var scores = second.Last<ScoreResultA>()!.UserScores!.ToDictionary(user => user.PlayerId, user => user.Score);
        Assert.Equal([Goal + 400, Goal + 400, Goal - 400, Goal - 400], byPlace.Select(player => scores[player.PlayerId]));

        ground.KeepAlive(90, byPlace);
        foreach (var player in byPlace)
        {
            Assert.False(EndTurn(player));
            player.Send(new GameEndQ());
        }
        ground.Await<GameEndAll>(second);
        second.Send(new GameResultQ());
        Assert.Equal(
            byPlace.Select(player => player.PlayerId), ground.Await<GameResultA>(second).RankInfos!.Select(row => row.PlayerId));
    }

    /// <returns>Whether another turn follows.</returns>
    bool EndTurn(MatchPlayer<Protocol> player)
    {
        player.Send(new TurnEndQ());
        while (true)
        {
            if (ground.Await<TurnEndA>(player) is { } turn && turn.PlayerId == player.PlayerId)
                return turn.IsContinue;
        }
    }
}
