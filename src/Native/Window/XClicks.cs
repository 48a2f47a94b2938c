using System.Runtime.InteropServices;

namespace Native;

/// <summary>Listens to the raw buttons of an X display, on a connection of its own.</summary>
sealed unsafe partial class XClicks : ShortClicks
{
    const string X = "libX11.so.6", XInput = "libXi.so.6";
    const int GenericEvent = 35, AllPointers = 1, LeftButton = 1;
    const int RawPress = 15, RawRelease = 16;

    /// <summary>Where the data of a raw event names the button.</summary>
    const int ButtonOffset = 56;

    /// <summary>The start of an event, which is as large as the largest of them.</summary>
    [StructLayout(LayoutKind.Sequential, Size = 24 * 8)]
    struct Event
    {
        public int Type;
        public nuint Serial;
        public int IsSent;
        public nint Display;
        public int Extension;
        public int Kind;
        public uint Cookie;
        public byte* Data;
    }

    struct Wish
    {
        public int Device;
        public int Length;
        public byte* Kinds;
    }

    readonly nint display;

    XClicks(nint display) => this.display = display;

    [LibraryImport(X)]
    private static partial nint XOpenDisplay(nint name);

    [LibraryImport(X)]
    private static partial int XCloseDisplay(nint display);

    [LibraryImport(X)]
    private static partial nuint XDefaultRootWindow(nint display);

    [LibraryImport(X)]
    private static partial int XPending(nint display);

    [LibraryImport(X)]
    private static partial int XNextEvent(nint display, Event* next);

    [LibraryImport(X)]
    private static partial int XGetEventData(nint display, Event* cookie);

    [LibraryImport(X)]
    private static partial void XFreeEventData(nint display, Event* cookie);

    [LibraryImport(XInput)]
    private static partial int XIQueryVersion(nint display, ref int major, ref int minor);

    [LibraryImport(XInput)]
    private static partial int XISelectEvents(nint display, nuint window, Wish* wishes, int count);

    public static new XClicks? Open()
    {
        if (!NativeLibrary.TryLoad(XInput, out _) || XOpenDisplay(0) is not (not 0 and var display))
            return null;
        var (major, minor) = (2, 2); // older ones say nothing while a window holds the mouse
        if (XIQueryVersion(display, ref major, ref minor) != 0)
        {
            XCloseDisplay(display);
            return null;
        }
        var kinds = stackalloc byte[] { 0, 1 << (RawPress - 8), 1 << (RawRelease - 16) };
        var wish = new Wish { Device = AllPointers, Length = 3, Kinds = kinds };
        XISelectEvents(display, XDefaultRootWindow(display), &wish, 1);
        return new(display);
    }

    public override void Dispose() => XCloseDisplay(display);

    protected override (bool Began, bool Ended) Look()
    {
        var (began, ended) = (false, false);
        while (XPending(display) > 0)
        {
            Event next;
            XNextEvent(display, &next);
            if (next.Type != GenericEvent || XGetEventData(display, &next) == 0)
                continue;
            if (*(int*)(next.Data + ButtonOffset) == LeftButton)
            {
                began |= next.Kind == RawPress;
                ended |= next.Kind == RawRelease;
            }
            XFreeEventData(display, &next);
        }
        return (began, ended);
    }
}
