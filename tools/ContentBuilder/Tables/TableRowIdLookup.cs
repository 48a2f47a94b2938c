/// <summary>The names and IDs of all table rows, by which other rows refer to them.</summary>
sealed class TableRowIdLookup(GameTexts texts)
{
    readonly Dictionary<string, Dictionary<string, int>> tables = [];
    readonly Dictionary<string, HashSet<int>> ids = [];

    readonly List<(SourceLocation Place, string Text)> missing = [];

    public GameTexts Texts { get; } = texts;

    /// <summary>
    /// Errors about missing or duplicate names. They are collected separately, because the rest of the content can still be
    /// checked.
    /// </summary>
    public IReadOnlyList<(SourceLocation Place, string Text)> Missing => missing;

    public void Add(string table, string? name, int id)
    {
        (ids.TryGetValue(table, out var known) ? known : ids[table] = []).Add(id);
        if (name is not null)
            (tables.TryGetValue(table, out var names) ? names : tables[table] = [])[name] = id;
    }

    public int? Find(string table, string name) =>
        tables.TryGetValue(table, out var names) && names.TryGetValue(name, out var id) ? id : null;

    public bool Has(string table, int id) => ids.TryGetValue(table, out var known) && known.Contains(id);

    public int? FirstOf(string table) => ids.TryGetValue(table, out var known) ? known.Min() : null;

    public void ReportMissing(SourceLocation place, string text) => missing.Add((place, text));
}
