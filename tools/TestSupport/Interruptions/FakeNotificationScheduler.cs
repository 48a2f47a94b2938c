using Tamrik;

/// <summary>Records reminders instead of showing them.</summary>
public sealed class FakeNotificationScheduler : INotificationScheduler
{
    public Dictionary<int, TimeSpan> All { get; } = [];

    /// <summary>Whether the game has removed its reminders from the screen and hasn't scheduled another one since.</summary>
    public bool IsClear { get; private set; }

    public void Schedule(NotificationRequest reminder)
    {
        if (reminder.Title.Length == 0 || reminder.Text.Length == 0)
            throw new InvalidOperationException($"The reminder {reminder.Id} has no text.");
        All[reminder.Id] = reminder.Delay;
        IsClear = false;
    }

    public void Cancel(int id) => All.Remove(id);

    public void ClearShown()
    {
        foreach (var (id, _) in All.Where(static reminder => reminder.Value == TimeSpan.Zero))
            All.Remove(id); // a reminder without a delay was shown immediately, so it is on the screen
        IsClear = true;
    }
}
