using System.Runtime.InteropServices;

namespace Native;

/// <summary>
/// Detects PulseAudio servers without an output device, because SDL would end the program when it connects to one. Servers
/// normally have at least a dummy device, but it can be disabled in their settings.
/// </summary>
static unsafe partial class PulseServer
{
    const int ToPlay = 1, Floats = 5, NothingThere = 5;

    struct Format
    {
        public int Samples;
        public uint Rate;
        public byte Channels;
    }

    /// <summary>
    /// Returns whether there is a server without an output device. Without any server, it returns false. The check takes some
    /// milliseconds, or forever if the server hangs.
    /// </summary>
    public static bool LacksOutput()
    {
        try
        {
            var format = new Format { Samples = Floats, Rate = 44100, Channels = 2 };
            int error;
            var stream = pa_simple_new(0, "Swingvale", ToPlay, 0, "Question", &format, 0, 0, &error);
            if (stream == 0)
                return error == NothingThere;
            pa_simple_free(stream);
        }
        catch (DllNotFoundException)
        {
            // SDL won't find the library either.
        }
        return false;
    }

    [LibraryImport("libpulse-simple.so.0", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint pa_simple_new(
        nint server, string program, int direction, nint device, string stream, Format* format, nint channels, nint buffer,
        int* error);

    [LibraryImport("libpulse-simple.so.0")]
    private static partial void pa_simple_free(nint stream);
}
