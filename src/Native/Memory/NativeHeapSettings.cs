using System.Runtime;
using System.Runtime.InteropServices;

namespace Native;

/// <summary>
/// Controls when the game returns memory to the system. By default, the C library does this in every frame and requests it again,
/// which can halve the speed of software rendering.
/// </summary>
static partial class NativeHeapSettings
{
    const int TrimThreshold = -1, MapThreshold = -3;

    /// <summary>
    /// Minimum size in bytes of blocks that are returned to the system as soon as they are freed. Whole texture atlases are this
    /// large, but few other blocks.
    /// </summary>
    const int Large = 8 << 20;

    /// <summary>
    /// Number of free bytes to keep while there is no input. This is enough for the first reaction when the player returns.
    /// </summary>
    const nuint KeptAtRest = 4 << 20;

    /// <summary>Size in bytes of each memory block that <see cref="Reserve"/> requests.</summary>
    const int ReservedBlock = 4 << 20;

    const int ReservedBlocks = 4;

    [LibraryImport("libc")]
    private static partial int mallopt(int what, int value);

    [LibraryImport("libc")]
    private static partial int malloc_trim(nuint kept);

    /// <summary>Returns unused memory to the system. This happens in the background and doesn't delay the game.</summary>
    public static void TrimHeap() => Task.Run(() =>
    {
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
        CallLibrary(() => malloc_trim(KeptAtRest));
    });

    /// <summary>Frees short-lived objects. Otherwise, this would happen later, in a frame with a lot of work.</summary>
    public static void Collect() => GC.Collect(1, GCCollectionMode.Forced, blocking: true);

    /// <summary>Compacts the managed heap. Otherwise, this would happen during a match and stop the game for 20 ms.</summary>
    public static void CompactHeap()
    {
        GCSettings.LargeObjectHeapCompactionMode = GCLargeObjectHeapCompactionMode.CompactOnce;
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: true, compacting: true);
    }

    /// <summary>
    /// Requests memory from the system in advance, because requests would delay the first frames of a ballpark or page. Must be
    /// called on the thread that draws, because the C library has a separate heap for each thread.
    /// </summary>
    public static unsafe void Reserve()
    {
        if (!OperatingSystem.IsLinux())
            return;
        var blocks = new nint[ReservedBlocks];
        foreach (ref var block in blocks.AsSpan())
            block = (nint)NativeMemory.Alloc(ReservedBlock);
        Task.Run(() =>
        {
            foreach (var block in blocks)
                NativeMemory.Clear((void*)block, ReservedBlock); // the system provides the memory when it is first written to
            foreach (var block in blocks)
                NativeMemory.Free((void*)block);
        });
    }

    public static void Apply() => CallLibrary(static () =>
    {
        mallopt(TrimThreshold, 1 << 30);
        mallopt(MapThreshold, Large);
    });

    static void CallLibrary(Action call)
    {
        if (!OperatingSystem.IsLinux())
            return;
        try
        {
            call();
        }
        catch (EntryPointNotFoundException)
        {
            // Only the GNU C library has these functions.
        }
    }
}
