using System.Globalization;
using Engine;

namespace Desktop;

/// <summary>Stores scheduled notifications in a file. If the file can't be written, nothing changes.</summary>
public sealed class ScheduledNotificationStore(string path)
{
    const char Separator = '\t';

    readonly Lock gate = new();

    /// <summary>Takes the lock for showing notifications, so that only one program shows them.</summary>
    /// <returns>Returns the lock, or null if another program holds it or the lock file can't be written.</returns>
    public IDisposable? AcquireLock()
    {
        IDisposable? fileLock = null;
        Try(() => fileLock = LockFile.AcquireOrNull(path + ".watched"));
        return fileLock;
    }

    public IReadOnlyList<ScheduledNotification> All
    {
        get
        {
            IReadOnlyList<ScheduledNotification> all = [];
            Try(() => all = Read());
            return all;
        }
    }

    public void Add(ScheduledNotification reminder) => Change(all =>
    {
        all.RemoveAll(other => other.Id == reminder.Id);
        all.Add(reminder);
    });

    public void Remove(int id) => Change(all => all.RemoveAll(other => other.Id == id));

    /// <summary>Removes and returns the notifications that are due. Repeated ones are scheduled again.</summary>
    public IReadOnlyList<ScheduledNotification> TakeDue(DateTimeOffset now)
    {
        var due = new List<ScheduledNotification>();
        var isSaved = Change(all =>
        {
            due.AddRange(all.Where(reminder => reminder.Due <= now));
            all.RemoveAll(due.Contains);
            all.AddRange(
                due.Where(reminder => reminder.RepeatInterval > TimeSpan.Zero).Select(reminder => reminder.GetNext(now)));
        });
        return isSaved ? due : [];
    }

    bool Change(Action<List<ScheduledNotification>> change) => Try(() =>
    {
        var all = Read();
        var before = all.ToArray();
        change(all);
        if (!all.SequenceEqual(before))
            AtomicFile.WriteLines(path, all.Select(Write), isPrecious: false); // doesn't delay the game by waiting for the disk
    });

    bool Try(Action work)
    {
        try
        {
            lock (gate)
                work();
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Info($"The reminders can't be saved: {error.Message}");
            return false;
        }
    }

    List<ScheduledNotification> Read() => [.. (AtomicFile.ReadLines(path) ?? []).Select(Parse).OfType<ScheduledNotification>()];

    static string Write(ScheduledNotification reminder) => string.Join(
        Separator, reminder.Id.ToString(CultureInfo.InvariantCulture), reminder.Due.ToString("O", CultureInfo.InvariantCulture),
        SingleLine(reminder.Title), SingleLine(reminder.Text),
        reminder.RepeatInterval.ToString("c", CultureInfo.InvariantCulture),
        reminder.Urgency);

    static string SingleLine(string text) => text.Replace(Separator, ' ').ReplaceLineEndings(" ");

    static ScheduledNotification? Parse(string line) =>
        line.Split(Separator) is [var id, var due, var title, var text, var every, var urgency]
        && int.TryParse(id, CultureInfo.InvariantCulture, out var number)
        && DateTimeOffset.TryParse(due, CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind, out var time)
        && TimeSpan.TryParse(every, CultureInfo.InvariantCulture, out var period)
        && Enum.TryParse<NotificationUrgency>(urgency, out var known)
            ? new(number, time, title, text) { RepeatInterval = period, Urgency = known }
            : null;
}
