using System.Collections;
using System.Diagnostics.CodeAnalysis;

/// <summary>A sorted list whose items can also be looked up by ID, for example the cards of a player.</summary>
public sealed class SortedItemList<T>(Func<T, int> idOf) : IReadOnlyList<T> where T : class, IComparable<T>
{
    readonly Dictionary<int, T> byId = [];
    List<T> ordered = [];

    public int Count => ordered.Count;

    public T this[int index] => ordered[index];

    public T? Find(int id) => byId.GetValueOrDefault(id);

    public bool TryFind(int id, [NotNullWhen(true)] out T? item) => byId.TryGetValue(id, out item);

    /// <summary>Replaces all items. Items that compare as equal keep their order.</summary>
    public void Refill(IEnumerable<T> items)
    {
        ordered = [.. items.Order(Comparer<T>.Default)];
        byId.Clear();
        foreach (var item in ordered)
            byId.Add(idOf(item), item);
    }

    /// <summary>
    /// Replaces the item that has the same ID, without sorting the list again. Returns false if there is no such item.
    /// </summary>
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
