using Microsoft.Extensions.Time.Testing;
using Server;

/// <summary>All servers with their players, whose time is stepped by hand.</summary>
sealed class LobbyGround : IDisposable
{
    readonly WrongClock computer;

    public LobbyGround(int seed = 1, string accounts = ":memory:") => Servers = new(new()
    {
        ContentFolder = GameFiles.Folder,
        Settings = GameFiles.Settings,
        AccountsFile = accounts,
        Clock = computer = new(Clock),
        Seed = seed,
        Log = Faults,
    });

    /// <summary>For accounts that outlive their servers.</summary>
    public static string NewFile() => Path.Combine(Directory.CreateTempSubdirectory().FullName, "accounts.db");

    public FakeTimeProvider Clock { get; } = new();

    /// <summary>By how much somebody has set the computer's date wrong.</summary>
    public TimeSpan DateError
    {
        set => computer.Error = value;
    }

    public LocalServers Servers { get; }

    /// <summary>Everything that went wrong.</summary>
    public FaultList Faults { get; } = [];

    /// <summary>A new player, or one who comes back.</summary>
    public async Task<Caller> Enter(string? pass = null, bool isGuest = false)
    {
        var caller = await Caller.Connect(GameFiles.Settings, Servers.GateAddress);
        await caller.LogIn(pass, isGuest);
        return caller;
    }

    public void Dispose()
    {
        Servers.Store.Check();
        Servers.Dispose();
        Assert.Empty(Faults);
    }
}
