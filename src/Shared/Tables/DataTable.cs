/// <summary>A table of game data, loaded from a file.</summary>
public abstract class DataTable
{
    protected const string Folder = "Data/Table/";

    TableFileReader? source;

    public abstract string Path { get; }

    public abstract int Count { get; }

    /// <summary>The rows in the order of the file, for tools that process all tables.</summary>
    public abstract IEnumerable<object> Rows { get; }

    /// <summary>Replaces the rows with those of the file. If this fails, throws an exception and keeps the old rows.</summary>
    public void Load(TableFileReader from) => Read(from)();

    /// <summary>Loads several tables. If a file can't be read, throws an exception and keeps all old rows.</summary>
    internal static void LoadAll(DataTable[] tables, TableFileReader from)
    {
        foreach (var apply in Array.ConvertAll(tables, table => table.Read(from)))
            apply();
    }

    /// <summary>Reloads the file. This discards the values that the game has received from the server.</summary>
    protected void Reload() =>
        Load(source ?? throw new InvalidOperationException($"{Path} was never loaded: load the tables before changing them."));

    /// <summary>Reads new rows without changing the table yet. The returned action replaces the old rows.</summary>
    Action Read(TableFileReader from)
    {
        try
        {
            var apply = ReadRows(from);
            return () =>
            {
                source = from;
                apply();
            };
        }
        catch (Exception error)
        {
            throw new TableException(Path, error);
        }
    }

    private protected abstract Action ReadRows(TableFileReader from);
}

/// <summary>Thrown when a table's file is missing or damaged. The message contains the path of the file.</summary>
public sealed class TableException(string path, Exception cause)
    : Exception($"The game file \"{path}\" cannot be read: {cause.Message}", cause)
{
    public string Path { get; } = path;
}
