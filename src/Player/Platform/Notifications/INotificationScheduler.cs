namespace Tamrik;

/// <summary>Shows notifications on the desktop at a later time, even if the game is closed by then.</summary>
public interface INotificationScheduler
{
    void Schedule(NotificationRequest note);

    /// <summary>Cancels a scheduled notification, and removes it if it is already shown.</summary>
    void Cancel(int id);

    /// <summary>Removes all notifications that are shown.</summary>
    void ClearShown();
}

/// <param name="Id">Identifies the notification. A new one with the same ID replaces it.</param>
public readonly record struct NotificationRequest(int Id, TimeSpan Delay, string Title, string Text)
{
    /// <summary>The interval at which the notification is repeated, or zero to show it only once.</summary>
    public TimeSpan RepeatInterval { get; init; }

    public Notification.Importance Importance { get; init; } = Notification.Importance.Default;
}

/// <summary>Ignores all notifications, for example in tests.</summary>
sealed class NullNotificationScheduler : INotificationScheduler
{
    public void Schedule(NotificationRequest note)
    {
    }

    public void Cancel(int id)
    {
    }

    public void ClearShown()
    {
    }
}
