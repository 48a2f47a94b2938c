using System.Runtime.InteropServices;

namespace Native;

/// <summary>
/// Without a graphics card the processor draws, with a thread a core. Twice as many draw a frame about 8 % faster, since
/// parts of the picture take different times. Has to be said before the window opens; a wish of the player's own counts more.
/// </summary>
static partial class SoftwareDrawing
{
    const int MostThreads = 16;

    [LibraryImport("libc", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int setenv(string name, string value, int replace);

    public static void UseMoreThreads()
    {
        if (OperatingSystem.IsLinux())
            setenv("LP_NUM_THREADS", Math.Min(MostThreads, Environment.ProcessorCount * 2).ToString(), 0);
    }
}
