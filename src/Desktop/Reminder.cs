namespace Desktop;

/// <summary>How a desktop shows a note: quietly, as usual, or until somebody has seen it.</summary>
public enum Urgency : byte { Low, Normal, Critical }

/// <summary>A word to the player at a later time, whether the game runs then or not.</summary>
/// <param name="Id">A later one with the same number takes its place.</param>
public readonly record struct Reminder(int Id, DateTimeOffset Due, string Title, string Text)
{
    /// <summary>Comes again each time this has passed; zero for only once.</summary>
    public TimeSpan Every { get; init; }

    public Urgency Urgency { get; init; } = Urgency.Normal;

    /// <summary>The next time, for one that comes again. What was missed in the meantime isn't made up for.</summary>
    public Reminder After(DateTimeOffset now) => this with { Due = Due + Every * (Math.Floor((now - Due) / Every) + 1) };
}
