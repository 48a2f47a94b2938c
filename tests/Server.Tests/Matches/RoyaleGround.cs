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

    /// <summary>Joins and has a place: a later player can't take an earlier one's.</summary>
    public MatchPlayer<Protocol> Join(long suid)
    {
        var player = Join(suid, new AuthQ { AccountPass = TestLedger.Pass, Suid = suid, Type = BattleRoyaleType.Light });
        Pass(() => player.Last<BattleRoyaleInfo>() is not null);
        return player;
    }
}
