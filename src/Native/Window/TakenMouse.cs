using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Native;

/// <summary>
/// A desktop's menu, or whoever moves a window, has the mouse for itself. SDL would wait five seconds for it, with the whole game,
/// and never hold it again.
/// </summary>
static unsafe partial class TakenMouse
{
    public static bool Is(SDL_Window* window)
    {
        if (!OperatingSystem.IsLinux() || SDL_GetCurrentVideoDriver() != "x11")
            return false;
        const int success = 0, free = 1;
        var about = SDL_GetWindowProperties(window);
        var display = SDL_GetPointerProperty(about, SDL_PROP_WINDOW_X11_DISPLAY_POINTER, 0);
        var number = (nuint)SDL_GetNumberProperty(about, SDL_PROP_WINDOW_X11_WINDOW_NUMBER, 0);
        if (XGrabPointer(display, number, 0, 0, free, free, 0, 0, 0) != success)
            return true;
        XUngrabPointer(display, 0);
        return false;
    }

    [LibraryImport("libX11.so.6")]
    private static partial int XGrabPointer(
        nint display, nuint window, int ownerEvents, uint mask, int pointerMode, int keyboardMode, nuint confineTo,
        nuint cursor, nuint time);

    [LibraryImport("libX11.so.6")]
    private static partial int XUngrabPointer(nint display, nuint time);
}
