/*
 * Serves as the servers' logger and sorts entries as they arrive: warnings and worse become
 * faults, and lower entries with a whole-number Score become duel results. Tests read both lists
 * after playing.
 */
using Microsoft.Extensions.Logging;

/// <summary>Collects the duel results and errors that the servers log.</summary>
sealed class DuelResultLog : ILogger
{
    readonly List<(int Own, int Other)> scores = [];
    readonly List<string> faults = [];

    public IReadOnlyList<(int Own, int Other)> Scores => scores;

    public IReadOnlyList<string> Faults => faults;

    public IDisposable? BeginScope<TState>(TState state) where TState : notnull => null;

    public bool IsEnabled(LogLevel logLevel) => logLevel >= LogLevel.Information;

    public void Log<TState>(
        LogLevel logLevel, EventId eventId, TState state, Exception? exception, Func<TState, Exception?, string> formatter)
    {
        // The severity is checked first, so a warning that carries a score is still a fault. A
        // result must also have OpponentScore, or the cast throws.
        if (logLevel >= LogLevel.Warning)
            faults.Add($"{formatter(state, exception)} {exception}");
        else if (state is IReadOnlyList<KeyValuePair<string, object?>> values && Value(values, "Score") is int own)
            scores.Add((own, (int)Value(values, "OpponentScore")!));
    }

    /// <summary>
    /// A missing name gives null through the default pair, so entries without a score are passed
    /// over.
    /// </summary>
    static object? Value(IReadOnlyList<KeyValuePair<string, object?>> values, string name) =>
        values.FirstOrDefault(value => value.Key == name).Value;
}
