using Microsoft.Win32;

/// <summary>
/// Whoever logs off or turns the computer off ends the game, too, and Windows does so as soon as its windows have heard of it.
/// One that nobody sees answers last: until then the game closes as by its own, and a guest in the middle of a match wins it.
/// </summary>
sealed class SessionEnd : IDisposable
{
    /// <summary>Windows waits no longer either.</summary>
    static readonly TimeSpan patience = TimeSpan.FromSeconds(5);

    readonly ManualResetEventSlim isClosed = new();

    /// <summary>Before there is a window: then it listens on a thread of its own, while the caller's closes the game.</summary>
    public SessionEnd()
    {
        if (OperatingSystem.IsWindows())
            SystemEvents.SessionEnded += Hold;
    }

    /// <summary>Runs on any thread.</summary>
    public Action? Close { get; set; }

    public void Dispose()
    {
        isClosed.Set();
        if (OperatingSystem.IsWindows())
            SystemEvents.SessionEnded -= Hold;
    }

    void Hold(object sender, SessionEndedEventArgs end)
    {
        Close?.Invoke();
        isClosed.Wait(patience);
    }
}
