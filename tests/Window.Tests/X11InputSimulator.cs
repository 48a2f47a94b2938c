using System.Numerics;
using System.Runtime.InteropServices;

/// <summary>Controls the mouse and keyboard of an X11 display.</summary>
sealed partial class X11InputSimulator : IDisposable
{
    public const uint LeftButton = 1, WheelUp = 4, WheelDown = 5;

    const string X = "libX11.so.6", XTest = "libXtst.so.6";

    const nuint NoWindow = 0;

    readonly nint display;

    public X11InputSimulator()
    {
        Assert.SkipUnless(
            OperatingSystem.IsLinux() && NativeLibrary.TryLoad(XTest, out _), "Only X11 allows tests to move the mouse.");
        display = XOpenDisplay(0);
    }

    [LibraryImport(X)]
    private static partial nint XOpenDisplay(nint name);

    [LibraryImport(X)]
    private static partial int XCloseDisplay(nint display);

    [LibraryImport(X)]
    private static partial int XSync(nint display, int discard);

    [LibraryImport(X)]
    private static partial byte XKeysymToKeycode(nint display, nuint letter);

    [LibraryImport(X)]
    private static partial int XSetInputFocus(nint display, nuint window, int whenGone, nuint time);

    [LibraryImport(X)]
    private static partial int XMapWindow(nint display, nuint window);

    [LibraryImport(X)]
    private static partial int XUnmapWindow(nint display, nuint window);

    [LibraryImport(X)]
    private static partial nuint XDefaultRootWindow(nint display);

    [LibraryImport(X)]
    private static partial int XGrabButton(
        nint display, uint button, uint modifiers, nuint window, int ownerEvents, uint mask, int pointerMode, int keyboardMode,
        nuint confineTo, nuint cursor);

    [LibraryImport(X)]
    private static partial int XUngrabButton(nint display, uint button, uint modifiers, nuint window);

    [LibraryImport(X)]
    private static partial int XGrabPointer(
        nint display, nuint window, int ownerEvents, uint mask, int pointerMode, int keyboardMode, nuint confineTo,
        nuint cursor, nuint time);

    [LibraryImport(X)]
    private static partial int XUngrabPointer(nint display, nuint time);

    [LibraryImport(X)]
    private static partial int XSelectInput(nint display, nuint window, nint mask);

    [LibraryImport(X)]
    private static unsafe partial int XCheckTypedEvent(nint display, int type, nint* found);

    [LibraryImport(X)]
    private static partial int XAllowEvents(nint display, int mode, nuint time);

    [LibraryImport(XTest)]
    private static partial int XTestFakeMotionEvent(nint display, int screen, int x, int y, nuint delay);

    [LibraryImport(XTest)]
    private static partial int XTestFakeRelativeMotionEvent(nint display, int x, int y, nuint delay);

    [LibraryImport(XTest)]
    private static partial int XTestFakeButtonEvent(nint display, uint button, int isDown, nuint delay);

    [LibraryImport(XTest)]
    private static partial int XTestFakeKeyEvent(nint display, uint key, int isDown, nuint delay);

    public void Dispose() => XCloseDisplay(display);

    public void PointAt(Vector2 pixel) =>
        WaitForDisplay(XTestFakeMotionEvent(display, -1, (int)MathF.Round(pixel.X), (int)MathF.Round(pixel.Y), 0));

    public void MoveBy(int x) => WaitForDisplay(XTestFakeRelativeMotionEvent(display, x, 0, 0));

    public void Press(bool isDown, uint button = LeftButton) =>
        WaitForDisplay(XTestFakeButtonEvent(display, button, isDown ? 1 : 0, 0));

    public void Click(uint button = LeftButton)
    {
        Press(true, button);
        Press(false, button);
    }

    /// <summary>Asks X11 to focus a window that doesn't exist, which causes an X11 error.</summary>
    public void RequestClosedWindow()
    {
        const int revertToNone = 0;
        const nuint closedWindow = 0x1FFFFFFF;
        WaitForDisplay(XSetInputFocus(display, closedWindow, revertToNone, 0));
    }

    /// <summary>Simulates a window manager that receives a click first and then passes it on to the game.</summary>
    public void ClickThroughWindowManager()
    {
        const uint anyModifier = 1 << 15, pressMask = 1 << 2;
        const int grabModeSync = 0, grabModeAsync = 1, replayPointer = 2;
        var root = XDefaultRootWindow(display);
        WaitForDisplay(XGrabButton(display, LeftButton, anyModifier, root, 0, pressMask, grabModeSync, grabModeAsync, 0, 0));
        Click();
        WaitForDisplay(XAllowEvents(display, replayPointer, 0));
        WaitForDisplay(XUngrabButton(display, LeftButton, anyModifier, root));
    }

    /// <summary>Reserves the mouse for another program, as an open desktop menu does.</summary>
    public void GrabMouse()
    {
        const uint pressMask = 1 << 2;
        const int grabModeAsync = 1;
        WaitForDisplay(XGrabPointer(display, XDefaultRootWindow(display), 0, pressMask, grabModeAsync, grabModeAsync, 0, 0, 0));
    }

    public void ReleaseMouse() => WaitForDisplay(XUngrabPointer(display, 0));

    /// <param name="key">The X11 key symbol. For letters, it is the character code.</param>
    public void PressKey(int key)
    {
        for (var isDown = 1; isDown >= 0; isDown--)
            WaitForDisplay(XTestFakeKeyEvent(display, XKeysymToKeycode(display, (nuint)key), isDown, 0));
    }

    /// <summary>Takes the keyboard focus from the window, as Alt+Tab does.</summary>
    public void RemoveFocus() => WaitForDisplay(XSetInputFocus(display, NoWindow, 0, 0));

    /// <summary>Hides a window, as a desktop does when the window is minimised.</summary>
    public void HideWindow(nuint window) => WaitForDisplay(XUnmapWindow(display, window));

    /// <summary>Starts to receive the requests that windows send to their window manager.</summary>
    public void ReceiveManagerRequests() => WaitForDisplay(XSelectInput(display, XDefaultRootWindow(display), 1 << 19));

    /// <summary>Returns whether a window has asked the window manager to bring it to the front.</summary>
    public unsafe bool HasActivationRequest(nuint window)
    {
        const int message = 33, windowIndex = 4, sourceIndex = 7, userAction = 2;
        WaitForDisplay(0);
        var found = stackalloc nint[24];
        while (XCheckTypedEvent(display, message, found) != 0)
        {
            if ((nuint)found[windowIndex] == window && found[sourceIndex] == userAction)
                return true;
        }
        return false;
    }

    public void ShowWindow(nuint window)
    {
        const int revertToNone = 0;
        WaitForDisplay(XMapWindow(display, window));
        WaitForDisplay(XSetInputFocus(display, window, revertToNone, 0));
    }

    void WaitForDisplay(int sent) => XSync(display, 0);
}
