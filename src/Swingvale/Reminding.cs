using System.Diagnostics;
using Desktop;
using Tamrik;

/// <summary>
/// Reminders for as long as the game runs, and after it: then the same program waits for them without a window, until there are
/// none left or the game is back.
/// </summary>
sealed class Reminding : IReminders, IDisposable
{
    /// <summary>A note may be clicked on for so long.</summary>
    static readonly TimeSpan timeToClick = TimeSpan.FromMinutes(10);

    readonly ReminderBook book;
    readonly INotes notes;
    readonly ReminderWatch watch;

    Reminding(string files, string icon, Func<ReminderBook, TimeSpan, bool> isWanted)
    {
        book = BookIn(files);
        notes = OperatingSystem.IsLinux() ? new LinuxNotes(Tmds.DBus.Protocol.DBusAddress.Session, icon) : new NoNotes();
        watch = new(book, notes, TimeProvider.System, sinceNote => isWanted(book, sinceNote));
    }

    static string Program => Environment.ProcessPath!;

    static ReminderBook BookIn(string files) => new(Path.Combine(files, "reminders.txt"));

    /// <param name="called">Runs when the player clicks on a note. Not on the game's thread.</param>
    public static Reminding InGame(string files, string icon, Action called)
    {
        var reminding = new Reminding(files, icon, static (_, _) => true);
        reminding.notes.Clicked += called;
        return reminding;
    }

    /// <summary>Returns when there is nothing left to wait for.</summary>
    public static void AfterGame(string files, string icon)
    {
        using var reminding = new Reminding(
            files, icon, (book, sinceNote) => !OneGame.IsRunning(files) && (book.All.Count > 0 || sinceNote < timeToClick));
        reminding.notes.Clicked += static () => Process.Start(Program)?.Dispose();
        reminding.watch.Ended.Wait();
    }

    /// <summary>The game has ended: somebody else has to wait for what is still to come.</summary>
    public static void HandOver(string files)
    {
        if (BookIn(files).All.Count > 0)
            Process.Start(new ProcessStartInfo(Program, [StartOptions.Reminding]))?.Dispose();
    }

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

    public void ClearShown() => notes.TakeBackAll();

    public void Dispose()
    {
        watch.Dispose();
        notes.Dispose();
    }
}
