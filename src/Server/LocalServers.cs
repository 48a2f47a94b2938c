using G.Network;
using Microsoft.Extensions.Logging;
using Microsoft.Extensions.Logging.Abstractions;
using Swingvale;
using SwingvaleGame;

namespace Server;

/// <summary>Runs all servers of the game in the current process.</summary>
public sealed class LocalServers : IDisposable
{
    readonly AccountStore store;
    readonly DatabaseMaintenance databaseMaintenance;
    readonly MatchServers matches;
    readonly GateServer gate;
    readonly LobbyServer lobby;
    readonly WebServer web;
    readonly LoginHandler loginHandler;

    readonly LobbyServices services;

    /// <summary>Starts the servers. They accept connections when the constructor returns.</summary>
    public LocalServers(LocalServersOptions options) : this(options, transactions: null)
    {
    }

    /// <param name="transactions">Called with true when a database transaction begins and with false when it has ended.</param>
    internal LocalServers(LocalServersOptions options, Action<bool>? transactions)
    {
        var log = options.Log;
        var source = TableFileReader.FromFolder(options.ContentFolder, options.Settings.Keys.Tables);
        var tables = new TableManager();
        tables.Load(source);
        var serverTables = new ServerOnlyTables();
        serverTables.Load(source);
        var curves = new PitchCurves(
            tables.PitchingBallTable, path => File.ReadAllBytes(Path.Combine(options.ContentFolder, path)));

        store = OpenAccounts(options, transactions);
        var sharedRandom = options.Seed is { } seed ? new ThreadSafeRandom(seed) : Random.Shared; // used on several threads
        var clock = new MonotonicClock(options.Clock, store.FindClock());
        var texts = new LocalizedServerTexts(source);
        services = new LobbyServices(tables, serverTables, store, options.Settings, clock, sharedRandom)
        {
            Pages = new(options.ContentFolder),
            SeasonAnnouncements = new(texts),
            SkipsTutorial = options.SkipsTutorial,
            Country = options.Country,
        };
        var fences = new BallParkLoader(
            path => Path.Combine(options.ContentFolder, path) is var file && File.Exists(file) ? File.ReadAllBytes(file) : null);
        var sessions = new PlayerSessions(clock);
        matches = new(services, store, MakeContent);
        web = new(
            _ => LobbyMessageCodec.PackResponse(RequestRouter.Refuse(Result.ProtocolFormatError)),
            options.NetworkSettings, options.Clock);
        gate = new(web, hasPatches: options.PatchFolder is not null);
        loginHandler = new(services, store, sessions, matches, new(clock, options.NewAccounts), options.LocalPlayers);
        lobby = new(services, store, gate, sessions, loginHandler, matches, log);
        databaseMaintenance = new(services, store, sessions, clock, texts, log);
        lobby.Failed += databaseMaintenance.HandleFailure;
        Open(options);

        MatchServerOptions MakeContent()
        {
            var random = options.Seed is { } other ? new Random(other) : new Random();
            return new(tables, curves, options.Clock, random, log)
            {
                NetworkSettings = options.NetworkSettings,
                Fences = fences,
                IsAlone = sessions.IsAlone,
                SelectSimulatedPlayer = (present, trophies) =>
                    services.SimulatedPlayers.SelectOpponent(present, trophies, random, clock.GetUtcNow()),
            };
        }
    }

    /// <summary>The URL that the game contacts first, to get the addresses of the lobby and of patches.</summary>
    public string GateAddress => web.SecretAddress + GateServer.Path;

    /// <summary>The URL from which players' games download files that they didn't ship with.</summary>
    public string PatchAddress => web.Address + GateServer.PatchPath;

    /// <summary>Returns whether the match servers and a player have handled all messages between them. Used by tests.</summary>
    public bool HasNoMessagesInTransit(SocketFrameConnection player) => matches.HasNoMessagesInTransit(player);

    /// <summary>Number of lobby responses that are held back until the clock advances. Used by tests.</summary>
    public int DelayedResponses => web.DelayedResponses;

    /// <summary>Returns the response that a player would get to a request, without saving any changes. Used by tests.</summary>
    internal ProtocolRes PreviewResponse(long suid, Protocol question) => lobby.PreviewResponse(suid, question);

    /// <summary>A function that returns the fault to inject into a lobby request, or null for none. Used by tests.</summary>
    public Func<Protocol, InjectedFault?>? FaultToInject
    {
        set => lobby.FaultToInject = value;
    }

    internal MatchServers Matches => matches;

    internal LobbyServices Services => services;

    internal AccountStore Store => store;

    internal DatabaseMaintenance DatabaseMaintenance => databaseMaintenance;

    /// <summary>The current maintenance, or null. While it is set, the lobby refuses all requests.</summary>
    public MaintenancePeriod? Maintenance
    {
        get => gate.Maintenance;
        set => gate.Maintenance = value;
    }

    public Announcement? Announcement
    {
        get => services.Announcement;
        set => services.Announcement = value;
    }

    /// <summary>The versions of the game that can log in. By default, these are the servers' version and newer ones.</summary>
    public SupportedVersions Release
    {
        get => loginHandler.Release;
        set => loginHandler.Release = value;
    }

    /// <summary>Announcements with pictures. A picture is given as a path in the game's resources or as a URL.</summary>
    public List<EventItem> Events => services.Events;

    /// <summary>
    /// Creates a new login ID for the guest account that was last used on this computer, or returns null if there is none. The
    /// game needs it if its settings, which contain the old login ID, were lost or not copied to a new computer.
    /// </summary>
    public string? ReplaceLostPass() => Save(loginHandler.ReplaceLostPass);

    /// <summary>Bans a player. Until the ban ends, the lobby refuses all requests of this player.</summary>
    /// <param name="time">The duration of the ban, or null for a permanent one.</param>
    public void Block(long suid, BlockType reason, TimeSpan? time = null) => loginHandler.Block(suid, reason, time);

    void Open(LocalServersOptions options)
    {
        web.Serve(GateServer.Path, gate.Answer);
        web.Serve(GateServer.LobbyPath, lobby.Answer);
        foreach (var path in HelpPages.Paths(options.Settings))
            web.ServeFiles(path, services.Pages.Folder);
        if (options.PatchFolder is { } patches)
            web.ServeFiles(GateServer.PatchPath, patches);
        web.Start();
    }

    static AccountStore OpenAccounts(LocalServersOptions options, Action<bool>? transactions) => Save(
        () => new AccountStore(options.AccountsFile, transactions)
        {
            FirstSuid = options.Seed is { } game
                ? 100_000L * Math.Clamp(game, 1, 9_000)
                : Random.Shared.NextInt64(AccountStore.LowestSuid, SimulatedPlayers.FirstSuid / 2),
        });

    /// <summary>Runs an operation on the accounts. Throws a <see cref="StorageException"/> if they can't be accessed.</summary>
    static T Save<T>(Func<T> save)
    {
        try
        {
            return save();
        }
        catch (Exception e) when (AccountDatabase.IsStorageError(e))
        {
            throw new StorageException(e);
        }
    }

    public void Dispose()
    {
        web.Dispose();
        databaseMaintenance.Dispose();
        matches.Dispose();
        store.Dispose();
    }
}

public sealed record LocalServersOptions
{
    /// <summary>The folder with the built game files.</summary>
    public required string ContentFolder { get; init; }

    /// <summary>The build settings. They must be the same as the game's.</summary>
    public required BuildSettings Settings { get; init; }

    /// <summary>The path of the accounts database, or ":memory:" for one that is never saved.</summary>
    public string AccountsFile { get; init; } = ":memory:";

    /// <summary>The folder with the patches for games that don't ship with all files, or null.</summary>
    public string? PatchFolder { get; init; }

    public NetworkSettings NetworkSettings { get; init; } = new();

    /// <summary>The two-letter country code of new players, or empty for none. Players can change theirs later.</summary>
    public string Country { get; init; } = "";

    /// <summary>Maximum number of accounts created in quick succession. Then one more is allowed every five minutes.</summary>
    public int NewAccounts { get; init; } = 30;

    /// <summary>The system clock. Tests replace it with one that they advance by hand.</summary>
    public TimeProvider Clock { get; init; } = TimeProvider.System;

    /// <summary>The seed for random results, or null. Results are only reproducible if requests come one at a time.</summary>
    public int? Seed { get; init; }

    /// <summary>This computer's players, used to check external sign-ins. If null, only guest accounts are possible.</summary>
    public LocalProfileList? LocalPlayers { get; init; }

    /// <summary>Whether new players skip the tutorial after choosing a name. Meant for tests of other features.</summary>
    public bool SkipsTutorial { get; init; }

    /// <summary>The log for errors, warnings, match results and suspicious data from players.</summary>
    public ILogger Log { get; init; } = NullLogger.Instance;
}
