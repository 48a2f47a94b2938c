using G.MessagePack;

/// <summary>A table whose rows are found by their id. Walking it gives them in the file's order.</summary>
public abstract class DictionaryDataBase<T, TKey> : DataTable where T : class where TKey : notnull
{
    /// <summary>The table's own rows, which callers only read.</summary>
    public OrderedDictionary<TKey, T> Container { get; private protected set; } = [];

    public override string Path => Folder + typeof(T).Name;

    public override int Count => Container.Count;

    public override IEnumerable<object> Rows => Container.Values;

    /// <summary>The row with an id, or null when there is none.</summary>
    public T? Item(TKey key) => Container.GetValueOrDefault(key);

    /// <summary>The first row in the file's order that fits. A row that the file left empty never does.</summary>
    protected T? First(Func<T, bool> fits)
    {
        foreach (var (_, row) in Container)
        {
            if (row is not null && fits(row))
                return row;
        }
        return null;
    }

    private protected override Action ReadRows(TableSource from)
    {
        DataResolver.Add(TableResolver<T>.Instance); // only now, so that it stands in front and is asked first
        var rows = from.Load<OrderedDictionary<TKey, T>>(Path);
        return () => Container = rows;
    }
}
