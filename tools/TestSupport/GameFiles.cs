using System.Collections.Concurrent;
using Engine;
using Microsoft.Extensions.Logging;
using Server;

/// <summary>The game's files as built, shared by all tests and tools in a process.</summary>
public static class GameFiles
{
    static readonly Lazy<PitchCurves> curves = new(ReadCurves);
    static readonly BallParkLoader fences = new(Read);
    static readonly ConcurrentDictionary<string, Lazy<TableManager>> tables = new();
    static readonly Lazy<TableManager> matchTables = new(static () => TestGameplayTuning.Tune(LoadTables()));
    static readonly Lazy<ServerOnlyTables> serverTables = new(LoadServerTables);
    static readonly Lazy<SimulatedPlayers> simulatedPlayers = new(static () => new(Tables));

    public static string Folder { get; } = ContentFolder.Find();

    /// <summary>The folder of the patch server, with the same files in packed form.</summary>
    public static string PatchFolder { get; } = Path.GetFullPath(Path.Combine(Folder, "..", "patch"));

    public static BuildSettings Settings { get; } = BuildSettings.Read(Path.Combine(Folder, BuildSettings.FileName));

    public static IAssetSource Assets { get; } = new FolderAssetSource(Folder);

    public static IFontProvider Fonts { get; } = new HeadlessFonts(Assets);

    /// <summary>All tables with English texts. Tests share these tables and must not change them.</summary>
    public static TableManager Tables => GetTables("EN");

    /// <summary>Tables in which some tuning values are fixed, for tests that shouldn't depend on the game's balance.</summary>
    public static TableManager MatchTables => matchTables.Value;

    public static SwingvaleTable.LobbyRules Rules => ServerTables.Rules;

    public static ServerOnlyTables ServerTables => serverTables.Value;

    /// <summary>Returns a product of the shop by its English name.</summary>
    public static SwingvaleTable.ShopBasic FindProduct(string name) =>
        Tables.ShopBasicTable.Container.First(row => row.ProductNameEn == name);

    public static PitchCurves Curves => curves.Value;

    /// <param name="language">The short name of a language, such as "KR".</param>
    public static TableManager GetTables(string language) =>
        tables.GetOrAdd(language, static name => new(() => LoadTables(name))).Value;

    /// <summary>Creates the options for a match server, with the same simulated opponents as in the game.</summary>
    public static MatchServerOptions CreateMatchContent(TableManager tables, TimeProvider clock, int seed, ILogger log)
    {
        var random = new Random(seed);
        return new(tables, Curves, clock, random, log)
        {
            Fences = fences,
            SelectSimulatedPlayer = (present, trophies) =>
                simulatedPlayers.Value.SelectOpponent(present, trophies, random, clock.GetUtcNow()),
        };
    }

    static PitchCurves ReadCurves() => new(Tables.PitchingBallTable, Read);

    static byte[] Read(string path) => File.ReadAllBytes(Path.Combine(Folder, path));

    static ServerOnlyTables LoadServerTables()
    {
        var loaded = new ServerOnlyTables();
        loaded.Load(TableFileReader.FromFolder(Folder, Settings.Keys.Tables));
        return loaded;
    }

    public static TableManager LoadTables(string language = "EN")
    {
        var loaded = new TableManager();
        loaded.SysMessageTable.Language = language;
        loaded.Load(TableFileReader.FromFolder(Folder, Settings.Keys.Tables));
        return loaded;
    }
}
