using System.Runtime.InteropServices;

/// <summary>
/// Closes the game properly when it receives a signal to end, for example after Ctrl+C in its terminal. A running match then also
/// ends properly for the other players. Pressing Ctrl+C a second time ends a game that has frozen. Other repeated signals are
/// ignored, because a terminal that is closed sends several at once.
/// </summary>
sealed class SignalHandler : IDisposable
{
    readonly PosixSignalRegistration[] signals;
    bool isClosing;

    /// <param name="close">Called on any thread to close the game.</param>
    public SignalHandler(Action close) => signals = Array.ConvertAll(
        (PosixSignal[])[PosixSignal.SIGINT, PosixSignal.SIGHUP, PosixSignal.SIGTERM],
        signal => PosixSignalRegistration.Create(signal, context =>
        {
            if (isClosing && signal == PosixSignal.SIGINT)
                return;
            context.Cancel = isClosing = true;
            close();
            // If the console was closed, Windows ends the program as soon as this handler returns. Waiting here gives the game
            // time to close, up to the five seconds that Windows allows.
            if (OperatingSystem.IsWindows() && signal != PosixSignal.SIGINT)
                Thread.Sleep(Timeout.Infinite);
        }));

    /// <summary>Stops handling signals. Does nothing if a signal is already closing the game.</summary>
    public void Dispose()
    {
        if (isClosing)
            return;
        foreach (var signal in signals)
            signal.Dispose();
    }
}
