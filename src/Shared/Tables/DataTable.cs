/// <summary>One table of the game's design data: the rows of one file.</summary>
public abstract class DataTable
{
    protected const string Folder = "Data/Table/";

    TableSource? source;

    /// <summary>The resource that holds the rows.</summary>
    public abstract string Path { get; }

    public abstract int Count { get; }

    /// <summary>The rows in the file's order, for tools that look through every table.</summary>
    public abstract IEnumerable<object> Rows { get; }

    /// <summary>Replaces the rows by those of the file. When the file is missing or damaged the old rows stay.</summary>
    public void Load(TableSource from) => Read(from)();

    /// <summary>Loads many tables, or none when a file is missing or damaged.</summary>
    internal static void LoadAll(DataTable[] tables, TableSource from)
    {
        foreach (var take in Array.ConvertAll(tables, table => table.Read(from)))
            take();
    }

    /// <summary>Reads the same file again, for tables whose rows the server has changed.</summary>
    protected void LoadAgain() =>
        Load(source ?? throw new InvalidOperationException($"{Path} was never loaded: load the tables before changing them."));

    /// <summary>
    /// Reads the file without changing anything and gives back the step that takes its rows over:
    /// this way many tables change together, or none does.
    /// </summary>
    Action Read(TableSource from)
    {
        try
        {
            var take = ReadRows(from);
            return () =>
            {
                source = from;
                take();
            };
        }
        catch (Exception error)
        {
            throw new TableException(Path, error);
        }
    }

    private protected abstract Action ReadRows(TableSource from);
}

/// <summary>A table's file is missing or damaged. The message names it for the player and the log.</summary>
public sealed class TableException(string path, Exception cause)
    : Exception($"The game file \"{path}\" cannot be read: {cause.Message}", cause)
{
    public string Path { get; } = path;
}
