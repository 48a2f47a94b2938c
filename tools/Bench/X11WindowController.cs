using System.Runtime.InteropServices;

/// <summary>Minimises the game's window or takes its focus away, on a virtual screen without a window manager.</summary>
sealed unsafe partial class X11WindowController : IDisposable
{
    const int Nowhere = 0, ReplaceProperty = 0, IconicState = 3;

    readonly nint display = XOpenDisplay(null);
    readonly nuint window;

    public X11WindowController()
    {
        var root = XDefaultRootWindow(display);
        _ = XQueryTree(display, root, out _, out _, out var children, out var count);
        var largest = 0u;
        for (var i = 0; i < count; i++)
        {
            _ = XGetGeometry(display, children[i], out _, out _, out _, out var width, out _, out _, out _);
            if (width > largest)
                (largest, window) = (width, children[i]);
        }
        _ = XFree(children);
    }

    public void LookElsewhere()
    {
        _ = XSetInputFocus(display, window, Nowhere, 0);
        _ = XSync(display, 0);
        _ = XSetInputFocus(display, Nowhere, Nowhere, 0);
        _ = XSync(display, 0);
    }

    public void Minimise()
    {
        var kind = XInternAtom(display, "WM_STATE", 0);
        var state = stackalloc nint[] { IconicState, 0 };
        _ = XChangeProperty(display, window, kind, kind, 32, ReplaceProperty, state, 2);
        _ = XSync(display, 0);
    }

    public void Dispose() => _ = XCloseDisplay(display);

    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint XOpenDisplay(string? name);

    [LibraryImport("libX11.so.6")]
    private static partial int XCloseDisplay(nint display);

    [LibraryImport("libX11.so.6")]
    private static partial nuint XDefaultRootWindow(nint display);

    [LibraryImport("libX11.so.6")]
    private static partial int XQueryTree(
        nint display, nuint window, out nuint root, out nuint parent, out nuint* children, out uint count);

    [LibraryImport("libX11.so.6")]
    private static partial int XGetGeometry(
        nint display, nuint window, out nuint root, out int x, out int y, out uint width, out uint height, out uint border,
        out uint depth);

    [LibraryImport("libX11.so.6")]
    private static partial int XFree(void* data);

    [LibraryImport("libX11.so.6")]
    private static partial int XSetInputFocus(nint display, nuint window, int revertTo, nuint time);

    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nuint XInternAtom(nint display, string name, int onlyIfExists);

    [LibraryImport("libX11.so.6")]
    private static partial int XChangeProperty(
        nint display, nuint window, nuint property, nuint type, int format, int mode, void* data, int count);

    [LibraryImport("libX11.so.6")]
    private static partial int XSync(nint display, int discard);
}
