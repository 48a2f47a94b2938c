using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Native;

/// <summary>
/// Ignores errors from the X server. By default, the X library ends the program when the server reports that a request came too
/// late. SDL makes such requests. For example, it asks for the position of a window frame that the window manager has just
/// removed. If this happened while the window closes, the game couldn't shut down properly.
/// </summary>
static unsafe partial class XErrorHandler
{
    /// <summary>
    /// Ignores all errors from now on. Call this after SDL has started its video system, because that loads the X library.
    /// </summary>
    public static void IgnoreErrors()
    {
        if (OperatingSystem.IsLinux() && SDL_GetCurrentVideoDriver() == "x11")
            XSetErrorHandler(&GoOn);
    }

    [LibraryImport("libX11.so.6")]
    private static partial nint XSetErrorHandler(delegate* unmanaged[Cdecl]<nint, nint, int> handler);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int GoOn(nint display, nint error) => 0;
}
