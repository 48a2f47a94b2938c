/// <summary>A table of game data, loaded from a file.</summary>
public abstract class DataTable
{
    protected const string Folder = "Data/Table/";

    TableFileReader? source;

    public abstract string Path { get; }

    public abstract int Count { get; }

    /// <summary>The rows in the order of the file, for tools that process all tables.</summary>
    public abstract IEnumerable<object> Rows { get; }

    /// <summary>Replaces the rows with those of the file. If the file is missing or damaged, the table stays the same.</summary>
    public void Load(TableFileReader from) => Read(from)();

    /// <summary>Loads several tables. If one of the files is missing or damaged, all tables keep their old rows.</summary>
    internal static void LoadAll(DataTable[] tables, TableFileReader from)
    {
        foreach (var apply in Array.ConvertAll(tables, table => table.Read(from)))
            apply();
    }

    /// <summary>Reloads the file, for tables whose rows were changed by the server.</summary>
    protected void Reload() =>
        Load(source ?? throw new InvalidOperationException($"{Path} was never loaded: load the tables before changing them."));

    /// <summary>Reads the file and returns an action that replaces the rows, so that tables can be replaced together.</summary>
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
