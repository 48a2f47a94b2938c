namespace Server;

/// <summary>
/// The date as the servers see it: it only goes forwards. When somebody sets the computer's back, time goes on from where it
/// was, until the computer's date has caught up: so waits end after their own length, and no day comes twice.
/// </summary>
sealed class SteadyClock : TimeProvider
{
    /// <summary>
    /// Between two runs, and while the computer sleeps, only its date tells how much time has passed. This is how far it is
    /// trusted.
    /// </summary>
    static readonly TimeSpan longestGap = TimeSpan.FromDays(1);

    /// <summary>Nobody sets a date right more exactly than this: a smaller jump tells of no sleep.</summary>
    static readonly TimeSpan shortestSleep = TimeSpan.FromMinutes(5);

    /// <summary>
    /// A computer that has slept says a later date, and is believed. After a day or more the next such leap has to wait so long,
    /// after hours less: nobody collects a year's gifts by setting the date again and again.
    /// </summary>
    static readonly TimeSpan breath = TimeSpan.FromMinutes(1);

    /// <summary>No game lives to see it. A computer that says so is wrong, and its players would wait for ever.</summary>
    static readonly DateTimeOffset never = new(2200, 1, 1, 0, 0, 0, TimeSpan.Zero);

    readonly Lock gate = new();
    readonly TimeProvider computer;
    DateTimeOffset now, told;
    long stamp;
    TimeSpan untilLeap;

    /// <param name="last">How it was in the last run.</param>
    public SteadyClock(TimeProvider computer, ClockState? last)
    {
        this.computer = computer;
        stamp = computer.GetTimestamp();
        told = computer.GetUtcNow();
        now = told < never ? told : DateTimeOffset.UnixEpoch;
        if (last is null || last.Own > never)
            return;
        var leap = LeapOf(now - last.Own, now - last.Computer);
        now = leap > TimeSpan.Zero ? last.Own + leap : last.Own;
    }

    public ClockState State => new(GetUtcNow(), computer.GetUtcNow());

    public override long TimestampFrequency => computer.TimestampFrequency;

    public override DateTimeOffset GetUtcNow()
    {
        lock (gate)
        {
            var (before, toldBefore) = (stamp, told);
            (stamp, told) = (computer.GetTimestamp(), computer.GetUtcNow());
            var passed = computer.GetElapsedTime(before, stamp);
            now += passed;
            untilLeap -= passed;
            var leap = told < never ? LeapOf(told - now, told - toldBefore - passed) : TimeSpan.Zero;
            if (leap <= TimeSpan.Zero || untilLeap > TimeSpan.Zero)
                return now;
            untilLeap = breath * Math.Min(1, leap.TotalDays);
            return now += leap;
        }
    }

    /// <summary>
    /// How far time goes on at once. Where the computer's date was set back, it is still behind, or has caught up in its sleep:
    /// that counts whole all the same. A date that is set right again only comes back to where time is already; by weeks, to
    /// where it says.
    /// </summary>
    /// <param name="ahead">How far the computer's date is ahead of this one.</param>
    /// <param name="slept">How far it has moved while nobody looked.</param>
    static TimeSpan LeapOf(TimeSpan ahead, TimeSpan slept)
    {
        var isSetRight = ahead > -shortestSleep && (ahead < shortestSleep || slept > longestGap);
        if (slept < shortestSleep || isSetRight)
            return ahead;
        var night = slept < longestGap ? slept : longestGap;
        return night > ahead ? night : ahead;
    }

    public override long GetTimestamp() => computer.GetTimestamp();

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period) =>
        computer.CreateTimer(callback, state, dueTime, period);
}

/// <param name="Own">The servers' date.</param>
/// <param name="Computer">The computer's at the same moment.</param>
sealed record ClockState(DateTimeOffset Own, DateTimeOffset Computer);
