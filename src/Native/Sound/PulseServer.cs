using System.Runtime.InteropServices;

namespace Native;

/// <summary>
/// PulseAudio servers have at least a dummy to play on, unless somebody has taken that out of their settings. Then SDL would end
/// the program: so they are asked beforehand.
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

    /// <summary>Takes some milliseconds, five seconds with a server out of reach, or for ever with one that hangs.</summary>
    /// <returns>None when no server answers.</returns>
    public static bool? HasOutput()
    {
        try
        {
            var format = new Format { Samples = Floats, Rate = 44100, Channels = 2 };
            int error;
            var stream = pa_simple_new(0, "Swingvale", ToPlay, 0, "Question", &format, 0, 0, &error);
            if (stream == 0)
                return error == NothingThere ? false : null;
            pa_simple_free(stream);
            return true;
        }
        catch (DllNotFoundException)
        {
            return null; // SDL finds none either
        }
    }

    [LibraryImport("libpulse-simple.so.0", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint pa_simple_new(
        nint server, string program, int direction, nint device, string stream, Format* format, nint channels, nint buffer,
        int* error);

    [LibraryImport("libpulse-simple.so.0")]
    private static partial void pa_simple_free(nint stream);
}
