namespace G.Util;

/// <summary>A pool of byte arrays in ten sizes from 16 to 8192 bytes. Returned arrays aren't cleared.</summary>
public sealed class MemoryPool
{
    const int SmallestBits = 4;
    const int Classes = 10;

    readonly SizeClass[] classes = [.. Enumerable.Range(0, Classes).Select(i => new SizeClass(16 << i))];

    /// <summary>The pool for the whole process, shared by the connections of all players and servers.</summary>
    public static MemoryPool Instance { get; } = new();

    public byte[] CheckOut16() => classes[0].Take();
    public byte[] CheckOut32() => classes[1].Take();
    public byte[] CheckOut64() => classes[2].Take();
    public byte[] CheckOut128() => classes[3].Take();
    public byte[] CheckOut256() => classes[4].Take();
    public byte[] CheckOut512() => classes[5].Take();
    public byte[] CheckOut1024() => classes[6].Take();
    public byte[] CheckOut2048() => classes[7].Take();
    public byte[] CheckOut4096() => classes[8].Take();
    public byte[] CheckOut8192() => classes[9].Take();

    /// <summary>Returns an array of the smallest size that fits the given number of bytes, or null above 8192 bytes.</summary>
    public byte[]? CheckOut(int size) => classes.FirstOrDefault(c => size <= c.Size)?.Take();

    /// <summary>Puts an array back into the pool. Arrays that don't have one of the pool's sizes are ignored.</summary>
    public void CheckIn(byte[] array)
    {
        var index = int.Log2(Math.Max(array.Length, 1)) - SmallestBits;
        if (index is >= 0 and < Classes && classes[index].Size == array.Length)
            classes[index].Return(array);
    }

    sealed class SizeClass(int size)
    {
        readonly Queue<byte[]> free = new();
        readonly HashSet<byte[]> returned = [];

        public int Size => size;

        public byte[] Take()
        {
            lock (free)
            {
                if (!free.TryDequeue(out var array))
                    return new byte[size];
                returned.Remove(array);
                return array;
            }
        }

        public void Return(byte[] array)
        {
            lock (free)
            {
                if (!returned.Add(array))
                    throw new InvalidOperationException("This array was already returned to the pool.");
                free.Enqueue(array);
            }
        }
    }
}
