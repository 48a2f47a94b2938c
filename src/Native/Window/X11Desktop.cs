using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Native;

/// <summary>Functions for windows on X11 that SDL doesn't provide. On other systems, they do nothing.</summary>
static unsafe partial class X11Desktop
{
    const string X = "libX11.so.6";

    /// <summary>
    /// A message to the window manager. It is at least as large as any X event, because the X library may read that much.
    /// </summary>
    [StructLayout(LayoutKind.Sequential)]
    struct Message
    {
        public int Type;
        public nuint Serial;
        public int IsSent;
        public nint Display;
        public nuint Window, Kind;
        public int Format;
        public nint Source, Time;
        public fixed long Rest[16];
    }

    static bool IsX11 => OperatingSystem.IsLinux() && SDL_GetCurrentVideoDriver() == "x11";

    /// <summary>
    /// Returns whether another program has grabbed the mouse, for example to move a window. If SDL tried to lock the mouse during
    /// this time, the game would stop for five seconds.
    /// </summary>
    public static bool IsMouseGrabbed(SDL_Window* window)
    {
        if (!IsX11)
            return false;
        const int success = 0, free = 1;
        var (display, number) = Find(window);
        if (XGrabPointer(display, number, 0, 0, free, free, 0, 0, 0) != success)
            return true;
        XUngrabPointer(display, 0);
        return false;
    }

    /// <summary>
    /// Brings the window to the front, even if it is on another workspace. SDL can't do this, because it regards such a window as
    /// hidden.
    /// </summary>
    public static void ActivateWindow(SDL_Window* window)
    {
        if (!IsX11)
            return;
        const int message = 33, byPlayer = 2;
        const nint toManager = (1 << 19) | (1 << 20);
        var (display, number) = Find(window);
        var kind = XInternAtom(display, "_NET_ACTIVE_WINDOW", 0);
        var call = new Message { Type = message, Window = number, Kind = kind, Format = 32, Source = byPlayer };
        XSendEvent(display, XDefaultRootWindow(display), 0, toManager, &call);
        XFlush(display);
    }

    static (nint Display, nuint Number) Find(SDL_Window* window)
    {
        var properties = SDL_GetWindowProperties(window);
        return (SDL_GetPointerProperty(properties, SDL_PROP_WINDOW_X11_DISPLAY_POINTER, 0),
            (nuint)SDL_GetNumberProperty(properties, SDL_PROP_WINDOW_X11_WINDOW_NUMBER, 0));
    }

    [LibraryImport(X)]
    private static partial int XGrabPointer(
        nint display, nuint window, int ownerEvents, uint mask, int pointerMode, int keyboardMode, nuint confineTo,
        nuint cursor, nuint time);

    [LibraryImport(X)]
    private static partial int XUngrabPointer(nint display, nuint time);

    [LibraryImport(X, StringMarshalling = StringMarshalling.Utf8)]
    private static partial nuint XInternAtom(nint display, string name, int onlyIfExists);

    [LibraryImport(X)]
    private static partial nuint XDefaultRootWindow(nint display);

    [LibraryImport(X)]
    private static partial int XSendEvent(nint display, nuint window, int propagate, nint mask, Message* message);

    [LibraryImport(X)]
    private static partial int XFlush(nint display);
}
