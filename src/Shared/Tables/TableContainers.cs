using G.MessagePack;

/// <summary>Where the tables' files come from (built-in resources, a bundle, a folder), and the key under which they were enciphered.</summary>
public interface ITableFiles
{
    string Key { get; }

    byte[] Read(string path);
}

/// <summary>A table whose rows are read in the file's order.</summary>
public abstract class ListDataBase<T> where T : class
{
    protected ListDataBase() => DataResolver.Add(TableResolver<T>.Instance);

    /// <summary>The rows; replaced whole by each load that succeeds.</summary>
    public List<T> Container { get; protected set; } = [];

    public abstract string Path { get; }

    public int Count => Container.Count;

    public T? Item(int i) => i >= 0 && i < Container.Count ? Container[i] : null;

    public virtual void Load(ITableFiles files) => Container = DataLoader.Load<List<T>>(files.Read(Path), files.Key);
}

/// <summary>A table whose rows are found by id; walking it still follows the file's order.</summary>
public abstract class DictionaryDataBase<T, K> where T : class where K : notnull
{
    protected DictionaryDataBase() => DataResolver.Add(TableResolver<T>.Instance);

    /// <summary>The rows by id; replaced whole by each load that succeeds.</summary>
    public OrderedDictionary<K, T> Container { get; protected set; } = [];

    public abstract string Path { get; }

    public int Count => Container.Count;

    public T? Item(K key) => Container.GetValueOrDefault(key);

    public virtual void Load(ITableFiles files) => Container = DataLoader.Load<OrderedDictionary<K, T>>(files.Read(Path), files.Key);
}
