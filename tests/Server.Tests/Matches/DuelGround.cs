using System.Diagnostics;
using Microsoft.Extensions.Time.Testing;
using Server;
using Swingvale;
using SwingvaleBattle;
using SwingvaleTable;

/// <summary>A duel server with its accounts and players, whose time is stepped by hand.</summary>
sealed class DuelGround : IDisposable
{
    static readonly TimeSpan step = TimeSpan.FromMilliseconds(50);

    readonly List<DuelPlayer> players = [];

    public DuelGround(int seed = 1) => Server = new(new(Tables, Curves, Clock, new Random(seed), Faults), Ledger);

    public FakeTimeProvider Clock { get; } = new();

    public TestLedger Ledger { get; } = new();

    public DuelServer Server { get; }

    /// <summary>Everything that went wrong.</summary>
    public FaultList Faults { get; } = [];

    public static TableManager Tables => GameFiles.Tables;

    public static PitchCurves Curves => GameFiles.Curves;

    public static BaseballStadium Park => Tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp)[0];

    public DuelPlayer Join(long suid, string pass = TestLedger.Pass)
    {
        var player = new DuelPlayer(suid, Server.Invite(suid));
        players.Add(player);
        Pass(() => player.IsConnected);
        player.Send(new AuthQ { AccountPass = pass, Suid = suid, StadiumId = Park.StadiumId });
        return player;
    }

    /// <summary>Lets time go on until the condition holds. Messages never wait for time, only time for messages.</summary>
    public void Pass(Func<bool> until, double atMost = 20)
    {
        for (var left = TimeSpan.FromSeconds(atMost); ; left -= step)
        {
            Settle();
            if (until())
                return;
            Assert.True(left > TimeSpan.Zero, $"It didn't happen within {atMost} s.");
            Clock.Advance(step);
        }
    }

    public void Pass(double seconds)
    {
        var end = Clock.GetUtcNow().AddSeconds(seconds);
        Pass(() => Clock.GetUtcNow() >= end, seconds + 1);
    }

    /// <summary>The next message of a kind, past or to come.</summary>
    public T Await<T>(DuelPlayer player, double atMost = 20) where T : Protocol
    {
        T? found = null;
        Pass(() => player.TryTake(out found), atMost);
        return found!;
    }

    /// <summary>Cuts a player's connection.</summary>
    public void Cut(DuelPlayer player)
    {
        var connection = player.Connection!;
        player.Disconnect();
        SpinWait.SpinUntil(() => Server.IsSettledWith(connection), 10_000);
    }

    public void Dispose()
    {
        players.ForEach(player => player.Disconnect());
        Server.Dispose();
        Assert.Empty(Faults);
    }

    void Settle()
    {
        var watch = Stopwatch.StartNew();
        SpinWait.SpinUntil(() => Server.IsIdle, 10_000);
        foreach (var player in players)
        {
            do
            {
                player.Process();
                Assert.True(watch.ElapsedMilliseconds < 10_000, "Messages are on their way for ever.");
            }
            while (player.Connection is { Closed: false } connection ? !Server.IsSettledWith(connection) : player.IsConnecting);
        }
    }
}
