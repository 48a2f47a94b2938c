namespace Native;

/// <summary>
/// Notices clicks that begin and end between two frames, as taps on a touchpad do. The window library only reports the
/// button's state at each frame, so the system is asked itself.
/// </summary>
abstract class ShortClicks : IDisposable
{
    bool hasBegun;

    /// <summary>For a system that can't be asked there are none.</summary>
    public static ShortClicks? Open() => OperatingSystem.IsLinux() ? XClicks.Open()
        : OperatingSystem.IsWindows() ? new WindowsClicks()
        : null;

    /// <summary>Asks once a frame whether there was a click that the window library has missed.</summary>
    /// <param name="isSeen">The library has seen the button go down.</param>
    /// <param name="isInside">The window has the mouse.</param>
    public bool Missed(bool isSeen, bool isInside)
    {
        var (began, ended) = Look();
        hasBegun = (hasBegun || began) && !isSeen && isInside;
        if (!hasBegun || !ended)
            return false;
        hasBegun = false;
        return true;
    }

    public virtual void Dispose() { }

    /// <summary>What the left button has done since the last look.</summary>
    protected abstract (bool Began, bool Ended) Look();
}
