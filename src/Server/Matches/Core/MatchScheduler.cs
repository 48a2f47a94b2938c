using Microsoft.Extensions.Logging;

namespace Server;

/// <summary>Runs delayed actions and coroutines under the match lock.</summary>
public sealed class MatchScheduler(TimeProvider systemClock, Lock gate, ILogger log) : IDisposable
{
    readonly MatchClock clock = new(systemClock);
    readonly HashSet<DelayedAction> pending = [];

    public DateTimeOffset Now => clock.Now;

    public DateTimeOffset AwokeAt => clock.AwokeAt;

    /// <summary>Runs an action after a delay. Disposing the returned object cancels the action.</summary>
    public IDisposable After(TimeSpan delay, Action action) => new DelayedAction(this, delay, action);

    /// <summary>Runs a coroutine. Each yielded time span delays the next step.</summary>
    public IDisposable StartCoroutine(IEnumerator<TimeSpan> steps) => new ScheduledCoroutine(this, steps);

    public void Dispose()
    {
        foreach (var action in pending.ToArray())
            action.Dispose();
    }

    sealed class DelayedAction : IDisposable
    {
        readonly MatchScheduler scheduler;
        readonly Action action;
        readonly DateTimeOffset due;
        readonly ITimer timer;

        public DelayedAction(MatchScheduler scheduler, TimeSpan delay, Action action)
        {
            (this.scheduler, this.action, due) = (scheduler, action, scheduler.Now + delay);
            scheduler.pending.Add(this);
            timer = scheduler.SystemClock.CreateTimer(_ => Run(), null, delay, Timeout.InfiniteTimeSpan);
        }

        public void Dispose()
        {
            scheduler.pending.Remove(this);
            timer.Dispose();
        }

        void Run()
        {
            lock (scheduler.Gate)
            {
                if (!scheduler.pending.Contains(this))
                    return;
                if (due - scheduler.Now is { Ticks: > 0 } rest)
                {
                    // On some systems, timers continue while the computer is asleep. The match clock doesn't, so wait until it
                    // has reached the time of the action.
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
                    scheduler.Log.LogError(e, "A scheduled action has failed.");
                }
            }
        }
    }

    sealed class ScheduledCoroutine : IDisposable
    {
        readonly MatchScheduler scheduler;
        readonly IEnumerator<TimeSpan> steps;
        IDisposable? pause;
        bool ended;

        public ScheduledCoroutine(MatchScheduler scheduler, IEnumerator<TimeSpan> steps)
        {
            (this.scheduler, this.steps) = (scheduler, steps);
            Continue();
        }

        public void Dispose()
        {
            ended = true;
            pause?.Dispose();
        }

        void Continue()
        {
            if (!ended && steps.MoveNext() && !ended)
                pause = scheduler.After(steps.Current, Continue);
        }
    }

    TimeProvider SystemClock => systemClock;

    Lock Gate => gate;

    ILogger Log => log;
}
