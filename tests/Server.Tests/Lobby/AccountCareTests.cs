using Microsoft.Data.Sqlite;
using Server;
using SwingvaleGame;

public sealed class AccountCareTests : IDisposable
{
    readonly LobbyGround ground = new();

    public void Dispose() => ground.Dispose();

    [Fact]
    public async Task PlayersAreToldThatTheDiskIsFullAndWhenItNoLongerIs()
    {
        const int full = 13;
        using var player = await ground.Enter();
        ground.Servers.Care.Hear(new SqliteException("database or disk is full", full));
        Assert.Contains("disco", (await Ask(player, "Spanish")).Message);
        ground.Clock.Advance(TimeSpan.FromMinutes(1));
        Assert.Equal(0, (await Ask(player, "Spanish")).Seq);
    }

    static Task<AliveRes> Ask(Caller player, string language) => player.Ask<AliveRes>(new AliveReq { Language = language });
}
