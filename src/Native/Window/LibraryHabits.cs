using System.Runtime.InteropServices;

namespace Native;

/// <summary>
/// What the system's libraries read in the program's surroundings: so it has to be said before the window opens. A wish of the
/// player's own counts more.
/// </summary>
static partial class LibraryHabits
{
    const int MostThreads = 16;

    [LibraryImport("libc", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int setenv(string name, string value, int replace);

    public static void Set()
    {
        if (!OperatingSystem.IsLinux())
            return;
        // Without a graphics card the processor draws, with a thread a core. Twice as many draw a frame about 8 % faster, since
        // parts of the picture take different times.
        setenv("LP_NUM_THREADS", Math.Min(MostThreads, Environment.ProcessorCount * 2).ToString(), 0);
        // Where PipeWire isn't set up, it would say so at each look for something to play on.
        setenv("PIPEWIRE_DEBUG", "0", 0);
    }
}
