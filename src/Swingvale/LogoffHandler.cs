using Microsoft.Win32;

/// <summary>
/// Closes the game properly when the player logs off or shuts down Windows. Without this class, Windows would end the program
/// before the game has closed.
/// </summary>
sealed class LogoffHandler : IDisposable
{
    /// <summary>Maximum time to delay the end of the program. Windows doesn't wait longer either.</summary>
    static readonly TimeSpan maxDelay = TimeSpan.FromSeconds(5);

    readonly ManualResetEventSlim isClosed = new();

    /// <summary>Call this before the window is created. Otherwise, events arrive on the thread that closes the game.</summary>
    public LogoffHandler()
    {
        if (OperatingSystem.IsWindows())
            SystemEvents.SessionEnded += OnSessionEnded;
    }

    /// <summary>Called on any thread to close the game.</summary>
    public Action? Close { get; set; }

    public void Dispose()
    {
        isClosed.Set();
        if (OperatingSystem.IsWindows())
            SystemEvents.SessionEnded -= OnSessionEnded;
    }

    void OnSessionEnded(object sender, SessionEndedEventArgs args)
    {
        Close?.Invoke();
        isClosed.Wait(maxDelay);
    }
}
