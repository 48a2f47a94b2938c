using System.Runtime.InteropServices;

/// <summary>
/// Whoever has friends in their game has started it in a terminal, and may end it there: then it closes as its window does, and a
/// guest in the middle of a match wins it. The second try ends a game that hangs.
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
            (context.Cancel, isClosing) = (!isClosing, true);
            close();
        }));

    public void Dispose()
    {
        foreach (var signal in signals)
            signal.Dispose();
    }
}
