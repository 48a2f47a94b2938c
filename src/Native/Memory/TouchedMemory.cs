using System.Runtime.InteropServices;

namespace Native;

/// <summary>
/// Without a graphics card pictures and meshes lie in plain memory, and the system takes a long time to hand that out at its
/// first touch: up to 4 ms a megabyte. So the C library always holds more than is needed, and another thread touches it. That
/// takes some 5 ms from each of an evening's longest frames.
/// </summary>
/// <remarks>
/// It writes to what lies free in the library, which therefore must not go under its hand: <see cref="MemoryHabits"/> keeps the
/// library from handing back less than a gigabyte by itself, and takes <see cref="End"/> when it hands some back on purpose.
/// </remarks>
public sealed partial class TouchedMemory
{
    /// <summary>More than is asked for between two looks.</summary>
    const nuint Ahead = 16 << 20;

    const int FramesBetweenLooks = 5;

    /// <summary>Held while the heap's end is touched, or given back: it mustn't go under a hand.</summary>
    internal static readonly Lock End = new();

    /// <summary>In pieces: the system lets nobody else have memory while it hands out one.</summary>
    const nint Piece = 256 << 10;

    /// <summary>Linux's word for "make it writable now, and leave what is there".</summary>
    const int Populate = 23;

    [StructLayout(LayoutKind.Sequential)]
    struct HeapState
    {
        public nuint Arena, FreeChunks, SmallChunks, Mapped, MappedBytes, Most, FreeSmall, Used, Free, FreeAtEnd;
    }

    /// <summary>Bytes of plain memory in use, pictures and meshes among them where no graphics card has them.</summary>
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

    /// <summary>On the thread that draws: its memory is the one that grows.</summary>
    public void NextFrame()
    {
        if (isOff || frame++ % FramesBetweenLooks != 0 || touching is { IsCompleted: false })
            return;
        try
        {
            touchedTo = nint.Min(touchedTo, sbrk(0)); // some may have been given back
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
            isOff = true; // other C libraries look after their memory in other ways
        }
    }

    /// <summary>Asks the system for more, and keeps it. In pieces, since what is large would go back at once.</summary>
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
    /// Writes what is there already. On a virtual machine the system only has a page to hand out once somebody writes to it.
    /// </summary>
    static unsafe void Write(nint from, nint length)
    {
        for (var page = from; page < from + length; page += Environment.SystemPageSize)
            Interlocked.Or(ref *(int*)page, 0);
    }
}
