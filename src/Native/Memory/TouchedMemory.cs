using System.Runtime.InteropServices;

namespace Native;

/// <summary>
/// Reserves memory in advance for software rendering, which keeps pictures and meshes in normal memory. When new memory is first
/// written to, the system takes up to 4 ms per megabyte to provide it. This class makes the C library reserve more than it needs,
/// and writes to the unused part on another thread. This makes the longest frames about 5 ms shorter.
/// </summary>
/// <remarks>
/// The unused memory must not be returned to the system while it is written to. <see cref="MemoryHabits"/> prevents the C library
/// from returning less than a gigabyte on its own, and locks <see cref="End"/> when it returns memory itself.
/// </remarks>
public sealed partial class TouchedMemory
{
    /// <summary>Amount of memory to reserve, in bytes. The game never needs more than this between two checks.</summary>
    const nuint Ahead = 16 << 20;

    const int FramesBetweenLooks = 5;

    /// <summary>Locked while the end of the heap is written to or returned to the system.</summary>
    internal static readonly Lock End = new();

    /// <summary>
    /// Number of bytes to write to at once. This is small, because no other thread can get memory in the meantime.
    /// </summary>
    const nint Piece = 256 << 10;

    /// <summary>MADV_POPULATE_WRITE: provides memory for writing and keeps its contents.</summary>
    const int Populate = 23;

    [StructLayout(LayoutKind.Sequential)]
    struct HeapState
    {
        public nuint Arena, FreeChunks, SmallChunks, Mapped, MappedBytes, Most, FreeSmall, Used, Free, FreeAtEnd;
    }

    /// <summary>Number of bytes of normal memory in use. Without a graphics card, this includes pictures and meshes.</summary>
    public static long InUse => OperatingSystem.IsLinux() ? UsedBytes(mallinfo2()) : 0;

    static long UsedBytes(HeapState heap) => (long)(heap.Used + heap.MappedBytes);

    Task? touching;
    nint touchedTo;
    int frame;
    bool isOff = !OperatingSystem.IsLinux();

    [LibraryImport("libc")]
    private static partial HeapState mallinfo2();

    [LibraryImport("libc")]
    private static partial nint sbrk(nint change);

    [LibraryImport("libc")]
    private static partial int madvise(nint start, nint length, int advice);

    /// <summary>Must be called on the thread that draws, because its heap is the one that grows.</summary>
    public void NextFrame()
    {
        if (isOff || frame++ % FramesBetweenLooks != 0 || touching is { IsCompleted: false })
            return;
        try
        {
            touchedTo = nint.Min(touchedTo, sbrk(0)); // some memory may have been returned
            if (mallinfo2().FreeAtEnd < Ahead)
                Reserve();
            var end = sbrk(0);
            if (touchedTo == 0)
                touchedTo = end - (nint)mallinfo2().FreeAtEnd;
            if (end > touchedTo)
                Touch(touchedTo & -Environment.SystemPageSize, end);
            touchedTo = end;
        }
        catch (EntryPointNotFoundException)
        {
            isOff = true; // other C libraries manage their memory differently
        }
    }

    /// <summary>
    /// Makes the C library request memory from the system and keep it. It is requested in several blocks, because a single large
    /// one would be returned at once.
    /// </summary>
    static unsafe void Reserve()
    {
        const int count = 5;
        var pieces = stackalloc void*[count];
        for (var i = 0; i < count; i++)
            pieces[i] = NativeMemory.Alloc(Ahead / (count - 1));
        for (var i = 0; i < count; i++)
            NativeMemory.Free(pieces[i]);
    }

    void Touch(nint from, nint to) => touching = Task.Run(() =>
    {
        for (var at = from; at < to; at += Piece)
        {
            lock (End)
            {
                if (sbrk(0) < to)
                    return;
                var length = Math.Min(Piece, to - at);
                madvise(at, length, Populate);
                Write(at, length);
            }
        }
    });

    /// <summary>
    /// Writes to each page without changing its contents. On a virtual machine, the system only provides a page when it is
    /// written to.
    /// </summary>
    static unsafe void Write(nint from, nint length)
    {
        for (var page = from; page < from + length; page += Environment.SystemPageSize)
            Interlocked.Or(ref *(int*)page, 0);
    }
}
