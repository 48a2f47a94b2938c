using Server;
using Swingvale;
using SwingvaleBattleRoyale;
using SwingvaleTable;

/// <summary>A server of battle royales.</summary>
sealed class RoyaleGround : MatchGround<Protocol>
{
    public RoyaleGround(int seed = 1) => Server = new RoyaleServer(Content(seed), Ledger);

    public override MatchServer<Protocol> Server { get; }

    public static BaseballStadium Park => GameFiles.Tables.BaseballStadiumTable.GetStadiumType(StadiumType.BattleRoyale)[0];

    public MatchPlayer<Protocol> Join(long suid) =>
        Join(suid, new AuthQ { AccountPass = TestLedger.Pass, Suid = suid, Type = BattleRoyaleType.Light });
}
