namespace Desktop;

/// <summary>
/// How urgent a notification is. Linux desktops usually show critical notifications until the player closes them. Other systems
/// ignore the urgency.
/// </summary>
public enum NotificationUrgency : byte { Low, Normal, Critical }

/// <summary>A notification to show at a certain time, even if the game has been closed by then.</summary>
/// <param name="Id">Identifies the notification. A new one with the same ID replaces it.</param>
public readonly record struct ScheduledNotification(int Id, DateTimeOffset Due, string Title, string Text)
{
    /// <summary>The interval at which the notification is repeated, or zero to show it only once.</summary>
    public TimeSpan RepeatInterval { get; init; }

    public NotificationUrgency Urgency { get; init; } = NotificationUrgency.Normal;

    /// <summary>Returns a repeated notification with the time of its next repetition. Missed repetitions are skipped.</summary>
    public ScheduledNotification GetNext(DateTimeOffset now) =>
        this with { Due = Due + RepeatInterval * (Math.Floor((now - Due) / RepeatInterval) + 1) };
}
