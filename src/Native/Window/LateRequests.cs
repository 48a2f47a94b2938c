using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Native;

/// <summary>
/// X answers a request that comes too late with an error, and its library ends the program at the first one. SDL makes such
/// requests: it asks for the place of a frame that the window manager has just taken away, perhaps as the window closes, and then
/// nothing would be put in order at the end. They may fail.
/// </summary>
static unsafe partial class LateRequests
{
    /// <summary>From now on. Where SDL uses X, it has loaded its library.</summary>
    public static void MayFail()
    {
        if (OperatingSystem.IsLinux() && SDL_GetCurrentVideoDriver() == "x11")
            XSetErrorHandler(&GoOn);
    }

    [LibraryImport("libX11.so.6")]
    private static partial nint XSetErrorHandler(delegate* unmanaged[Cdecl]<nint, nint, int> handler);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int GoOn(nint display, nint error) => 0;
}
