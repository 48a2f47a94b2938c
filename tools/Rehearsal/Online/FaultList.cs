using Microsoft.Extensions.Logging;

/// <summary>Keeps what a server complains about, so that a test can fail for it.</summary>
public sealed class FaultList : List<string>, ILogger
{
    public IDisposable? BeginScope<TState>(TState state) where TState : notnull => null;

    public bool IsEnabled(LogLevel logLevel) => logLevel >= LogLevel.Warning;

    public void Log<TState>(
        LogLevel logLevel, EventId eventId, TState state, Exception? exception, Func<TState, Exception?, string> formatter)
    {
        if (IsEnabled(logLevel))
            Add($"{formatter(state, exception)} {exception}");
    }
}
