using Microsoft.Extensions.Logging;
using Server;

/// <summary>A result that the servers have recorded for a player.</summary>
/// <param name="Outcome">The rank, the result of a duel, or the last round of a cup with its result.</param>
public sealed record RecordedMatch(string Match, long PlayerId, string Outcome);

/// <summary>Collects match results, warnings and errors from the servers' log.</summary>
public sealed class ServerLogCollector : ILogger
{
    readonly Lock gate = new();
    readonly List<RecordedMatch> matches = [];
    readonly List<string> faults = [];

    public IReadOnlyList<RecordedMatch> Matches
    {
        get
        {
            lock (gate)
                return [.. matches];
        }
    }

    public IReadOnlyList<string> Faults
    {
        get
        {
            lock (gate)
                return [.. faults];
        }
    }

    public IDisposable? BeginScope<TState>(TState state) where TState : notnull => null;

    public bool IsEnabled(LogLevel logLevel) => true;

    public void Log<TState>(
        LogLevel logLevel, EventId eventId, TState state, Exception? exception, Func<TState, Exception?, string> formatter)
    {
        lock (gate)
        {
            if (logLevel >= LogLevel.Warning || eventId.Id == MatchServices.SuspiciousScore.Id)
                faults.Add($"{formatter(state, exception)} {exception}");
            else if (state is IReadOnlyList<KeyValuePair<string, object?>> values)
                Note(formatter(state, exception), values.ToDictionary(static value => value.Key, static value => value.Value));
        }
    }

    void Note(string text, Dictionary<string, object?> values)
    {
        if (values.GetValueOrDefault("PlayerId") is not long player || values.ContainsKey("Step"))
            return; // this log entry doesn't report the end of a match or of a whole cup
        var outcome = values.GetValueOrDefault("End") ?? values.GetValueOrDefault("Outcome") ?? values.GetValueOrDefault("Rank");
        matches.Add(new($"{text[..text.IndexOf(' ')]} {values.GetValueOrDefault("Id")}", player, $"{outcome}"));
    }
}
