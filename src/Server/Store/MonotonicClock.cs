namespace Server;

/// <summary>
/// The servers' clock, which never goes backwards. If the computer's date is set back, this clock continues at normal speed until
/// the date has caught up with it. So countdowns keep their length, and no day is repeated.
/// </summary>
sealed class MonotonicClock : TimeProvider
{
    /// <summary>
    /// Maximum time by which this clock jumps forward after a pause while the computer's date is behind it. A pause is a sleep of
    /// the computer, or the time between two runs of the servers. Its length is uncertain if the date is wrong.
    /// </summary>
    static readonly TimeSpan maxAddedPause = TimeSpan.FromDays(1);

    /// <summary>The computer was probably asleep if its date jumps by at least this time. Corrections are smaller.</summary>
    static readonly TimeSpan shortestSleep = TimeSpan.FromMinutes(5);

    /// <summary>
    /// Minimum time until this clock can jump forward again after a jump of a day or more. After a shorter jump, the time is
    /// shorter. This limits how fast players can collect daily rewards by changing the computer's date.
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
    public MonotonicClock(TimeProvider systemClock, SavedServerTime? last)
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

    public SavedServerTime State => new(GetUtcNow(), systemClock.GetUtcNow());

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
    /// Returns how far this clock must jump forward, or 0 or less for no jump. Usually, it jumps to the computer's date. If the
    /// date was already behind this clock before a pause, it usually jumps by the length of the pause instead.
    /// </summary>
    /// <param name="difference">How far the computer's date is ahead of this clock.</param>
    /// <param name="slept">The probable time for which the computer was asleep or the servers were closed.</param>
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
sealed record SavedServerTime(DateTimeOffset Own, DateTimeOffset Computer);
