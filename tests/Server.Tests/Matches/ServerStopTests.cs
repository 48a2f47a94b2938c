using Server;

/// <summary>
/// Tests what happens to matches when a player who hosts the servers closes the game. The host loses the match, but guests are
/// refunded.
/// </summary>
public sealed class ServerStopTests
{
    const long Host = 7, Guest = 8;

    [Fact]
    public void GuestsDuelAgainstBot_IsRefunded()
    {
        using var ground = new DuelFixture();
        var guest = ground.Join(Guest);
        ground.Await<SwingvaleBattle.BattleMatch>(guest);
        ground.Server.Dispose();
        Assert.Equal(1000, ground.Ledger.Gold[Guest]);
        Assert.Empty(ground.Ledger.DuelReports);
    }

    /// <summary>
    /// Hosts disconnect just before the servers stop. If that went unnoticed, they would get a refund whenever they are losing.
    /// </summary>
    [Fact]
    public void DisconnectBeforeServerStop_CountsAsDefeat()
    {
        using var ground = new DuelFixture();
        var hosts = new List<MatchPlayer<SwingvaleBattle.Protocol>>();
        for (var suid = 1; suid <= 8; suid++)
        {
            hosts.Add(ground.Join(suid));
            ground.Await<SwingvaleBattle.BattleMatch>(hosts[^1]);
            hosts[^1].Send(new SwingvaleBattle.LoadingEndQ());
            hosts.ForEach(static host => host.Send(new SwingvaleBattle.AliveQ()));
        }
        hosts.ForEach(static host => host.Send(new SwingvaleBattle.GameOutQ()));
        hosts.ForEach(static host => host.Disconnect());
        ground.Server.Dispose();
        Assert.Equal(hosts.Count, ground.Ledger.Outcomes.Count(static book => book.Item2 == DuelOutcome.Lost));
    }

    [Fact]
    public void StoppedRoyale_CostsOnlyTheHostsFee()
    {
        using var ground = new RoyaleFixture();
        var (host, guest) = (ground.Join(Host), ground.Join(Guest));
        ground.Await<SwingvaleBattleRoyale.BattleRoyaleStart>(host);
        ground.Await<SwingvaleBattleRoyale.BattleRoyaleStart>(guest);
        host.Send(new SwingvaleBattleRoyale.GameOutQ());
        ground.Disconnect(host);
        ground.Server.Dispose();
        Assert.Equal((Host, 4), ground.Ledger.RoyaleReports.Select(static book => (book.Suid, book.Report.Rank)).Single());
        Assert.Equal(1000, ground.Ledger.Gold[Guest]);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void StoppedCup_CostsOnlyTheHostsFee(bool isInBracket)
    {
        using var ground = new CupFixture();
        foreach (var suid in new[] { Host, Guest })
        {
            var player = ground.Join(suid);
            if (isInBracket)
                ground.Win(player);
            else
                ground.Start(player);
            if (suid == Host)
                ground.Disconnect(player);
        }
        ground.Server.Dispose();
        Assert.Equal(Host, ground.Ledger.CupReports.Single().Suid);
        Assert.Equal(1000, ground.Ledger.Gold[Guest]);
    }
}
