using System.Collections.Concurrent;
using Engine;
using Microsoft.Extensions.Logging;
using Server;

/// <summary>The game's built files, read once for all who play, test or measure in this process.</summary>
public static class GameFiles
{
    static readonly Lazy<PitchCurves> curves = new(ReadCurves);
    static readonly ParkFences fences = new(Read);
    static readonly ConcurrentDictionary<string, Lazy<TableManager>> tables = new();
    static readonly Lazy<TableManager> matchTables = new(static () => OwnTuning.Tune(LoadTables()));
    static readonly Lazy<ServerTables> serverTables = new(LoadServerTables);
    static readonly Lazy<Neighbours> neighbours = new(static () => new(Tables));

    public static string Folder { get; } = ContentFolder.Find();

    /// <summary>The same files as the patch server hands them out.</summary>
    public static string PatchFolder { get; } = Path.GetFullPath(Path.Combine(Folder, "..", "patch"));

    public static BuildSettings Settings { get; } = BuildSettings.Read(Path.Combine(Folder, BuildSettings.FileName));

    public static IAssetSource Assets { get; } = new FolderAssets(Folder);

    /// <summary>Measures letters as the real game does.</summary>
    public static IFonts Fonts { get; } = new MeasuredFonts(Assets);

    /// <summary>All rows, with English texts. They are shared: whoever changes some loads their own.</summary>
    public static TableManager Tables => TablesIn("EN");

    /// <summary>For tests of what happens in a match, whatever designers make of its numbers.</summary>
    public static TableManager MatchTables => matchTables.Value;

    /// <summary>What the lobby gives, charges and allows.</summary>
    public static SwingvaleTable.LobbyRules Rules => ServerTables.Rules;

    public static ServerTables ServerTables => serverTables.Value;

    /// <summary>A row of the shop's table, by its English name: designers change what it costs and holds.</summary>
    public static SwingvaleTable.ShopBasic Goods(string name) =>
        Tables.ShopBasicTable.Container.First(row => row.ProductNameEn == name);

    public static PitchCurves Curves => curves.Value;

    /// <param name="language">A short name, such as "KR".</param>
    public static TableManager TablesIn(string language) =>
        tables.GetOrAdd(language, static name => new(() => LoadTables(name))).Value;

    /// <summary>What a match server needs. Its players meet the same opponents as in the game.</summary>
    public static MatchContent ForMatches(TableManager tables, TimeProvider clock, int seed, ILogger log)
    {
        var random = new Random(seed);
        return new(tables, Curves, clock, random, log)
        {
            Fences = fences,
            Strangers = (present, trophies) => neighbours.Value.Draw(present, trophies, random, clock.GetUtcNow()),
        };
    }

    static PitchCurves ReadCurves() => new(Tables.PitchingBallTable, Read);

    static byte[] Read(string path) => File.ReadAllBytes(Path.Combine(Folder, path));

    static ServerTables LoadServerTables()
    {
        var loaded = new ServerTables();
        loaded.Load(TableSource.FromFolder(Folder, Settings.Keys.Tables));
        return loaded;
    }

    public static TableManager LoadTables(string language = "EN")
    {
        var loaded = new TableManager();
        loaded.SysMessageTable.Language = language;
        loaded.Load(TableSource.FromFolder(Folder, Settings.Keys.Tables));
        return loaded;
    }
}
