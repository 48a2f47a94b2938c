using Desktop;
using Microsoft.Extensions.Time.Testing;
using Tamrik;

public sealed class ScheduledNotificationTests : IDisposable
{
    readonly string files = Directory.CreateTempSubdirectory("desktop").FullName;
    readonly FakeTimeProvider clock = new(DateTimeOffset.UnixEpoch.AddYears(56));

    public void Dispose() => Directory.Delete(files, recursive: true);

    string BookPath => Path.Combine(files, "reminders.txt");

    [Fact]
    public async Task Reminders_AreShownOnceWhenDue()
    {
        var store = new ScheduledNotificationStore(BookPath);
        store.Add(new(1, clock.GetUtcNow().AddMinutes(3), "Box", "It is\nopen\tnow"));
        store.Add(new(2, clock.GetUtcNow().AddHours(1), "Later", ""));
        store.Add(new(3, clock.GetUtcNow().AddMinutes(1), "Taken back", ""));
        store.Remove(3);
        File.AppendAllText(BookPath, "damaged\n");
        var notes = new RecordedNotifications();
        using (var loop = new ScheduledNotificationLoop(store, notes, clock, static _ => true))
        {
            await WaitUntil(() => notes.Shown.Count == 1, TimeSpan.FromSeconds(1));
            Assert.Equal("It is open now", notes.Shown[0].Text);
        }

        using var next = new ScheduledNotificationLoop(
            new ScheduledNotificationStore(BookPath), notes, clock, _ => new ScheduledNotificationStore(BookPath).All.Count > 0);
        await WaitUntil(() => next.Completion.IsCompleted, TimeSpan.FromMinutes(5));
        Assert.Equal([1, 2], notes.Shown.Select(reminder => reminder.Id));
    }

    [Fact]
    public void Reminders_AreNotShownAfterCancelling()
    {
        var store = new ScheduledNotificationStore(BookPath);
        using var reminders = new DesktopNotificationScheduler(store, new RecordedNotifications(), isWanted: static _ => false);
        reminders.Schedule(new(1, TimeSpan.FromHours(1), "Box", "It is open"));
        reminders.Schedule(new(2, TimeSpan.FromHours(1), "Season", "It ends"));
        reminders.Schedule(new(3, TimeSpan.Zero, "Mail", "It has come"));
        reminders.Cancel(1);
        Assert.Equal([2, 3], store.All.Select(static reminder => reminder.Id));
        reminders.ClearShown();
        Assert.Equal([2], store.All.Select(static reminder => reminder.Id));
    }

    [Fact]
    public async Task TwoNotificationSchedulers_ShowNotificationOnlyOnce()
    {
        var (store, notes) = (new ScheduledNotificationStore(BookPath), new RecordedNotifications());
        store.Add(new(1, clock.GetUtcNow().AddMinutes(1), "Box", ""));
        using var one = new ScheduledNotificationLoop(store, notes, clock, static _ => true);
        using var other = new ScheduledNotificationLoop(new ScheduledNotificationStore(BookPath), notes, clock, static _ => true);
        await WaitUntil(
            () => one.Completion.IsCompleted != other.Completion.IsCompleted && notes.Shown.Count > 0, TimeSpan.FromSeconds(1));
        Assert.Single(notes.Shown);
    }

    [Fact]
    public void DueReminder_WaitsUntilReminderFileCanBeSaved()
    {
        var store = new ScheduledNotificationStore(BookPath);
        store.Add(new(1, clock.GetUtcNow(), "Box", ""));
        var obstacle = Directory.CreateDirectory(BookPath + ".new");
        store.Add(new(2, clock.GetUtcNow(), "Lost", ""));
        Assert.Empty(store.TakeDue(clock.GetUtcNow()));
        obstacle.Delete();
        Assert.Equal(1, Assert.Single(store.TakeDue(clock.GetUtcNow())).Id);
        Assert.Empty(store.All);
    }

    [Fact]
    public void WindowTitle_ShowsNumberOfNotifications()
    {
        var counts = new List<int>();
        using var notes = new WindowTitleNotificationCount(counts.Add);
        foreach (var id in new[] { 1, 1, 2, 3 })
            notes.Show(new(id, default, "", ""));
        notes.Remove(2);
        notes.Remove(7);
        notes.RemoveAll();
        notes.RemoveAll();
        Assert.Equal([1, 2, 3, 2, 0], counts);
    }

    [Fact]
    public void DailyReminder_IsShownOnceAfterSeveralMissedDays()
    {
        var store = new ScheduledNotificationStore(BookPath);
        var start = clock.GetUtcNow();
        store.Add(new(1, start.AddHours(1), "Every day", "")
        {
            RepeatInterval = TimeSpan.FromDays(1),
            Urgency = NotificationUrgency.Low,
        });
        Assert.Empty(store.TakeDue(start));
        Assert.Single(store.TakeDue(start.AddDays(3)));
        Assert.Equal(start.AddDays(3).AddHours(1), store.All.Single().Due);
        Assert.Equal(NotificationUrgency.Low, new ScheduledNotificationStore(BookPath).All.Single().Urgency);
    }

    [Fact]
    public async Task SecondGameProcess_ForwardsLinkToFirstAndExits()
    {
        var received = new TaskCompletionSource<string>();
        using (var first = SingleInstanceLock.AcquireOrNotify(files, ""))
        {
            Assert.NotNull(first);
            first.Listen(received.SetResult);
            Assert.True(SingleInstanceLock.IsRunning(files));
            Assert.Null(SingleInstanceLock.AcquireOrNotify(files, "swingvale://invite?invite_token=abc"));
            Assert.Equal("swingvale://invite?invite_token=abc", await received.Task.WaitAsync(TimeSpan.FromSeconds(60)));
        }
        Assert.False(SingleInstanceLock.IsRunning(files));
    }

    /// <summary>Some network drives don't support named pipes. Here, a folder with the pipe's name prevents the pipe.</summary>
    [Fact]
    public async Task SecondGameProcess_ForwardsLinkEvenWithoutNamedPipes()
    {
        string pipe;
        using (var game = SingleInstanceLock.AcquireOrNotify(files, "")!)
        {
            game.Listen(static _ => { });
            pipe = Directory.GetFiles(files, "door*").Single();
        }
        File.Delete(pipe);
        Directory.CreateDirectory(pipe);
        var received = new TaskCompletionSource<string>();
        using var first = SingleInstanceLock.AcquireOrNotify(files, "")!;
        first.Listen(received.SetResult);
        Assert.Null(SingleInstanceLock.AcquireOrNotify(files, "swingvale://"));
        Assert.Equal("swingvale://", await received.Task.WaitAsync(TimeSpan.FromSeconds(60)));
    }

    [Fact]
    public void ConcurrentIsRunningChecks_ReturnFalseIfGameIsClosed() =>
        Parallel.For(0, 2000, _ => Assert.False(SingleInstanceLock.IsRunning(files)));

    [Fact]
    public async Task SecondGameProcess_WaitsUntilFirstHasStartedOrExited()
    {
        const string Link = "swingvale://invite?invite_token=abc";
        var received = new TaskCompletionSource<string>(TaskCreationOptions.RunContinuationsAsynchronously);
        var first = SingleInstanceLock.AcquireOrNotify(files, "")!;
        var second = Task.Run(() => SingleInstanceLock.AcquireOrNotify(files, Link));
        await Task.Delay(300);
        first.Listen(received.SetResult);
        Assert.Null(await second);
        Assert.Equal(Link, await received.Task);

        first.StopListening();
        var next = Task.Run(() => SingleInstanceLock.AcquireOrNotify(files, Link));
        await Task.Delay(300);
        first.Dispose();
        using var game = await next;
        Assert.NotNull(game);
    }

    /// <summary>Advances the simulated clock in steps until a condition is met, with a short real pause after each.</summary>
    async Task WaitUntil(Func<bool> condition, TimeSpan step)
    {
        for (var tries = 0; !condition(); tries++)
        {
            Assert.True(tries < 3400, "The expected state wasn't reached in time.");
            clock.Advance(step);
            await Task.Delay(5 + (tries / 20));
        }
    }

    sealed class RecordedNotifications : IDesktopNotifier
    {
        public event Action Clicked
        {
            add { }
            remove { }
        }

        public List<ScheduledNotification> Shown { get; } = [];

        public Task Show(ScheduledNotification reminder)
        {
            Shown.Add(reminder);
            return Task.CompletedTask;
        }

        public void Remove(int id)
        {
        }

        public Task RemoveAll() => Task.CompletedTask;

        public void Dispose()
        {
        }
    }
}
