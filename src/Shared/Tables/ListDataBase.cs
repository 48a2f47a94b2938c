using G.MessagePack;

/// <summary>A table with a list of rows, in the order of the file.</summary>
public abstract class ListDataBase<T> : DataTable where T : class
{
    /// <summary>The rows. Callers must not change them.</summary>
    public List<T> Container { get; private set; } = [];

    public override string Path => Folder + typeof(T).Name;

    public override int Count => Container.Count;

    public override IEnumerable<object> Rows => Container;

    public T? Item(int index) => (uint)index < (uint)Container.Count ? Container[index] : null;

    /// <summary>Returns the first row that matches, or null. Skips rows that are null.</summary>
    protected T? First(Func<T, bool> predicate)
    {
        foreach (var row in Container)
        {
            if (row is not null && predicate(row))
                return row;
        }
        return null;
    }

    private protected override Action ReadRows(TableFileReader from)
    {
        // Without this resolver, the rows of this type can't be read.
        DataResolver.Add(TableFormatterResolver<T>.Instance);
        var rows = from.Load<List<T>>(Path);
        var prepared = Prepare(rows);
        return () =>
        {
            Container = rows;
            prepared();
        };
    }

    /// <summary>Checks new rows and prepares lookups for them. The returned action starts to use the lookups.</summary>
    private protected virtual Action Prepare(List<T> rows) => () => { };
}
