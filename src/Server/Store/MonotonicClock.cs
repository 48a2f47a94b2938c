namespace Server;

/// <summary>
/// The servers' clock, which never goes backwards. If the computer's date is set back, this clock continues at normal speed, and
/// follows the date again once it has caught up. So countdowns keep their length, and no day is repeated.
/// </summary>
sealed class MonotonicClock : TimeProvider
{
    /// <summary>
    /// If the computer's date is behind this clock, the time for which the computer was asleep or the servers were closed is
    /// still added to this clock. This is the maximum, because the wrong date makes the length of the pause uncertain.
    /// </summary>
    static readonly TimeSpan maxAddedPause = TimeSpan.FromDays(1);

    /// <summary>The computer was probably asleep if its date jumps by at least this time. Corrections are smaller.</summary>
    static readonly TimeSpan shortestSleep = TimeSpan.FromMinutes(5);

    /// <summary>
    /// This clock jumps forward when the computer's date is ahead of it. After a jump of a day or more, this is the minimum time
    /// until the next jump. After a shorter jump, the time is shorter in proportion. This limits how fast players can collect
    /// daily rewards by changing the computer's date.
    /// </summary>
    static readonly TimeSpan minJumpInterval = TimeSpan.FromMinutes(1);

    /// <summary>
    /// Dates from here on are treated as an error of the computer's clock. If they were accepted, players would wait
    /// forever once the date is corrected.
    /// </summary>
    static readonly DateTimeOffset maxDate = new(2200, 1, 1, 0, 0, 0, TimeSpan.Zero);

    readonly Lock gate = new();
    readonly TimeProvider systemClock;
    DateTimeOffset now, date;
    long timestamp;
    TimeSpan untilNextJump;

    /// <param name="last">The saved state from the last run, or null.</param>
    public MonotonicClock(TimeProvider systemClock, ServerClockSnapshot? last)
    {
        this.systemClock = systemClock;
        timestamp = systemClock.GetTimestamp();
        date = systemClock.GetUtcNow();
        now = date < maxDate ? date : DateTimeOffset.UnixEpoch;
        if (last is null || last.Own > maxDate)
            return;
        var leap = GetJump(now - last.Own, now - last.Computer);
        now = leap > TimeSpan.Zero ? last.Own + leap : last.Own;
    }

    public ServerClockSnapshot State => new(GetUtcNow(), systemClock.GetUtcNow());

    public override long TimestampFrequency => systemClock.TimestampFrequency;

    public override DateTimeOffset GetUtcNow()
    {
        lock (gate)
        {
            var (before, dateBefore) = (timestamp, date);
            (timestamp, date) = (systemClock.GetTimestamp(), systemClock.GetUtcNow());
            var passed = systemClock.GetElapsedTime(before, timestamp);
            now += passed;
            untilNextJump -= passed;
            var leap = date < maxDate ? GetJump(date - now, date - dateBefore - passed) : TimeSpan.Zero;
            if (leap <= TimeSpan.Zero || untilNextJump > TimeSpan.Zero)
                return now;
            untilNextJump = minJumpInterval * Math.Min(1, leap.TotalDays);
            return now += leap;
        }
    }

    /// <summary>
    /// Returns how far this clock jumps forward to reach the computer's date. A result of 0 or less means no jump. If the date is
    /// behind this clock after a sleep of the computer, the clock jumps by the length of the sleep instead.
    /// </summary>
    /// <param name="difference">How far the computer's date is ahead of this clock.</param>
    /// <param name="slept">How far the date has advanced beyond the measured time. This is usually the time asleep.</param>
    static TimeSpan GetJump(TimeSpan difference, TimeSpan slept)
    {
        var isSetRight = difference > -shortestSleep && (difference < shortestSleep || slept > maxAddedPause);
        if (slept < shortestSleep || isSetRight)
            return difference;
        var credited = slept < maxAddedPause ? slept : maxAddedPause;
        return credited > difference ? credited : difference;
    }

    public override long GetTimestamp() => systemClock.GetTimestamp();

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period) =>
        systemClock.CreateTimer(callback, state, dueTime, period);
}

/// <summary>The state of the servers' clock, which is saved for the next start.</summary>
/// <param name="Own">The servers' date.</param>
/// <param name="Computer">The computer's date at the same moment.</param>
sealed record ServerClockSnapshot(DateTimeOffset Own, DateTimeOffset Computer);
