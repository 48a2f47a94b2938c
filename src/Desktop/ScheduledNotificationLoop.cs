namespace Desktop;

/// <summary>Shows scheduled notifications when they are due, on a background thread.</summary>
public sealed class ScheduledNotificationLoop : IDisposable
{
    /// <summary>
    /// Maximum time between two checks for due notifications. Regular checks are needed, because the computer's clock or the file
    /// with the notifications may change at any time.
    /// </summary>
    static readonly TimeSpan maxSleep = TimeSpan.FromSeconds(15);

    /// <summary>Maximum time to wait until another program releases the lock for showing notifications.</summary>
    static readonly TimeSpan lockTimeout = maxSleep * 2;

    /// <summary>Time between two attempts to take the lock for showing notifications.</summary>
    static readonly TimeSpan retryInterval = TimeSpan.FromSeconds(1);

    readonly ScheduledNotificationStore store;
    readonly IDesktopNotifier notifications;
    readonly TimeProvider clock;
    readonly CancellationTokenSource cancellation = new();
    DateTimeOffset lastShown = DateTimeOffset.MinValue;
    readonly Task loop;

    /// <param name="isWanted">
    /// Returns whether to continue showing notifications. The argument is the time since the last notification was shown.
    /// </param>
    public ScheduledNotificationLoop(
        ScheduledNotificationStore store, IDesktopNotifier notifications, TimeProvider clock, Func<TimeSpan, bool> isWanted)
    {
        (this.store, this.notifications, this.clock) = (store, notifications, clock);
        loop = Task.Run(() => Run(isWanted));
    }

    public Task Completion => loop;

    public void Dispose()
    {
        cancellation.Cancel();
        loop.Wait();
        cancellation.Dispose();
    }

    async Task Run(Func<TimeSpan, bool> isWanted)
    {
        try
        {
            using var fileLock = await AcquireLock().ConfigureAwait(false);
            if (fileLock is not null)
                await ShowAll(isWanted).ConfigureAwait(false);
        }
        catch (OperationCanceledException)
        {
            // The wait was cancelled because the game is closing.
        }
    }

    async Task<IDisposable?> AcquireLock()
    {
        for (var waited = TimeSpan.Zero; waited < lockTimeout; waited += retryInterval)
        {
            if (store.AcquireLock() is { } fileLock)
                return fileLock;
            await Task.Delay(retryInterval, clock, cancellation.Token).ConfigureAwait(false);
        }
        return null;
    }

    async Task ShowAll(Func<TimeSpan, bool> isWanted)
    {
        while (isWanted(clock.GetUtcNow() - lastShown))
        {
            var now = clock.GetUtcNow();
            foreach (var reminder in store.TakeDue(now))
            {
                await notifications.Show(reminder).ConfigureAwait(false);
                lastShown = now;
            }

            var sleep = store.All.Select(reminder => reminder.Due - now).Where(static left => left > TimeSpan.Zero)
                .Append(maxSleep).Min();
            await Task.Delay(sleep, clock, cancellation.Token).ConfigureAwait(false);
        }
    }
}
