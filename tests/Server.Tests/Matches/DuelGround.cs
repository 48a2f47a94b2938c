using Server;
using Swingvale;
using SwingvaleBattle;
using SwingvaleTable;

/// <summary>A server of duels.</summary>
sealed class DuelGround : MatchGround<Protocol>
{
    public DuelGround(int seed = 1) => Server = new DuelServer(Content(seed), Ledger);

    public override MatchServer<Protocol> Server { get; }

    public static TableManager Tables => GameFiles.Tables;

    public static BaseballStadium Park => Tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp)[0];

    public MatchPlayer<Protocol> Join(long suid, string pass = TestLedger.Pass) =>
        Join(suid, new AuthQ { AccountPass = pass, Suid = suid, StadiumId = Park.StadiumId });
}
