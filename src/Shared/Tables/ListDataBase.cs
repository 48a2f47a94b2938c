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
        // The other resolvers can't read a collection of these rows.
        DataResolver.Add(TableFormatterResolver<T>.Instance);
        var rows = from.Load<List<T>>(Path);
        var prepared = Prepare(rows);
        return () =>
        {
            Container = rows;
            prepared();
        };
    }

    /// <summary>
    /// Checks new rows and groups them for faster access. The returned action puts the result into use. Until it is called, the
    /// table must keep its old rows, because another file may be damaged.
    /// </summary>
    private protected virtual Action Prepare(List<T> rows) => () => { };
}
