using Microsoft.Data.Sqlite;
using Server;
using Swingvale;
using SwingvaleGame;

public sealed class DatabaseMaintenanceTests : IDisposable
{
    readonly LobbyFixture fixture = new();

    public void Dispose() => fixture.Dispose();

    [Fact]
    public async Task FailedSaveOnFullDisk_ShowsPlayersATemporaryWarning()
    {
        const int full = 13;
        using var player = await fixture.Enter();
        var last = 0;
        for (var i = 0; i < 2; i++)
        {
            fixture.Servers.DatabaseMaintenance.HandleFailure(new SqliteException("database or disk is full", full));
            var warning = await Ask(player, "Spanish");
            Assert.Contains("disco", warning.Message);
            Assert.True(warning.Seq > last, $"Games don't show announcement {warning.Seq} after {last}.");
            last = warning.Seq;
            fixture.Clock.Advance(TimeSpan.FromMinutes(1));
            Assert.Equal(0, (await Ask(player, "Spanish")).Seq);
        }
    }

    [Fact]
    public void EndOfDiskTrouble_KeepsNewerAnnouncement()
    {
        fixture.Servers.DatabaseMaintenance.HandleFailure(new IOException());
        var newer = fixture.Servers.Announcement = new(Number: 9, "Later", "Back soon.");
        fixture.Clock.Advance(TimeSpan.FromMinutes(1));
        Assert.Same(newer, fixture.Servers.Announcement);
    }

    /// <summary>If players synchronise their files, another computer may replace the account file during a game.</summary>
    [Fact]
    public async Task AccountFileReplacedDuringTheGame_LogsPlayerOut()
    {
        Assert.SkipWhen(OperatingSystem.IsWindows(), "Windows can't replace an open file.");
        var (here, there) = (LobbyFixture.NewFile(), LobbyFixture.NewFile());
        long suid;
        using (var first = new LobbyFixture(accounts: here))
        {
            using var player = await first.Enter();
            suid = player.Suid;
            first.Servers.Store.BackUp(DateTimeOffset.UnixEpoch);
            File.Copy(here, there);
            using (var second = new AccountStore(there))
                Play(second, duels: 20);
            File.Move(there, here, overwrite: true);

            first.Clock.Advance(TimeSpan.FromMinutes(1));
            var answer = await player.Send(new(suid, new AliveReq { Language = "English" }));
            Assert.Equal(Result.AuthenticationExpired, answer?.Result);
            Play(first.Servers.Store, duels: 300);
        }
        using var next = new AccountStore(here);
        Assert.Equal((null, 20), (next.LastRepair, next.Find(suid)!.Profile.Duels));

        void Play(AccountStore store, int duels)
        {
            for (var i = 0; i < duels; i++)
                store.Change(suid, static account => account.Profile.Duels++);
        }
    }

    static Task<AliveRes> Ask(LobbyClient player, string language) => player.Ask<AliveRes>(new AliveReq { Language = language });
}
