using System.Globalization;
using Engine;

namespace Desktop;

/// <summary>
/// Stores scheduled notifications in a small file. The game writes it, and the program that shows the notifications reads it. If
/// the file can't be written, nothing changes.
/// </summary>
public sealed class ReminderStore(string path)
{
    const char Between = '\t';

    readonly Lock gate = new();

    /// <summary>Takes the lock for showing notifications, so that only one program shows them.</summary>
    /// <returns>The lock, or null if another program holds it or the file can't be written.</returns>
    public IDisposable? TakeWatch()
    {
        IDisposable? mark = null;
        Try(() => mark = LockFile.AcquireOrNull(path + ".watched"));
        return mark;
    }

    public IReadOnlyList<Reminder> All
    {
        get
        {
            IReadOnlyList<Reminder> all = [];
            Try(() => all = Read());
            return all;
        }
    }

    public void Add(Reminder reminder) => Change(all =>
    {
        all.RemoveAll(other => other.Id == reminder.Id);
        all.Add(reminder);
    });

    public void Remove(int id) => Change(all => all.RemoveAll(other => other.Id == id));

    /// <summary>
    /// Removes and returns the notifications that are due, so that none is shown twice. Repeated ones are scheduled again.
    /// </summary>
    public IReadOnlyList<Reminder> TakeDue(DateTimeOffset now)
    {
        var due = new List<Reminder>();
        var isDone = Change(all =>
        {
            due.AddRange(all.Where(reminder => reminder.Due <= now));
            all.RemoveAll(due.Contains);
            all.AddRange(due.Where(reminder => reminder.Every > TimeSpan.Zero).Select(reminder => reminder.After(now)));
        });
        return isDone ? due : [];
    }

    bool Change(Action<List<Reminder>> change) => Try(() =>
    {
        var all = Read();
        var before = all.ToArray();
        change(all);
        if (!all.SequenceEqual(before))
            SafeFile.WriteLines(path, all.Select(Write), isPrecious: false); // the game can make many changes in a frame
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

    List<Reminder> Read() => [.. (SafeFile.ReadLines(path) ?? []).Select(Parse).OfType<Reminder>()];

    static string Write(Reminder reminder) => string.Join(
        Between, reminder.Id.ToString(CultureInfo.InvariantCulture), reminder.Due.ToString("O", CultureInfo.InvariantCulture),
        Plain(reminder.Title), Plain(reminder.Text), reminder.Every.ToString("c", CultureInfo.InvariantCulture),
        reminder.Urgency);

    static string Plain(string text) => text.Replace(Between, ' ').ReplaceLineEndings(" ");

    /// <summary>Reads a notification from a line of the file. Returns null if the line is damaged.</summary>
    static Reminder? Parse(string line) =>
        line.Split(Between) is [var id, var due, var title, var text, var every, var urgency]
        && int.TryParse(id, CultureInfo.InvariantCulture, out var number)
        && DateTimeOffset.TryParse(due, CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind, out var time)
        && TimeSpan.TryParse(every, CultureInfo.InvariantCulture, out var period)
        && Enum.TryParse<Urgency>(urgency, out var known)
            ? new(number, time, title, text) { Every = period, Urgency = known }
            : null;
}
