namespace Desktop;

/// <summary>Shows the number of notifications in the title of the game's window, for desktops without notifications.</summary>
/// <param name="showCount">Shows the number in the title. Called on any thread.</param>
public sealed class WindowTitleNotificationCount(Action<int> showCount) : IDesktopNotifier
{
    readonly HashSet<int> shown = [];

    public event Action Clicked
    {
        add { }
        remove { }
    }

    public Task Show(ScheduledNotification reminder)
    {
        Change(() => shown.Add(reminder.Id));
        return Task.CompletedTask;
    }

    public void Remove(int id) => Change(() => shown.Remove(id));

    public Task RemoveAll()
    {
        Change(() =>
        {
            var hadAny = shown.Count > 0;
            shown.Clear();
            return hadAny;
        });
        return Task.CompletedTask;
    }

    public void Dispose()
    {
    }

    void Change(Func<bool> change)
    {
        lock (shown)
        {
            if (change())
                showCount(shown.Count);
        }
    }
}
