using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Native;

/// <summary>
/// Whoever logs off may take the screen away before the game hears of it, and the library of X ends a program that misses its
/// screen in the middle of whatever it does. This one closes instead, as by its window.
/// </summary>
static unsafe partial class LostScreen
{
    /// <summary>The window is gone: SDL could only ask for it, and that would end the program after all.</summary>
    public static bool IsLost { get; private set; }

    public static void ClosesGame(SDL_Window* window)
    {
        if (!OperatingSystem.IsLinux() || SDL_GetCurrentVideoDriver() != "x11")
            return;
        var display = SDL_GetPointerProperty(SDL_GetWindowProperties(window), SDL_PROP_WINDOW_X11_DISPLAY_POINTER, 0);
        try
        {
            XSetIOErrorExitHandler(display, &GoOn, 0);
            XSetIOErrorHandler(&Close);
        }
        catch (EntryPointNotFoundException)
        {
            // Systems of before 2021 have a library that lets nobody go on.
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

    /// <summary>From now on the library answers without a screen.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void GoOn(nint display, nint data)
    {
    }

    [LibraryImport("libX11.so.6")]
    private static partial nint XSetIOErrorHandler(delegate* unmanaged[Cdecl]<nint, int> handler);

    [LibraryImport("libX11.so.6")]
    private static partial void XSetIOErrorExitHandler(
        nint display, delegate* unmanaged[Cdecl]<nint, nint, void> handler, nint data);
}
