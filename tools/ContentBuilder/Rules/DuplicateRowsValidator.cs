using System.Text.Json;

/// <summary>Reports duplicate rows, which only differ in ID, name, texts, pictures or position in a list.</summary>
sealed class DuplicateRowsValidator : IContentValidator
{
    /// <summary>Rows with fewer values than this aren't compared, because they contain little more than a name.</summary>
    const int LeastValues = 2;

    public void Check(GameTablesAndTexts content)
    {
        foreach (var table in content.Sources.Where(table => table.HasOwnIds))
        {
            var known = new Dictionary<string, JsonSourceObject>();
            foreach (var row in table.Source)
            {
                var values = ValuesOf(row, table.IdColumn, row.Name).Concat(BelongingTo(row, table, content.Sources)).ToList();
                var all = string.Join('\n', values);
                if (values.Count >= LeastValues && !known.TryAdd(all, row))
                {
                    content.Report(row.Place,
                        $"This row of {table.Name} differs from the one in line {known[all].Place.Line} only in id and name: "
                            + "change or remove it.");
                }
            }
        }
    }

    /// <summary>Returns values from other tables that belong to a row, such as a card's levels or a skill's effects.</summary>
    static IEnumerable<string> BelongingTo(JsonSourceObject owner, TableFile table, TableFile[] tables) =>
        owner.Name is null ? [] : tables.Where(other => other != table).SelectMany(other => other.Source)
            .Where(row =>
                ForeignKeyColumn.Of(row.Entries[0].Name)?.Table == table.Name && (string?)row.Entries[0].Value == owner.Name)
            .SelectMany(row => ValuesOf(row, row.Entries[0].Name, owner.Name));

    static IEnumerable<string> ValuesOf(JsonSourceObject row, string idColumn, string? name) =>
        row.Entries.Where(entry => entry.Name != idColumn && IsValue(entry, name)).Select(
            entry => $"{entry.Name} {entry.Value?.ToJsonString()}");

    static bool IsValue(JsonSourceProperty entry, string? name)
    {
        if (entry.Value?.GetValueKind() != JsonValueKind.String)
            return !entry.Name.EndsWith("Uiposition");
        var text = (string)entry.Value!;
        return text != name && (text.Contains("..") || ForeignKeyColumn.Of(entry.Name) is { IsText: false });
    }
}
