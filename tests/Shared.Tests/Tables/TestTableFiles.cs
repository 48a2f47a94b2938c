using G.MessagePack;

/// <summary>The game's table files. Tests can replace some of them.</summary>
sealed class TestTableFiles
{
    const string Key = "0123456789ABCDEFGHIJK0";

    static readonly BuildSettings settings = BuildSettings.Read(Path.Combine(ContentFolder.Find(), BuildSettings.FileName));

    readonly Dictionary<string, byte[]?> replaced = [];

    /// <summary>The table files that the game ships with.</summary>
    public static TableFileReader Built => new TestTableFiles().Source;

    public TableFileReader Source =>
        new(path => replaced.TryGetValue(path, out var bytes) ? bytes : Read(path), settings.Keys.Tables);

    /// <summary>Creates a reader for a table that only contains these rows.</summary>
    public static TableFileReader Of<T>(params T[] rows) => new(_ => DataLoader.Save(rows.ToList(), Key), Key);

    public static TableFileReader Of<T>(Func<T, int> key, params T[] rows) => new(
        _ => DataLoader.Save(new OrderedDictionary<int, T>(rows.Select(row => KeyValuePair.Create(key(row), row))), Key), Key);

    public TestTableFiles With(string table, byte[]? bytes)
    {
        replaced[$"Data/Table/{table}"] = bytes;
        return this;
    }

    static byte[] Read(string path) =>
        File.ReadAllBytes(Path.Combine(ContentFolder.Find(), path + TableFileReader.FileExtension));
}
