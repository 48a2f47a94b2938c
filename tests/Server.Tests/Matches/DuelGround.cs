using Server;
using Swingvale;
using SwingvaleBattle;
using SwingvaleTable;

/// <summary>A server of duels.</summary>
sealed class DuelGround : MatchGround<Protocol>
{
    public DuelGround(int seed = 1, int mostLines = 60) =>
        Server = new DuelServer(Content(seed) with { Doors = new() { MostLines = mostLines } }, Ledger);

    public override MatchServer<Protocol> Server { get; }

    public static BaseballStadium Park => GameFiles.Tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp)[0];

    public MatchPlayer<Protocol> Join(long suid, string pass = TestLedger.Pass, BaseballStadium? park = null) =>
        Join(suid, new AuthQ { AccountPass = pass, Suid = suid, StadiumId = (park ?? Park).StadiumId });

    /// <summary>Connects a player who was cut off, and asks for their seat in the last match.</summary>
    public Result ComeBack(MatchPlayer<Protocol> player)
    {
        player.Connect();
        Pass(() => player.IsConnected);
        var match = player.Last<BattleMatch>()!;
        player.Send(new ReconnectQ
        {
            AccountPass = TestLedger.Pass,
            Suid = player.Suid,
            BattleId = match.BattleId,
            BattleKey = match.BattleKey,
        });
        return Await<ReconnectA>(player).Result;
    }

    /// <summary>The other one has no point left, and both know it.</summary>
    public void Win(MatchPlayer<Protocol> winner, MatchPlayer<Protocol> loser)
    {
        BatOut(winner);
        foreach (var player in new[] { winner, loser })
        {
            player.Send(new GameEndQ());
            Pass(0.1);
        }
    }

    /// <summary>From the search until all bat.</summary>
    public BattleMatch Begin(params MatchPlayer<Protocol>[] players)
    {
        foreach (var player in players)
            Await<BattleMatch>(player);
        Start(players);
        return players[0].Last<BattleMatch>()!;
    }

    public void Start(params MatchPlayer<Protocol>[] players)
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
