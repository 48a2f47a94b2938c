namespace Desktop;

/// <summary>How a desktop shows a notification: quietly, as usual, or until the player has seen it.</summary>
public enum NotificationUrgency : byte { Low, Normal, Critical }

/// <summary>A notification that is shown at a certain time, even if the game isn't running then.</summary>
/// <param name="Id">Identifies the notification. A new one with the same ID replaces it.</param>
public readonly record struct ScheduledNotification(int Id, DateTimeOffset Due, string Title, string Text)
{
    /// <summary>The interval at which the notification is repeated, or zero to show it only once.</summary>
    public TimeSpan RepeatInterval { get; init; }

    public NotificationUrgency Urgency { get; init; } = NotificationUrgency.Normal;

    /// <summary>Returns the next occurrence of a repeated notification. Missed occurrences are skipped.</summary>
    public ScheduledNotification GetNext(DateTimeOffset now) =>
        this with { Due = Due + RepeatInterval * (Math.Floor((now - Due) / RepeatInterval) + 1) };
}
