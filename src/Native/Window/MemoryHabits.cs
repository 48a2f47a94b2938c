using System.Runtime.InteropServices;

namespace Native;

/// <summary>
/// Keeps the C library from giving memory back to the system and asking for it again in every frame,
/// which can halve the speed of drawing without a graphics card.
/// </summary>
static partial class MemoryHabits
{
    const int TrimThreshold = -1, TopPad = -2, MapThreshold = -3;

    [LibraryImport("libc")]
    private static partial int mallopt(int what, int value);

    public static void Set()
    {
        if (!OperatingSystem.IsLinux())
            return;
        try
        {
            mallopt(TrimThreshold, 1 << 30);
            mallopt(TopPad, 64 << 20);
            mallopt(MapThreshold, 1 << 30);
        }
        catch (EntryPointNotFoundException)
        {
            // other C libraries have no such habit
        }
    }
}
