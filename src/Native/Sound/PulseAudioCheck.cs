using System.Runtime.InteropServices;

namespace Native;

/// <summary>
/// Detects PulseAudio servers without an output device, because connecting to such a server would end the program.
/// </summary>
static unsafe partial class PulseAudioCheck
{
    const int PlaybackDirection = 1, Float32 = 5, NoDevice = 5;

    struct Format
    {
        public int Samples;
        public uint Rate;
        public byte Channels;
    }

    /// <summary>
    /// Returns whether the server has an output device, or null if this is unknown, usually because there is no server. This
    /// takes some milliseconds, up to five seconds if the server can't be reached, or forever if it hangs.
    /// </summary>
    public static bool? HasOutput()
    {
        try
        {
            var format = new Format { Samples = Float32, Rate = 44100, Channels = 2 };
            int error;
            var stream = pa_simple_new(0, "Swingvale", PlaybackDirection, 0, "Question", &format, 0, 0, &error);
            if (stream == 0)
                return error == NoDevice ? false : null;
            pa_simple_free(stream);
            return true;
        }
        catch (DllNotFoundException)
        {
            return null; // without this library, SDL can't use PulseAudio either, so no server needs to be checked
        }
    }

    [LibraryImport("libpulse-simple.so.0", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint pa_simple_new(
        nint server, string program, int direction, nint device, string stream, Format* format, nint channels, nint buffer,
        int* error);

    [LibraryImport("libpulse-simple.so.0")]
    private static partial void pa_simple_free(nint stream);
}
