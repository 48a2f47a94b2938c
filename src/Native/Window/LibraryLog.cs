using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Engine;
using Raylib_cs;

namespace Native;

/// <summary>Takes what the window library reports into our own log.</summary>
static unsafe class LibraryLog
{
    public static void Listen()
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetTraceLogCallback(&Write);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Write(int level, sbyte* text, sbyte* arguments)
    {
        var message = Logging.GetLogMessage((nint)text, (nint)arguments);
        if (message.StartsWith("GLFW: Failed to initialize", StringComparison.Ordinal))
        {
            // The library would go on without a window and crash: nothing above it can catch that.
            Console.Error.WriteLine("The display went away, or has no OpenGL 3.3. Start the game from a desktop.");
            Environment.Exit(1);
        }
        if (level >= (int)TraceLogLevel.Warning)
            Log.Warn(message);
    }
}
