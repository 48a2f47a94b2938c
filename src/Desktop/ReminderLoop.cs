namespace Desktop;

/// <summary>
/// Shows scheduled notifications when they are due. A separate thread is used, because the game may be minimised or closed.
/// </summary>
public sealed class ReminderLoop : IDisposable
{
    /// <summary>
    /// Maximum time between two checks. The computer's clock may have changed, or another program may have written the file.
    /// </summary>
    static readonly TimeSpan longestSleep = TimeSpan.FromSeconds(15);

    /// <summary>
    /// Maximum time to wait until another program stops showing the notifications. If it doesn't, this one shows none.
    /// </summary>
    static readonly TimeSpan patience = longestSleep * 2, step = TimeSpan.FromSeconds(1);

    readonly ReminderStore book;
    readonly IDesktopNotifications notes;
    readonly TimeProvider clock;
    readonly CancellationTokenSource end = new();
    DateTimeOffset lastNote = DateTimeOffset.MinValue;
    readonly Task watching;

    /// <param name="isWanted">
    /// Called before each check, with the time since the last notification. Once it returns
    /// false, no more notifications are shown.
    /// </param>
    public ReminderLoop(ReminderStore book, IDesktopNotifications notes, TimeProvider clock, Func<TimeSpan, bool> isWanted)
    {
        (this.book, this.notes, this.clock) = (book, notes, clock);
        watching = Task.Run(() => Watch(isWanted));
    }

    /// <summary>A task that completes when no more notifications are wanted.</summary>
    public Task Ended => watching;

    public void Dispose()
    {
        end.Cancel();
        watching.Wait();
        end.Dispose();
    }

    async Task Watch(Func<TimeSpan, bool> isWanted)
    {
        try
        {
            using var mark = await TakeOver().ConfigureAwait(false);
            if (mark is not null)
                await ShowAll(isWanted).ConfigureAwait(false);
        }
        catch (OperationCanceledException)
        {
            // the game is closing
        }
    }

    async Task<IDisposable?> TakeOver()
    {
        for (var waited = TimeSpan.Zero; waited < patience; waited += step)
        {
            if (book.TakeWatch() is { } mark)
                return mark;
            await Task.Delay(step, clock, end.Token).ConfigureAwait(false);
        }
        return null;
    }

    async Task ShowAll(Func<TimeSpan, bool> isWanted)
    {
        while (isWanted(clock.GetUtcNow() - lastNote))
        {
            var now = clock.GetUtcNow();
            foreach (var reminder in book.TakeDue(now))
            {
                await notes.Show(reminder).ConfigureAwait(false);
                lastNote = now;
            }

            var sleep = book.All.Select(reminder => reminder.Due - now).Where(static left => left > TimeSpan.Zero)
                .Append(longestSleep).Min();
            await Task.Delay(sleep, clock, end.Token).ConfigureAwait(false);
        }
    }
}
