using Microsoft.Extensions.Logging;
using Server;

/// <summary>Collects the servers' warnings and errors, so that tests can fail because of them.</summary>
public sealed class ServerErrorList : List<string>, ILogger
{
    /// <summary>Whether to include impossibly high scores, which the servers reduce without a warning.</summary>
    public bool IncludesRejectedResults { get; init; }

    public IDisposable? BeginScope<TState>(TState state) where TState : notnull => null;

    public bool IsEnabled(LogLevel logLevel) => IncludesRejectedResults || logLevel >= LogLevel.Warning;

    public void Log<TState>(
        LogLevel logLevel, EventId eventId, TState state, Exception? exception, Func<TState, Exception?, string> formatter)
    {
        if (logLevel < LogLevel.Warning && !(IncludesRejectedResults && eventId.Id == MatchServices.SuspiciousScore.Id))
            return;
        lock (this)
            Add($"{formatter(state, exception)} {exception}");
    }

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
