using Swingvale;
using SwingvaleBattle;

/// <summary>Simulates three players who do random things. Every fee must be used for one settled game or be refunded.</summary>
public sealed class DuelChaosTests : IDisposable
{
    const int Players = 3, Deeds = 200;

    /// <summary>The messages that lead through a game and into the next.</summary>
    static readonly Func<Protocol>[] way =
    [
        static () => new LoadingEndQ(), static () => new GameStartQ(), static () => new GameEndQ(),
        static () => new GameResultQ(), static () => new GameRetryQ(),
    ];

    /// <summary>Messages in between, or at the wrong time.</summary>
    static readonly Func<Protocol>[] asides =
    [
        static () => new TurnStartQ(), static () => new TurnEndQ(), static () => new SkillObjectCrashQ { ObjectId = 1 },
        static () => new TryLeaveQ(), static () => new GameOutQ(),
    ];

    readonly int[] steps = new int[Players];
    readonly MatchPlayer<Protocol>[] players = new MatchPlayer<Protocol>[Players];
    readonly DuelGround ground = new();

    public void Dispose() => ground.Dispose();

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void NoFeeIsLostOrTakenTwice(int seed)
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
            ground.Pass(luck.NextDouble() * 5);
        }

        foreach (var player in players.Where(static player => player.IsConnected))
            ground.Cut(player);
        ground.Pass(200); // no one returns
        foreach (var (suid, gold) in ground.Ledger.Gold)
        {
            var games = ground.Ledger.Books.Count(book => book.Suid == suid);
            Assert.Equal(1000 - (games * DuelGround.Park.EntranceFee), gold);
        }
        Assert.NotEmpty(ground.Ledger.Books);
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
            case 0: ground.Cut(player); break;
            case 1 or 2: ground.Bat(player, luck.Next(8000), deed); break;
            case 3: player.Send(asides[luck.Next(asides.Length)]()); break;
            case 4: player.Send(way[luck.Next(way.Length)]()); break;
            default: player.Send(way[steps[place]++ % way.Length]()); break;
        }
    }

    /// <returns>Whether the player is back in the match.</returns>
    bool ComeBack(MatchPlayer<Protocol> player, Random luck)
    {
        if (player.Last<BattleMatch>() is not { } match)
            return false;
        player.Connect();
        ground.Pass(() => player.IsConnected);
        player.Clear();
        for (var times = luck.Next(1, 3); times > 0; times--)
        {
            player.Send(new ReconnectQ
            {
                AccountPass = TestLedger.Pass,
                Suid = player.Suid,
                BattleId = match.BattleId,
                BattleKey = match.BattleKey,
            });
        }
        if (ground.Await<ReconnectA>(player).Result == Result.OK)
            return true;
        ground.Cut(player);
        return false;
    }
}
