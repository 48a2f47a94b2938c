namespace Server;

/// <summary>
/// The date as the servers see it: it only goes forwards. When somebody sets the computer's back, time goes on from where it
/// was, until the computer's date has caught up: so waits end after their own length, and no day comes twice.
/// </summary>
sealed class SteadyClock : TimeProvider
{
    /// <summary>
    /// Between two runs only the computer's date tells how much time has passed. This is how far it is trusted.
    /// </summary>
    static readonly TimeSpan longestGap = TimeSpan.FromDays(1);

    /// <summary>
    /// A computer that has slept says a later date, and is believed. After a day or more the next such leap has to wait so long,
    /// after hours less: nobody collects a year's gifts by setting the date again and again.
    /// </summary>
    static readonly TimeSpan breath = TimeSpan.FromMinutes(1);

    /// <summary>No game lives to see it. A computer that says so is wrong, and its players would wait for ever.</summary>
    static readonly DateTimeOffset never = new(2200, 1, 1, 0, 0, 0, TimeSpan.Zero);

    readonly Lock gate = new();
    readonly TimeProvider computer;
    DateTimeOffset now;
    long stamp;
    TimeSpan untilLeap;

    /// <param name="last">How it was in the last run.</param>
    public SteadyClock(TimeProvider computer, ClockState? last)
    {
        this.computer = computer;
        stamp = computer.GetTimestamp();
        now = Told(DateTimeOffset.UnixEpoch);
        if (last is null || last.Own > never)
            return;
        var gap = now - last.Computer;
        var own = last.Own + (gap < TimeSpan.Zero ? TimeSpan.Zero : gap < longestGap ? gap : longestGap);
        now = own > now ? own : now;
    }

    public ClockState State => new(GetUtcNow(), computer.GetUtcNow());

    public override long TimestampFrequency => computer.TimestampFrequency;

    public override DateTimeOffset GetUtcNow()
    {
        lock (gate)
        {
            var before = stamp;
            stamp = computer.GetTimestamp();
            var passed = computer.GetElapsedTime(before, stamp);
            now += passed;
            untilLeap -= passed;
            var leap = Told(now) - now;
            if (leap <= TimeSpan.Zero || untilLeap > TimeSpan.Zero)
                return now;
            untilLeap = breath * Math.Min(1, leap.TotalDays);
            return now += leap;
        }
    }

    DateTimeOffset Told(DateTimeOffset otherwise) => computer.GetUtcNow() is var told && told < never ? told : otherwise;

    public override long GetTimestamp() => computer.GetTimestamp();

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period) =>
        computer.CreateTimer(callback, state, dueTime, period);
}

/// <param name="Own">The servers' date.</param>
/// <param name="Computer">The computer's at the same moment.</param>
sealed record ClockState(DateTimeOffset Own, DateTimeOffset Computer);

/// <summary>For matches: no change of the computer's date moves it at all.</summary>
sealed class RunningClock(TimeProvider computer) : TimeProvider
{
    readonly DateTimeOffset start = computer.GetUtcNow();
    readonly long stamp = computer.GetTimestamp();

    public override long TimestampFrequency => computer.TimestampFrequency;

    public override DateTimeOffset GetUtcNow() => start + computer.GetElapsedTime(stamp);

    public override long GetTimestamp() => computer.GetTimestamp();

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period) =>
        computer.CreateTimer(callback, state, dueTime, period);
}
