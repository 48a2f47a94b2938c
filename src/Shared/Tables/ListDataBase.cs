using G.MessagePack;

/// <summary>A table whose rows stand in a list, in the file's order.</summary>
public abstract class ListDataBase<T> : DataTable where T : class
{
    /// <summary>The table's own rows, which callers only read.</summary>
    public List<T> Container { get; private set; } = [];

    public override string Path => Folder + typeof(T).Name;

    public override int Count => Container.Count;

    public override IEnumerable<object> Rows => Container;

    /// <summary>The row at a position, or null past the end.</summary>
    public T? Item(int index) => (uint)index < (uint)Container.Count ? Container[index] : null;

    /// <summary>The first row in the file's order that fits. A row that the file left empty never does.</summary>
    protected T? First(Func<T, bool> fits)
    {
        foreach (var row in Container)
        {
            if (row is not null && fits(row))
                return row;
        }
        return null;
    }

    private protected override Action ReadRows(TableSource from)
    {
        DataResolver.Add(TableResolver<T>.Instance); // only now, so that it stands in front and is asked first
        var rows = from.Load<List<T>>(Path);
        var prepared = Prepare(rows);
        return () =>
        {
            Container = rows;
            prepared();
        };
    }

    /// <summary>Checks new rows and builds what the table keeps beside them; the returned step puts that in place.</summary>
    private protected virtual Action Prepare(List<T> rows) => () => { };
}
