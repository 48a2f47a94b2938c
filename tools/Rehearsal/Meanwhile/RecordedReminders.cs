using Tamrik;

/// <summary>Records reminders instead of showing them.</summary>
public sealed class RecordedReminders : IReminders
{
    public Dictionary<int, TimeSpan> All { get; } = [];

    /// <summary>Whether all reminders that were shown have been removed.</summary>
    public bool IsClear { get; private set; }

    public void Schedule(ReminderRequest note)
    {
        if (note.Title.Length == 0 || note.Text.Length == 0)
            throw new InvalidOperationException($"The reminder {note.Id} has no text.");
        All[note.Id] = note.Delay;
        IsClear = false;
    }

    public void Cancel(int id) => All.Remove(id);

    public void ClearShown()
    {
        foreach (var (id, _) in All.Where(static note => note.Value == TimeSpan.Zero))
            All.Remove(id); // it was shown immediately
        IsClear = true;
    }
}
