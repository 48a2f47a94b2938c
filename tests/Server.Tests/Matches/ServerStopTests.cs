using Server;

/// <summary>Tests that hosts lose a match if they close their game, and that guests get their fee back.</summary>
public sealed class ServerStopTests
{
    const long Host = 7, Guest = 8;

    [Fact]
    public void ServerStop_RefundsRemotePlayersFeeForDuelAgainstBot()
    {
        using var fixture = new DuelFixture();
        var guest = fixture.Join(Guest);
        fixture.Await<SwingvaleBattle.BattleMatch>(guest);
        fixture.Server.Dispose();
        Assert.Equal(1000, fixture.FakeAccounts.Gold[Guest]);
        Assert.Empty(fixture.FakeAccounts.DuelReports);
    }

    /// <summary>Hosts could otherwise disconnect and close the game whenever they are losing, and get their fee back.</summary>
    [Fact]
    public void HostWhoLeavesDuelAndStopsServer_LosesDuel()
    {
        using var fixture = new DuelFixture();
        var hosts = new List<TestMatchClient<SwingvaleBattle.Protocol>>();
        for (var suid = 1; suid <= 8; suid++)
        {
            hosts.Add(fixture.Join(suid));
            fixture.Await<SwingvaleBattle.BattleMatch>(hosts[^1]);
            hosts[^1].Send(new SwingvaleBattle.LoadingEndQ());
            hosts.ForEach(static host => host.Send(new SwingvaleBattle.AliveQ()));
        }
        hosts.ForEach(static host => host.Send(new SwingvaleBattle.GameOutQ()));
        hosts.ForEach(static host => host.Disconnect());
        fixture.Server.Dispose();
        Assert.Equal(hosts.Count, fixture.FakeAccounts.Outcomes.Count(static entry => entry.Item2 == DuelOutcome.Lost));
    }

    [Fact]
    public void HostClosingGameDuringBattleRoyale_RefundsOtherPlayers()
    {
        using var fixture = new RoyaleFixture();
        var (host, guest) = (fixture.Join(Host), fixture.Join(Guest));
        fixture.Await<SwingvaleBattleRoyale.BattleRoyaleStart>(host);
        fixture.Await<SwingvaleBattleRoyale.BattleRoyaleStart>(guest);
        host.Send(new SwingvaleBattleRoyale.GameOutQ());
        fixture.Disconnect(host);
        fixture.Server.Dispose();
        Assert.Equal(
            (Host, 4), fixture.FakeAccounts.RoyaleReports.Select(static entry => (entry.Suid, entry.Report.Rank)).Single());
        Assert.Equal(1000, fixture.FakeAccounts.Gold[Guest]);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void HostClosingGameDuringCup_RefundsOtherPlayers(bool isInBracket)
    {
        using var fixture = new CupFixture();
        foreach (var suid in new[] { Host, Guest })
        {
            var player = fixture.Join(suid);
            if (isInBracket)
                fixture.Win(player);
            else
                fixture.Start(player);
            if (suid == Host)
                fixture.Disconnect(player);
        }
        fixture.Server.Dispose();
        Assert.Equal(Host, fixture.FakeAccounts.CupReports.Single().Suid);
        Assert.Equal(1000, fixture.FakeAccounts.Gold[Guest]);
    }
}
