using System.Runtime.InteropServices;

namespace Native;

/// <summary>Looks before the window library does, which ends the process when it finds no display.</summary>
sealed partial class DisplayCheck : IDisposable
{
    readonly nint display;

    [LibraryImport("libX11.so.6")]
    private static partial nint XOpenDisplay(nint name);

    [LibraryImport("libX11.so.6")]
    private static partial int XCloseDisplay(nint display);

    /// <summary>
    /// Keep it until the window stands: a virtual screen starts over when its last user leaves,
    /// and refuses whoever comes at that moment.
    /// </summary>
    public DisplayCheck()
    {
        if (!OperatingSystem.IsLinux())
            return;
        if (string.IsNullOrEmpty(Environment.GetEnvironmentVariable("DISPLAY")))
        {
            throw new NoStartException(
                "There is no display (DISPLAY is not set). Start the game from a desktop, or with xvfb-run.");
        }

        if (!NativeLibrary.TryLoad("libGL.so.1", out _))
        {
            throw new NoStartException(
                "OpenGL is missing (libGL.so.1). On Debian and Ubuntu: apt install libgl1 libgl1-mesa-dri.");
        }

        try
        {
            display = XOpenDisplay(0);
        }
        catch (DllNotFoundException)
        {
            throw new NoStartException(
                "A window library is missing (libX11.so.6). On Debian and Ubuntu: apt install libx11-6.");
        }
        if (display == 0)
        {
            throw new NoStartException(
                $"The display {Environment.GetEnvironmentVariable("DISPLAY")} does not answer. Start the game from a desktop.");
        }
    }

    public void Dispose()
    {
        if (display != 0)
            XCloseDisplay(display);
    }
}
