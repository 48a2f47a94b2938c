using Tamrik;

namespace Desktop;

/// <summary>Stores the game's notifications in a file, and shows them on the desktop when they are due.</summary>
public sealed class DesktopNotificationScheduler(
    ScheduledNotificationStore store, IDesktopNotifier notifications, Func<TimeSpan, bool> isWanted)
    : INotificationScheduler, IDisposable
{
    readonly ScheduledNotificationLoop loop = new(store, notifications, TimeProvider.System, isWanted);

    /// <summary>A task that completes when this program stops showing notifications.</summary>
    public Task Completion => loop.Completion;

    public void Schedule(NotificationRequest request) => store.Add(
        new(request.Id, TimeProvider.System.GetUtcNow() + request.Delay, request.Title, request.Text)
        {
            RepeatInterval = request.RepeatInterval,
            Urgency = request.Importance switch
            {
                < Notification.Importance.Default => NotificationUrgency.Low,
                Notification.Importance.Max => NotificationUrgency.Critical,
                _ => NotificationUrgency.Normal,
            },
        });

    public void Cancel(int id)
    {
        store.Remove(id);
        notifications.Remove(id);
    }

    public void ClearShown()
    {
        store.TakeDue(TimeProvider.System.GetUtcNow());
        notifications.RemoveAll();
    }

    public void Dispose()
    {
        loop.Dispose();
        notifications.Dispose();
    }
}
