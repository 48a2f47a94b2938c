using Server;
using Swingvale;
using SwingvaleBattleRoyale;
using SwingvaleTable;

/// <summary>A battle royale server, with methods to play a match.</summary>
sealed class RoyaleFixture : MatchFixture<Protocol>
{
    public RoyaleFixture(int seed = 1) => Server = new RoyaleServer(Content(seed), FakeAccounts);

    public override MatchServer<Protocol> Server { get; }

    public static BaseballStadium Park => GameFiles.Tables.BaseballStadiumTable.GetStadiumType(StadiumType.BattleRoyale)[0];

    public TestMatchClient<Protocol> Join(long suid) =>
        Join(suid, new AuthQ { AccountPass = FakeResultService.Pass, Suid = suid, Type = BattleRoyaleType.Light });

    /// <summary>Waits until the match has enough players and starts it.</summary>
    public void Begin(params TestMatchClient<Protocol>[] players)
    {
        foreach (var player in players)
            Await<BattleRoyaleStart>(player);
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
