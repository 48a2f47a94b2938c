using G.MessagePack;

/// <summary>A table with rows that are found by ID. They are enumerated in the order of the file.</summary>
public abstract class DictionaryDataBase<T, TKey> : DataTable where T : class where TKey : notnull
{
    /// <summary>The rows by ID. Callers must not change them.</summary>
    public OrderedDictionary<TKey, T> Container { get; private protected set; } = [];

    public override string Path => Folder + typeof(T).Name;

    public override int Count => Container.Count;

    public override IEnumerable<object> Rows => Container.Values;

    public T? Item(TKey key) => Container.GetValueOrDefault(key);

    /// <summary>Returns the first row that matches, or null. Skips rows that are null.</summary>
    protected T? First(Func<T, bool> predicate)
    {
        foreach (var (_, row) in Container)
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
        var rows = from.Load<OrderedDictionary<TKey, T>>(Path);
        return () => Container = rows;
    }
}
