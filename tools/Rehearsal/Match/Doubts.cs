using Microsoft.Extensions.Logging;
using Server;

/// <summary>The servers don't believe every report: here all are honest.</summary>
sealed class Doubts : ILogger
{
    readonly List<string> heard = [];

    public IDisposable? BeginScope<TState>(TState state) where TState : notnull => null;

    public bool IsEnabled(LogLevel logLevel) => true;

    public void Log<TState>(
        LogLevel logLevel, EventId eventId, TState state, Exception? exception, Func<TState, Exception?, string> formatter)
    {
        if (logLevel < LogLevel.Warning && eventId.Id != MatchHall.Doubt.Id)
            return;
        lock (heard)
            heard.Add($"{formatter(state, exception)} {exception}");
    }

    public string[] Take()
    {
        lock (heard)
        {
            string[] taken = [.. heard];
            heard.Clear();
            return taken;
        }
    }
}
