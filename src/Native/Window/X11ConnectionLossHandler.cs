using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Native;

/// <summary>
/// Closes the game properly when the connection to the X server is lost, for example because the user logs out. By default, the X
/// library ends the program at once.
/// </summary>
static unsafe partial class X11ConnectionLossHandler
{
    /// <summary>
    /// Whether the connection has been lost. If so, the window must not be closed, because this could crash the program.
    /// </summary>
    public static bool IsLost { get; private set; }

    public static void InstallHandler(SDL_Window* window)
    {
        if (!OperatingSystem.IsLinux() || SDL_GetCurrentVideoDriver() != "x11")
            return;
        var display = SDL_GetPointerProperty(SDL_GetWindowProperties(window), SDL_PROP_WINDOW_X11_DISPLAY_POINTER, 0);
        try
        {
            XSetIOErrorExitHandler(display, &Continue, 0);
            XSetIOErrorHandler(&Close);
        }
        catch (EntryPointNotFoundException)
        {
            // X libraries before version 1.7 don't have XSetIOErrorExitHandler, and always end the program.
        }
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int Close(nint display)
    {
        IsLost = true;
        var quit = new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_QUIT };
        SDL_PushEvent(&quit);
        return 0;
    }

    /// <summary>Replaces the function that ends the program. The X library then continues without a connection.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Continue(nint display, nint data)
    {
    }

    [LibraryImport("libX11.so.6")]
    private static partial nint XSetIOErrorHandler(delegate* unmanaged[Cdecl]<nint, int> handler);

    [LibraryImport("libX11.so.6")]
    private static partial void XSetIOErrorExitHandler(
        nint display, delegate* unmanaged[Cdecl]<nint, nint, void> handler, nint data);
}
