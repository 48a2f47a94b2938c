using Microsoft.Extensions.Logging;
using Server;

/// <summary>What the servers have booked for one player of a match.</summary>
/// <param name="Match">Kind and number.</param>
/// <param name="Outcome">Place, how a duel went, or a cup's last round with its end.</param>
public sealed record BookedMatch(string Match, long PlayerId, string Outcome);

/// <summary>Listens to the servers: which matches they book, and what they complain about.</summary>
public sealed class ServerNotes : ILogger
{
    readonly Lock gate = new();
    readonly List<BookedMatch> matches = [];
    readonly List<string> faults = [];

    public IReadOnlyList<BookedMatch> Matches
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
            if (logLevel >= LogLevel.Warning || eventId.Id == MatchHall.Doubt.Id)
                faults.Add($"{formatter(state, exception)} {exception}");
            else if (state is IReadOnlyList<KeyValuePair<string, object?>> values)
                Note(formatter(state, exception), values.ToDictionary(static value => value.Key, static value => value.Value));
        }
    }

    void Note(string text, Dictionary<string, object?> values)
    {
        if (values.GetValueOrDefault("PlayerId") is not long player || values.ContainsKey("Step"))
            return; // not a match's end, or only that of a cup's round
        var outcome = values.GetValueOrDefault("End") ?? values.GetValueOrDefault("Outcome") ?? values.GetValueOrDefault("Rank");
        matches.Add(new($"{text[..text.IndexOf(' ')]} {values.GetValueOrDefault("Id")}", player, $"{outcome}"));
    }
}
