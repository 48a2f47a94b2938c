using Tamrik;

namespace Desktop;

/// <summary>Stores the game's notifications in a file, and shows them on the desktop when they are due.</summary>
public sealed class DesktopReminders(ReminderStore book, IDesktopNotifications notes, Func<TimeSpan, bool> isWanted)
    : IReminders, IDisposable
{
    readonly ReminderLoop watch = new(book, notes, TimeProvider.System, isWanted);

    /// <summary>A task that completes when no more notifications are wanted.</summary>
    public Task Ended => watch.Ended;

    public void Schedule(ReminderRequest note) => book.Add(
        new(note.Id, TimeProvider.System.GetUtcNow() + note.Delay, note.Title, note.Text)
        {
            Every = note.Every,
            Urgency = note.Importance switch
            {
                < Notification.Importance.Default => Urgency.Low,
                Notification.Importance.Max => Urgency.Critical,
                _ => Urgency.Normal,
            },
        });

    public void Cancel(int id)
    {
        book.Remove(id);
        notes.TakeBack(id);
    }

    public void ClearShown()
    {
        book.TakeDue(TimeProvider.System.GetUtcNow()); // due notifications would otherwise be shown at the next check
        notes.TakeBackAll();
    }

    public void Dispose()
    {
        watch.Dispose();
        notes.Dispose();
    }
}
