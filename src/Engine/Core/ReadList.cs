using System.Collections;

namespace Engine;

/// <summary>A list of somebody else's, to be read. Unlike a loop over its interface, one over this allocates nothing.</summary>
public readonly struct ReadList<T>(List<T> list) : IReadOnlyList<T>
{
    public int Count => list.Count;

    public T this[int index] => list[index];

    public List<T>.Enumerator GetEnumerator() => list.GetEnumerator();

    IEnumerator<T> IEnumerable<T>.GetEnumerator() => list.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => list.GetEnumerator();
}
