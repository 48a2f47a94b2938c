using Tamrik;

namespace Desktop;

/// <summary>Keeps the game's reminders in a book, and shows them in their time.</summary>
public sealed class DesktopReminders(ReminderBook book, INotes notes, Func<TimeSpan, bool> isWanted) : IReminders, IDisposable
{
    readonly ReminderWatch watch = new(book, notes, TimeProvider.System, isWanted);

    /// <summary>Ends when nobody wants them any longer.</summary>
    public Task Ended => watch.Ended;

    public void Schedule(Note note) => book.Add(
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
        book.TakeDue(TimeProvider.System.GetUtcNow()); // they would be shown with the next look into the book
        notes.TakeBackAll();
    }

    public void Dispose()
    {
        watch.Dispose();
        notes.Dispose();
    }
}
