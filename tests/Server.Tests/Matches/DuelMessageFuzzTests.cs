using Swingvale;
using SwingvaleBattle;

/// <summary>Simulates players who send random messages. Each entry fee must pay for one game or be refunded.</summary>
public sealed class DuelMessageFuzzTests : IDisposable
{
    const int Players = 3, Actions = 200;

    /// <summary>The messages that a game sends during a duel, in their order. The last one requests a rematch.</summary>
    static readonly Func<Protocol>[] gameMessages =
    [
        static () => new LoadingEndQ(), static () => new GameStartQ(), static () => new GameEndQ(),
        static () => new GameResultQ(), static () => new GameRetryQ(),
    ];

    /// <summary>Messages that players send at random moments in this test, even if they are invalid at the time.</summary>
    static readonly Func<Protocol>[] otherMessages =
    [
        static () => new TurnStartQ(), static () => new TurnEndQ(), static () => new SkillObjectCrashQ { ObjectId = 1 },
        static () => new TryLeaveQ(), static () => new GameOutQ(),
    ];

    readonly int[] steps = new int[Players];
    readonly TestMatchClient<Protocol>[] players = new TestMatchClient<Protocol>[Players];
    readonly DuelFixture fixture = new();

    public void Dispose() => fixture.Dispose();

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void RandomPlayerActions_NeverLoseFeesOrChargeThemTwice(int seed)
    {
        var random = new Random(seed);
        for (var place = 0; place < Players; place++)
            Enter(place);
        for (var action = 0; action < Actions; action++)
        {
            var place = random.Next(Players);
            if (players[place].IsConnected)
                Act(place, random, action);
            else if (random.Next(3) == 0 || !Rejoin(players[place], random))
                Enter(place);
            foreach (var player in players)
                player.Send(new AliveQ());
            fixture.AdvanceTime(random.NextDouble() * 5);
        }

        foreach (var player in players.Where(static player => player.IsConnected))
            fixture.Disconnect(player);
        fixture.AdvanceTime(200); // waits until players can no longer return to their match
        foreach (var (suid, gold) in fixture.FakeAccounts.Gold)
        {
            var games = fixture.FakeAccounts.DuelReports.Count(entry => entry.Suid == suid);
            Assert.Equal(1000 - (games * DuelFixture.Park.EntranceFee), gold);
        }
        Assert.NotEmpty(fixture.FakeAccounts.DuelReports);
    }

    void Enter(int place)
    {
        steps[place] = 0;
        players[place] = fixture.Join(7 + place);
        fixture.Await<AuthA>(players[place]);
    }

    void Act(int place, Random random, int action)
    {
        var player = players[place];
        switch (random.Next(20))
        {
            case 0: fixture.Disconnect(player); break;
            case 1 or 2: fixture.Bat(player, random.Next(8000), action); break;
            case 3: player.Send(otherMessages[random.Next(otherMessages.Length)]()); break;
            case 4: player.Send(gameMessages[random.Next(gameMessages.Length)]()); break;
            default: player.Send(gameMessages[steps[place]++ % gameMessages.Length]()); break;
        }
    }

    bool Rejoin(TestMatchClient<Protocol> player, Random random)
    {
        if (player.Last<BattleMatch>() is not { } match)
            return false;
        player.Connect();
        fixture.AdvanceTime(() => player.IsConnected);
        player.Clear();
        for (var times = random.Next(1, 3); times > 0; times--)
        {
            player.Send(new ReconnectQ
            {
                AccountPass = FakeResultService.Pass,
                Suid = player.Suid,
                BattleId = match.BattleId,
                BattleKey = match.BattleKey,
            });
        }
        if (fixture.Await<ReconnectA>(player).Result == Result.OK)
            return true;
        fixture.Disconnect(player);
        return false;
    }
}
