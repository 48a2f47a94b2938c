using Server;
using Swingvale;
using SwingvaleBattle;
using SwingvaleTable;

/// <summary>A duel server, with methods to play a duel.</summary>
sealed class DuelFixture : MatchFixture<Protocol>
{
    public DuelFixture(int seed = 1, int mostLines = 60) =>
        Server = new DuelServer(Content(seed) with { NetworkSettings = new() { MaxConnections = mostLines } }, FakeAccounts);

    public override MatchServer<Protocol> Server { get; }

    public static BaseballStadium Park => GameFiles.Tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp)[0];

    public TestMatchClient<Protocol> Join(long suid, string pass = FakeResultService.Pass, BaseballStadium? park = null) =>
        Join(suid, new AuthQ { AccountPass = pass, Suid = suid, StadiumId = (park ?? Park).StadiumId });

    /// <summary>Reconnects a player and requests to return to the player's previous match.</summary>
    public Result Reconnect(TestMatchClient<Protocol> player)
    {
        player.Connect();
        AdvanceTime(() => player.IsConnected);
        var match = player.Last<BattleMatch>()!;
        player.Send(new ReconnectQ
        {
            AccountPass = FakeResultService.Pass,
            Suid = player.Suid,
            BattleId = match.BattleId,
            BattleKey = match.BattleKey,
        });
        return Await<ReconnectA>(player).Result;
    }

    /// <summary>Lets one player win all points and ends the match for both players.</summary>
    public void Win(TestMatchClient<Protocol> winner, TestMatchClient<Protocol> loser)
    {
        HitUntilOthersAreOut(winner);
        foreach (var player in new[] { winner, loser })
        {
            player.Send(new GameEndQ());
            AdvanceTime(0.1);
        }
    }

    /// <summary>Waits until the players are matched and starts their duel.</summary>
    public BattleMatch Begin(params TestMatchClient<Protocol>[] players)
    {
        foreach (var player in players)
            Await<BattleMatch>(player);
        Start(players);
        return players[0].Last<BattleMatch>()!;
    }

    public void Start(params TestMatchClient<Protocol>[] players)
    {
        foreach (var player in players)
            player.Send(new LoadingEndQ());
        foreach (var player in players)
        {
            Await<LoadingEndAll>(player);
            player.Send(new GameStartQ());
        }
        foreach (var player in players)
            Await<GameStartAll>(player);
    }
}
