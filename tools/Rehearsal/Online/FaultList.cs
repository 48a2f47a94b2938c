using Microsoft.Extensions.Logging;
using Server;

/// <summary>
/// Keeps what servers complain about, so that whoever plays there can fail for it. They write from many threads.
/// </summary>
public sealed class FaultList : List<string>, ILogger
{
    /// <summary>Keeps also which reports the servers don't believe: where all are honest, that is a fault.</summary>
    public bool TakesDoubts { get; init; }

    public IDisposable? BeginScope<TState>(TState state) where TState : notnull => null;

    public bool IsEnabled(LogLevel logLevel) => TakesDoubts || logLevel >= LogLevel.Warning;

    public void Log<TState>(
        LogLevel logLevel, EventId eventId, TState state, Exception? exception, Func<TState, Exception?, string> formatter)
    {
        if (logLevel < LogLevel.Warning && !(TakesDoubts && eventId.Id == MatchHall.Doubt.Id))
            return;
        lock (this)
            Add($"{formatter(state, exception)} {exception}");
    }

    /// <summary>Gives all that there is, and begins anew.</summary>
    public string[] Take()
    {
        lock (this)
        {
            string[] taken = [.. this];
            Clear();
            return taken;
        }
    }
}
