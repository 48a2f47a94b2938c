using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Native;

/// <summary>
/// Ignores errors that the X server reports. By default, the X library ends the program at such an error. Errors occur when SDL's
/// requests come too late, for example for a window frame that the window manager has just removed.
/// </summary>
static unsafe partial class X11ErrorHandler
{
    /// <summary>
    /// Ignores all errors from now on. Call this after SDL has started its video system, which loads the X library.
    /// </summary>
    public static void IgnoreErrors()
    {
        if (OperatingSystem.IsLinux() && SDL_GetCurrentVideoDriver() == "x11")
            XSetErrorHandler(&Ignore);
    }

    [LibraryImport("libX11.so.6")]
    private static partial nint XSetErrorHandler(delegate* unmanaged[Cdecl]<nint, nint, int> handler);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int Ignore(nint display, nint error) => 0;
}
