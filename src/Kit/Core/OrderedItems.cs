using System.Collections;
using System.Diagnostics.CodeAnalysis;

/// <summary>What a player owns of one kind: found by id, and always in the order in which screens list it.</summary>
public sealed class OrderedItems<T>(Func<T, int> idOf) : IReadOnlyList<T> where T : class, IComparable<T>
{
    readonly Dictionary<int, T> byId = [];
    List<T> ordered = [];

    public int Count => ordered.Count;

    public T this[int index] => ordered[index];

    public T? Find(int id) => byId.GetValueOrDefault(id);

    public bool TryFind(int id, [NotNullWhen(true)] out T? item) => byId.TryGetValue(id, out item);

    /// <summary>Items that rank alike keep the order in which they come.</summary>
    public void Refill(IEnumerable<T> items)
    {
        ordered = [.. items.Order(Comparer<T>.Default)];
        byId.Clear();
        foreach (var item in ordered)
            byId.Add(idOf(item), item);
    }

    /// <summary>Puts an item in the place of the one with its id.</summary>
    /// <returns>False, and nothing changes, when there is none.</returns>
    public bool Replace(T item)
    {
        if (!byId.TryGetValue(idOf(item), out var old))
            return false;
        ordered[ordered.IndexOf(old)] = item;
        byId[idOf(item)] = item;
        return true;
    }

    public List<T>.Enumerator GetEnumerator() => ordered.GetEnumerator();

    IEnumerator<T> IEnumerable<T>.GetEnumerator() => GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
