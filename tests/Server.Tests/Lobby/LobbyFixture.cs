using Microsoft.Extensions.Time.Testing;
using Server;

/// <summary>The game's servers, with a clock that the test advances.</summary>
sealed class LobbyFixture : IDisposable
{
    readonly WrongDateClock computerClock;

    /// <param name="transactions">Called with true when a database transaction begins, and with false when it has ended.</param>
    public LobbyFixture(int seed = 1, string accounts = ":memory:", Action<bool>? transactions = null) => Servers = new(
        new()
        {
            ContentFolder = GameFiles.Folder,
            Settings = GameFiles.Settings,
            AccountsFile = accounts,
            Clock = computerClock = new(Clock),
            Seed = seed,
            Log = ServerErrors,
        },
        transactions);

    /// <summary>Returns the path of a new accounts file, for tests that restart the servers.</summary>
    public static string NewFile() => Path.Combine(Directory.CreateTempSubdirectory().FullName, "accounts.db");

    public FakeTimeProvider Clock { get; } = new();

    public TimeSpan DateError
    {
        set => computerClock.Error = value;
    }

    public LocalServers Servers { get; }

    public ServerErrorList ServerErrors { get; } = [];

    /// <summary>Logs in a player with a secret login ID. If the ID is null, creates a new account.</summary>
    public async Task<LobbyClient> Enter(string? pass = null, bool isGuest = false)
    {
        var caller = await LobbyClient.Connect(GameFiles.Settings, Servers.GateAddress);
        await caller.LogIn(pass, isGuest);
        return caller;
    }

    public void Dispose()
    {
        Servers.Store.Check();
        Servers.Dispose();
        Assert.Empty(ServerErrors);
    }
}
