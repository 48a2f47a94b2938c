using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;
using G.MessagePack;

/// <summary>A table of the game and the rows of its source file.</summary>
abstract class TableFile(string name)
{
    public string Name { get; } = name;

    public string SourcePath => $"tables/{Name}.json";

    /// <summary>The name of the first column, which usually contains the row's ID.</summary>
    public abstract string IdColumn { get; }

    /// <summary>
    /// Whether each row of the source file has its own ID. The rows of QuestGoal, for example, use the IDs of quests instead.
    /// </summary>
    public bool HasOwnIds =>
        IdColumn.EndsWith("Id") && (
            ForeignKeyColumn.Of(IdColumn)?.Table ?? Name) == Name && Source.All(row => row.Find(IdColumn) is not null);

    /// <summary>The rows as written in the source file.</summary>
    public IReadOnlyList<JsonSourceObject> Source { get; private set; } = [];

    /// <summary>The rows as written to the game's file, with a row for each level.</summary>
    public List<JsonSourceObject> Rows { get; set; } = [];

    public void Read(ContentBuild build)
    {
        Source = SourceFileReader.Read(build, SourcePath);
        Rows = [.. Source];
    }

    public void Register(TableRowIdLookup names)
    {
        foreach (var row in Rows)
        {
            if (row.Find(IdColumn)?.Value is not JsonValue value || !value.TryGetValue<int>(out var id))
                continue;
            if (row.Name is { } name && names.Find(Name, name) is not null)
                names.ReportMissing(row.Place, $"There is a {name} in {Name} already: give this row another name.");
            names.Add(Name, row.Name, id);
        }
    }

    /// <summary>Removes rows that belong to a missing row of another table, such as the goal of a missing quest.</summary>
    public void RemoveOrphans(TableRowIdLookup names)
    {
        if (ForeignKeyColumn.Of(IdColumn) is not { Table: not null } meaning)
            return;
        var orphans = Rows.Where(row => row.Find(IdColumn)?.Value is JsonValue owner && owner.TryGetValue<string>(out var name)
            && meaning.Find(names, name) is null).ToList();
        foreach (var orphan in orphans)
            names.ReportMissing(orphan.Place, meaning.DescribeError(orphan.Find(IdColumn)!));
        Rows.RemoveAll(orphans.Contains);
    }

    /// <summary>Returns the table in the game's file format.</summary>
    public abstract byte[] ToBytes(ContentBuild build, TableRowIdLookup names);
}

sealed class TableFile<T> : TableFile where T : class
{
    static readonly JsonSerializerOptions Json = new()
    {
        TypeInfoResolver = new DefaultJsonTypeInfoResolver(),
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
        RespectNullableAnnotations = true,
    };

    static readonly IList<JsonPropertyInfo> Columns = Json.GetTypeInfo(typeof(T)).Properties;

    readonly Func<T, int>? key;

    /// <param name="key">Returns the ID by which the game finds a row. Null if the table is a list.</param>
    public TableFile(Func<T, int>? key = null) : base(typeof(T).Name)
    {
        this.key = key;
        DataResolver.Add(TableFormatterResolver<T>.Instance);
    }

    public override string IdColumn => Columns[0].Name;

    public override byte[] ToBytes(ContentBuild build, TableRowIdLookup names)
    {
        var rows = new List<T>(Rows.Count);
        var byKey = new OrderedDictionary<int, T>();
        foreach (var source in Rows)
        {
            if (Convert(build, names, source) is not { } row)
                continue;
            rows.Add(row);
            if (key is not null && !byKey.TryAdd(key(row), row))
                build.Report(source.Place, $"{IdColumn} {key(row)} appears twice in {Name}: give this row another ID.");
        }
        var cipherKey = build.Settings.Keys.Tables;
        return key is null ? DataLoader.Save(rows, cipherKey) : DataLoader.Save(byKey, cipherKey);
    }

    T? Convert(ContentBuild build, TableRowIdLookup names, JsonSourceObject source)
    {
        var values = new JsonObject();
        foreach (var entry in source.Entries.Where(entry => entry.Name != nameof(JsonSourceObject.Name)))
        {
            if (Columns.All(column => column.Name != entry.Name))
            {
                build.Report(entry.Place, $"{Name} has no column {entry.Name}. Its columns are "
                    + $"{string.Join(", ", Columns.Select(column => column.Name))}.");
            }
            else if (!values.TryAdd(entry.Name, NumberOf(build, names, entry)))
            {
                build.Report(entry.Place, $"{entry.Name} appears twice in this row: delete one.");
            }
        }
        try
        {
            var row = values.Deserialize<T>(Json)!;
            FillTexts(row);
            return row;
        }
        catch (JsonException error)
        {
            var name = error.Path!.Split('.', '[')[1]; // the path is "$.Name", or "$.Name[2]" in a list
            var column = Columns.First(column => column.Name == name);
            var said = values[column.Name]?.ToJsonString() ?? "null";
            build.Report(
                source.Find(column.Name)!.Place,
                $"{column.Name} says {said}: write a value of the kind {column.PropertyType.Name}.");
            return null;
        }
    }

    /// <summary>Returns the value to store, with names replaced by IDs.</summary>
    JsonNode? NumberOf(ContentBuild build, TableRowIdLookup names, JsonSourceProperty entry)
    {
        if (entry.Value is not JsonValue value || entry.Name == IdColumn && value.GetValueKind() == JsonValueKind.Number
            || ForeignKeyColumn.Of(entry.Name) is not { } meaning)
        {
            return entry.Value?.DeepClone();
        }
        if (value.TryGetValue<string>(out var name))
        {
            if (meaning.Find(names, name) is { } id)
                return id;
            if (meaning.GetPlaceholder(names) is { } other)
            {
                names.ReportMissing(entry.Place, meaning.DescribeError(entry));
                return other;
            }
            build.Report(entry.Place, meaning.DescribeError(entry));
            return 0;
        }
        if (value.TryGetValue<int>(out var number) && number > 0 && !meaning.Has(names, number))
            build.Report(entry.Place, meaning.DescribeError(entry));
        return value.DeepClone();
    }

    static void FillTexts(T row)
    {
        foreach (var column in Columns)
        {
            if (column.PropertyType == typeof(string) && column.Get!(row) is null)
                column.Set!(row, "");
        }
    }
}
