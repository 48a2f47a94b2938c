using Swingvale;
using SwingvaleBattle;

/// <summary>Simulates three players who do random things. Every fee must be used for one settled game or be refunded.</summary>
public sealed class DuelChaosTests : IDisposable
{
    const int Players = 3, Deeds = 200;

    /// <summary>The messages that lead through a game and into the next.</summary>
    static readonly Func<Protocol>[] gameMessages =
    [
        static () => new LoadingEndQ(), static () => new GameStartQ(), static () => new GameEndQ(),
        static () => new GameResultQ(), static () => new GameRetryQ(),
    ];

    /// <summary>Messages in between, or at the wrong time.</summary>
    static readonly Func<Protocol>[] otherMessages =
    [
        static () => new TurnStartQ(), static () => new TurnEndQ(), static () => new SkillObjectCrashQ { ObjectId = 1 },
        static () => new TryLeaveQ(), static () => new GameOutQ(),
    ];

    readonly int[] steps = new int[Players];
    readonly MatchPlayer<Protocol>[] players = new MatchPlayer<Protocol>[Players];
    readonly DuelFixture ground = new();

    public void Dispose() => ground.Dispose();

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void Fees_AreNeverLostOrChargedTwice(int seed)
    {
        var luck = new Random(seed);
        for (var place = 0; place < Players; place++)
            Enter(place);
        for (var deed = 0; deed < Deeds; deed++)
        {
            var place = luck.Next(Players);
            if (players[place].IsConnected)
                Act(place, luck, deed);
            else if (luck.Next(3) == 0 || !ComeBack(players[place], luck))
                Enter(place);
            foreach (var player in players)
                player.Send(new AliveQ());
            ground.AdvanceTime(luck.NextDouble() * 5);
        }

        foreach (var player in players.Where(static player => player.IsConnected))
            ground.Disconnect(player);
        ground.AdvanceTime(200); // no one returns
        foreach (var (suid, gold) in ground.Ledger.Gold)
        {
            var games = ground.Ledger.DuelReports.Count(book => book.Suid == suid);
            Assert.Equal(1000 - (games * DuelFixture.Park.EntranceFee), gold);
        }
        Assert.NotEmpty(ground.Ledger.DuelReports);
    }

    void Enter(int place)
    {
        steps[place] = 0;
        players[place] = ground.Join(7 + place);
        ground.Await<AuthA>(players[place]);
    }

    void Act(int place, Random luck, int deed)
    {
        var player = players[place];
        switch (luck.Next(20))
        {
            case 0: ground.Disconnect(player); break;
            case 1 or 2: ground.Bat(player, luck.Next(8000), deed); break;
            case 3: player.Send(otherMessages[luck.Next(otherMessages.Length)]()); break;
            case 4: player.Send(gameMessages[luck.Next(gameMessages.Length)]()); break;
            default: player.Send(gameMessages[steps[place]++ % gameMessages.Length]()); break;
        }
    }

    /// <returns>Whether the player is back in the match.</returns>
    bool ComeBack(MatchPlayer<Protocol> player, Random luck)
    {
        if (player.Last<BattleMatch>() is not { } match)
            return false;
        player.Connect();
        ground.AdvanceTime(() => player.IsConnected);
        player.Clear();
        for (var times = luck.Next(1, 3); times > 0; times--)
        {
            player.Send(new ReconnectQ
            {
                AccountPass = FakeAccounts.Pass,
                Suid = player.Suid,
                BattleId = match.BattleId,
                BattleKey = match.BattleKey,
            });
        }
        if (ground.Await<ReconnectA>(player).Result == Result.OK)
            return true;
        ground.Disconnect(player);
        return false;
    }
}
