using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Engine;
using Raylib_cs;

namespace Native;

/// <summary>Takes what the window library reports into our own log.</summary>
static unsafe class LibraryLog
{
    /// <summary>No display, no OpenGL, or one that is too old.</summary>
    static readonly string[] fatal = ["GLFW: Failed to initialize", "GLFW: Error: 65542", "GLFW: Error: 65543"];

    public static void Listen()
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetTraceLogCallback(&Write);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Write(int level, sbyte* text, sbyte* arguments)
    {
        var message = Logging.GetLogMessage((nint)text, (nint)arguments);
        if (Array.Exists(fatal, start => message.StartsWith(start, StringComparison.Ordinal)))
        {
            // The library would go on without a window and crash: nothing above it can catch that.
            LastWords.Say(
                "The display went away, or has no OpenGL 3.3. A newer driver for the graphics card may bring that.");
            Environment.Exit(1);
        }
        if (level >= (int)TraceLogLevel.Warning)
            Log.Warn(message);
    }
}
