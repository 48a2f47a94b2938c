using Microsoft.Win32;

/// <summary>
/// Closes the game properly when the player logs off or shuts down Windows. The event handler keeps Windows from ending the
/// program before the game has closed. Otherwise, a guest in the middle of a match wouldn't win it.
/// </summary>
sealed class LogoffHandler : IDisposable
{
    /// <summary>Maximum time to delay the end of the program. Windows doesn't wait longer either.</summary>
    static readonly TimeSpan patience = TimeSpan.FromSeconds(5);

    readonly ManualResetEventSlim isClosed = new();

    /// <summary>
    /// Must be called before the game's window is created. Otherwise, the events would arrive on the caller's thread, which
    /// has to close the game in the meantime.
    /// </summary>
    public LogoffHandler()
    {
        if (OperatingSystem.IsWindows())
            SystemEvents.SessionEnded += Hold;
    }

    /// <summary>Called on any thread to close the game.</summary>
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
