using System.Runtime;
using System.Runtime.InteropServices;

namespace Native;

/// <summary>
/// Keeps the C library from giving memory back to the system and asking for it again in every frame,
/// which can halve the speed of drawing without a graphics card.
/// </summary>
static partial class MemoryHabits
{
    const int TrimThreshold = -1, MapThreshold = -3;

    /// <summary>Whole atlases: few, and those that were only unpacked go back to the system at once.</summary>
    const int Large = 8 << 20;

    /// <summary>Kept while a page rests: enough for the first answer to a hand that comes back.</summary>
    const nuint KeptAtRest = 4 << 20;

    [LibraryImport("libc")]
    private static partial int mallopt(int what, int value);

    [LibraryImport("libc")]
    private static partial int malloc_trim(nuint kept);

    /// <summary>Hands back what lies free, aside, and without holding the game for it.</summary>
    public static void GiveBack() => Task.Run(() =>
    {
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
        lock (TouchedMemory.End)
            TellLibrary(() => malloc_trim(KeptAtRest));
    });

    /// <summary>Frees what was needed for a short time only. It would happen anyway, but in a frame with much to do.</summary>
    public static void Collect() => GC.Collect(1, GCCollectionMode.Forced, blocking: true);

    /// <summary>
    /// Moves together what the game has made so far. Otherwise that happens in the midst of play, which it holds for 20 ms.
    /// </summary>
    public static void Tidy()
    {
        GCSettings.LargeObjectHeapCompactionMode = GCLargeObjectHeapCompactionMode.CompactOnce;
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: true, compacting: true);
    }

    public static void Set() => TellLibrary(static () =>
    {
        mallopt(TrimThreshold, 1 << 30);
        mallopt(MapThreshold, Large);
    });

    static void TellLibrary(Action tell)
    {
        if (!OperatingSystem.IsLinux())
            return;
        try
        {
            tell();
        }
        catch (EntryPointNotFoundException)
        {
            // other C libraries look after their memory in other ways
        }
    }
}
