using Microsoft.Extensions.Logging;

namespace Server;

/// <summary>Runs delayed actions and coroutines under the match lock.</summary>
public sealed class MatchScheduler(TimeProvider computer, Lock gate, ILogger log) : IDisposable
{
    readonly MatchClock clock = new(computer);
    readonly HashSet<DelayedAction> pending = [];

    public DateTimeOffset Now => clock.Now;

    /// <summary>When the computer last woke from sleep.</summary>
    public DateTimeOffset AwokeAt => clock.AwokeAt;

    /// <returns>Dispose it to cancel the action.</returns>
    public IDisposable After(TimeSpan delay, Action action) => new DelayedAction(this, delay, action);

    /// <summary>Runs a coroutine. Each yielded time span delays the next step.</summary>
    public IDisposable StartCoroutine(IEnumerator<TimeSpan> story) => new ScheduledCoroutine(this, story);

    public void Dispose()
    {
        foreach (var appointment in pending.ToArray())
            appointment.Dispose();
    }

    sealed class DelayedAction : IDisposable
    {
        readonly MatchScheduler schedule;
        readonly Action action;
        readonly DateTimeOffset due;
        readonly ITimer timer;

        public DelayedAction(MatchScheduler schedule, TimeSpan delay, Action action)
        {
            (this.schedule, this.action, due) = (schedule, action, schedule.Now + delay);
            schedule.pending.Add(this);
            timer = schedule.Computer.CreateTimer(_ => Run(), null, delay, Timeout.InfiniteTimeSpan);
        }

        public void Dispose()
        {
            schedule.pending.Remove(this);
            timer.Dispose();
        }

        void Run()
        {
            lock (schedule.Gate)
            {
                if (!schedule.pending.Contains(this))
                    return; // cancelled while waiting for the lock
                if (due - schedule.Now is { Ticks: > 0 } rest)
                {
                    // After sleep, some systems fire timers too early. The match clock has paused, so
                    // wait for the rest of the delay.
                    timer.Change(rest, Timeout.InfiniteTimeSpan);
                    return;
                }
                Dispose();
                try
                {
                    action();
                }
                catch (Exception e)
                {
                    schedule.Log.LogError(e, "A scheduled action has failed.");
                }
            }
        }
    }

    sealed class ScheduledCoroutine : IDisposable
    {
        readonly MatchScheduler schedule;
        readonly IEnumerator<TimeSpan> story;
        IDisposable? pause;
        bool ended;

        public ScheduledCoroutine(MatchScheduler schedule, IEnumerator<TimeSpan> story)
        {
            (this.schedule, this.story) = (schedule, story);
            GoOn();
        }

        public void Dispose()
        {
            ended = true;
            pause?.Dispose();
        }

        void GoOn()
        {
            if (!ended && story.MoveNext() && !ended)
                pause = schedule.After(story.Current, GoOn);
        }
    }

    TimeProvider Computer => computer;

    Lock Gate => gate;

    ILogger Log => log;
}
