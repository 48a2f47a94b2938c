using System.Runtime.InteropServices;

/// <summary>
/// Whoever has friends in their game has started it in a terminal, and may end it there: then it closes as its window does, and a
/// guest in the middle of a match wins it. Pressing Ctrl+C meanwhile ends a game that hangs; other signals mean no more than the
/// first, since a terminal that is closed sends several at once.
/// </summary>
sealed class TerminalEnd : IDisposable
{
    readonly PosixSignalRegistration[] signals;
    bool isClosing;

    /// <param name="close">Runs on any thread.</param>
    public TerminalEnd(Action close) => signals = Array.ConvertAll(
        (PosixSignal[])[PosixSignal.SIGINT, PosixSignal.SIGHUP, PosixSignal.SIGTERM],
        signal => PosixSignalRegistration.Create(signal, context =>
        {
            if (isClosing && signal == PosixSignal.SIGINT)
                return;
            context.Cancel = isClosing = true;
            close();
            // A program whose console is closed is ended by Windows as soon as this returns, or after five seconds.
            if (OperatingSystem.IsWindows() && signal != PosixSignal.SIGINT)
                Thread.Sleep(Timeout.Infinite);
        }));

    /// <summary>A game that was ended so hears signals to its end: Windows would wait here for the answer to the first.</summary>
    public void Dispose()
    {
        if (isClosing)
            return;
        foreach (var signal in signals)
            signal.Dispose();
    }
}
