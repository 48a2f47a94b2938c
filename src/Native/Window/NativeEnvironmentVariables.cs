using System.Runtime.InteropServices;

namespace Native;

/// <summary>
/// Sets environment variables for the system's libraries. This must happen before the window is opened. Variables that the player
/// has set are kept.
/// </summary>
static partial class NativeEnvironmentVariables
{
    const int MostThreads = 16;

    [LibraryImport("libc", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int setenv(string name, string value, int replace);

    public static void Apply()
    {
        if (!OperatingSystem.IsLinux())
            return;
        // Without a graphics card, the CPU draws, by default with one thread per core. With twice as many threads, a frame is
        // drawn about 8 % faster, because some parts of the picture take longer than others.
        setenv("LP_NUM_THREADS", Math.Min(MostThreads, Environment.ProcessorCount * 2).ToString(), 0);
        // Hide PipeWire's messages. If it isn't set up, it logs an error at each search for a sound device.
        setenv("PIPEWIRE_DEBUG", "0", 0);
    }
}
