using Microsoft.Win32;

/// <summary>
/// Closes the game properly when the player logs off or shuts down Windows. Without this class, Windows would end the program
/// before the game has closed.
/// </summary>
sealed class WindowsShutdownHandler : IDisposable
{
    /// <summary>Maximum time for the game to close. Windows doesn't wait longer before it ends the program.</summary>
    static readonly TimeSpan maxDelay = TimeSpan.FromSeconds(5);

    readonly ManualResetEventSlim isClosed = new();

    /// <summary>
    /// Subscribes to the end of the Windows session. Call this before the game's window is created. Otherwise, the event arrives
    /// on the game's main thread and blocks it, so that the game can't close.
    /// </summary>
    public WindowsShutdownHandler()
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
