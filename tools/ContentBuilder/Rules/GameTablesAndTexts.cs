/// <summary>All tables and texts as the game loads them, with the source of each row for error messages.</summary>
sealed class GameTablesAndTexts
{
    readonly Dictionary<object, SourceLocation> places = new(ReferenceEqualityComparer.Instance);
    readonly ContentBuild build;

    GameTablesAndTexts(ContentBuild build, TableFile[] sources, GameTexts texts) =>
        (this.build, Sources, Texts) = (build, sources, texts);

    public string Folder => build.Sources;

    public TableManager Tables { get; } = new();

    public ServerOnlyTables Server { get; } = new();

    public TableFile[] Sources { get; }

    public GameTexts Texts { get; }

    public bool IsValid => build.Problems.Count == 0;

    public static GameTablesAndTexts Load(
        ContentBuild build, IReadOnlyDictionary<string, byte[]> files, TableFile[] sources, GameTexts texts)
    {
        var content = new GameTablesAndTexts(build, sources, texts);
        var built = new TableFileReader(path => files.GetValueOrDefault(path), build.Settings.Keys.Tables);
        content.Tables.Load(built);
        content.Server.Load(built);
        foreach (var table in content.Tables.Tables.Concat(content.Server.Tables))
        {
            if (Array.Find(sources, source => table.Path.EndsWith($"/{source.Name}")) is { } source)
            {
                foreach (var (row, from) in table.Rows.Zip(source.Rows))
                    content.places.Add(row, from.Place);
            }
        }
        return content;
    }

    public void Report(object row, string text) => Report(places[row], text);

    public void Report(SourceLocation place, string text) => build.Report(place, text);

    /// <summary>Reports an error in a table that can't be attributed to a row.</summary>
    public void ReportTable(string table, string text) => Report(new SourceLocation($"tables/{table}.json", 1), text);

    public bool HasSource(string file) => File.Exists(Path.Combine(Folder, file));

    public IEnumerable<string> SourcesIn(string folder) => build.SourcesIn(folder);
}
