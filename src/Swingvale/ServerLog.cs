using Microsoft.Extensions.Logging;
using Level = Microsoft.Extensions.Logging.LogLevel;

/// <summary>Writes the warnings and errors of the servers to the game's log.</summary>
sealed class ServerLog : ILogger
{
    public IDisposable? BeginScope<TState>(TState state) where TState : notnull => null;

    public bool IsEnabled(Level logLevel) => logLevel >= Level.Warning;

    public void Log<TState>(
        Level logLevel, EventId eventId, TState state, Exception? exception,
        Func<TState, Exception?, string> formatter)
    {
        if (!IsEnabled(logLevel))
            return;
        var text = $"{formatter(state, exception)} {exception}";
        if (logLevel == Level.Warning)
            Engine.Log.Warn(text);
        else
            Engine.Log.Error(text);
    }
}
