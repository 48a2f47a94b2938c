using G.Network;
using Microsoft.Extensions.Logging;
using Microsoft.Extensions.Logging.Abstractions;
using Swingvale;
using SwingvaleGame;

namespace Server;

/// <summary>All servers of the game on one computer. They listen where only its own programs can reach them.</summary>
public sealed class LocalServers : IDisposable
{
    readonly AccountStore store;
    readonly AccountCare care;
    readonly MatchServers matches;
    readonly Gate gate;
    readonly Lobby lobby;
    readonly WebServer web;
    readonly Reception reception;

    readonly LobbyHall hall;

    /// <summary>Returns when all of them listen.</summary>
    public LocalServers(LocalServersOptions options) : this(options, transactions: null)
    {
    }

    /// <param name="transactions">Called when a transaction opens, and when it is over.</param>
    internal LocalServers(LocalServersOptions options, Action<bool>? transactions)
    {
        var log = options.Log;
        var source = TableSource.FromFolder(options.ContentFolder, options.Settings.Keys.Tables);
        var tables = new TableManager();
        tables.Load(source);
        var prizes = new ServerTables();
        prizes.Load(source);
        var curves = new PitchCurves(
            tables.PitchingBallTable, path => File.ReadAllBytes(Path.Combine(options.ContentFolder, path)));

        store = OpenAccounts(options, transactions);
        var luck = options.Seed is { } seed ? new Random(seed) : Random.Shared; // many requests draw from it at once
        var clock = new SteadyClock(options.Clock, store.FindClock());
        var texts = new ServerTexts(source);
        hall = new LobbyHall(tables, prizes, store, options.Settings, clock, luck)
        {
            Pages = new(options.ContentFolder),
            SeasonWords = new(texts),
            SkipsLessons = options.SkipsLessons,
            Country = options.Country,
        };
        var fences = new ParkFences(
            path => Path.Combine(options.ContentFolder, path) is var file && File.Exists(file) ? File.ReadAllBytes(file) : null);
        var sessions = new Sessions(clock);
        matches = new(hall, MakeContent);
        web = new(_ => LobbyFrame.PackAnswer(Routes.Refuse(Result.ProtocolFormatError)), options.Doors, options.Clock);
        gate = new(web, hasPatches: options.PatchFolder is not null);
        reception = new(hall, sessions, matches, new(clock, options.NewAccounts), options.PlayerBook);
        lobby = new(hall, gate, sessions, reception, matches, log);
        care = new(hall, sessions, clock, texts, log);
        lobby.Failed += care.Hear;
        Open(options);

        MatchContent MakeContent()
        {
            var random = options.Seed is { } other ? new Random(other) : new Random();
            return new(tables, curves, options.Clock, random, log)
            {
                Doors = options.Doors,
                Fences = fences,
                IsAlone = sessions.IsAlone,
                Strangers = (present, trophies) => hall.Neighbours.Draw(present, trophies, random, clock.GetUtcNow()),
            };
        }
    }

    /// <summary>Where the game asks first; it learns the other addresses there.</summary>
    public string GateAddress => web.SecretAddress + Gate.Path;

    /// <summary>Where games load what they didn't ship with.</summary>
    public string PatchAddress => web.Address + Gate.PatchPath;

    /// <summary>For tests that step the time: nothing is on its way between the match servers and this player.</summary>
    public bool IsSettledWith(FrameConnection player) => matches.IsSettledWith(player);

    /// <summary>
    /// For tests that step the time: the number of the lobby's answers that come only when more time has passed.
    /// </summary>
    public int HeldAnswers => web.HeldReplies;

    /// <summary>For tests: the lobby's answer to a question that nobody has asked. Nothing comes of it.</summary>
    internal ProtocolRes Foretell(long suid, Protocol question) => lobby.Foretell(suid, question);

    /// <summary>Asked about each request to the lobby: what should go wrong with it?</summary>
    public Func<Protocol, Mishap?>? Mishaps
    {
        set => lobby.Mishaps = value;
    }

    internal MatchServers Matches => matches;

    internal LobbyHall Hall => hall;

    internal AccountStore Store => store;

    internal AccountCare Care => care;

    /// <summary>While this is set, nobody comes in, and players in the lobby are sent home.</summary>
    public Maintenance? Maintenance
    {
        get => gate.Maintenance;
        set => gate.Maintenance = value;
    }

    /// <summary>A word to everybody who plays; none takes the last one away.</summary>
    public Announcement? Announcement
    {
        get => hall.Announcement;
        set => hall.Announcement = value;
    }

    /// <summary>Which versions of the game may come in; at first only the one that these servers were built with.</summary>
    public Release Release
    {
        get => reception.Release;
        set => reception.Release = value;
    }

    /// <summary>Announcements with pictures: a path of the game's own pictures, or an address.</summary>
    public List<EventItem> Events => hall.Events;

    /// <inheritdoc cref="Reception.ReplaceLostPass"/>
    public string? ReplaceLostPass() => Save(reception.ReplaceLostPass);

    /// <summary>Keeps a player out, and sends them home if they are in.</summary>
    /// <param name="time">None for good.</param>
    public void Block(long suid, BlockType reason, TimeSpan? time = null) => reception.Block(suid, reason, time);

    void Open(LocalServersOptions options)
    {
        web.Serve(Gate.Path, gate.Answer);
        web.Serve(Gate.LobbyPath, lobby.Answer);
        foreach (var path in Pages.Paths(options.Settings))
            web.ServeFiles(path, hall.Pages.Folder);
        if (options.PatchFolder is { } patches)
            web.ServeFiles(Gate.PatchPath, patches);
        web.Start();
    }

    static AccountStore OpenAccounts(LocalServersOptions options, Action<bool>? transactions) => Save(
        () => new AccountStore(options.AccountsFile, transactions)
        {
            FirstNumber = options.Seed is { } game
                ? 100_000L * Math.Clamp(game, 1, 9_000)
                : Random.Shared.NextInt64(AccountStore.LowestOwnNumber, Neighbours.FirstSuid / 2),
        });

    /// <exception cref="NoRoomException">Accounts can't be saved there.</exception>
    static T Save<T>(Func<T> save)
    {
        try
        {
            return save();
        }
        catch (Exception e) when (Database.IsNoRoom(e))
        {
            throw new NoRoomException(e);
        }
    }

    public void Dispose()
    {
        web.Dispose();
        care.Dispose();
        matches.Dispose();
        store.Dispose();
    }
}

public sealed record LocalServersOptions
{
    /// <summary>The folder with the built game files.</summary>
    public required string ContentFolder { get; init; }

    /// <summary>The same settings as the game's.</summary>
    public required BuildSettings Settings { get; init; }

    /// <summary>Where the accounts are kept; ":memory:" forgets them.</summary>
    public string AccountsFile { get; init; } = ":memory:";

    /// <summary>The folder with the patches for games that don't ship with all files.</summary>
    public string? PatchFolder { get; init; }

    public Doors Doors { get; init; } = new();

    /// <summary>Whose flag new players carry, until they choose one; empty for none.</summary>
    public string Country { get; init; } = "";

    /// <summary>How many may be made at once; later one more is allowed now and then.</summary>
    public int NewAccounts { get; init; } = 30;

    /// <summary>Tests step it by hand.</summary>
    public TimeProvider Clock { get; init; } = TimeProvider.System;

    /// <summary>Tests draw the same luck each time; they send one request after the other.</summary>
    public int? Seed { get; init; }

    /// <summary>Whose sign-ins are taken; without it there are only guests.</summary>
    public PlayerBook? PlayerBook { get; init; }

    /// <summary>Players are past the lessons as soon as they have a name: rehearsals of all else begin so.</summary>
    public bool SkipsLessons { get; init; }

    /// <summary>Gets reports of what should not happen.</summary>
    public ILogger Log { get; init; } = NullLogger.Instance;
}
