namespace Server;

/// <summary>
/// The servers' date, which never goes backwards. If the computer's date is set back, this clock continues from where it was
/// until the computer's date has caught up. So countdowns keep their length, and no day is repeated.
/// </summary>
sealed class MonotonicClock : TimeProvider
{
    /// <summary>
    /// Longest pause that is credited if the computer's date seems wrong. While the computer sleeps, and between two runs, only
    /// its date shows how much time has passed.
    /// </summary>
    static readonly TimeSpan longestGap = TimeSpan.FromDays(1);

    /// <summary>
    /// Smallest jump of the computer's date that counts as sleep. Smaller ones come from corrections of the clock.
    /// </summary>
    static readonly TimeSpan shortestSleep = TimeSpan.FromMinutes(5);

    /// <summary>
    /// Minimum time until the next jump forward after one of a day or more. After a shorter jump it is proportionally shorter.
    /// This keeps players from collecting daily rewards by setting the date forward again and again.
    /// </summary>
    static readonly TimeSpan breath = TimeSpan.FromMinutes(1);

    /// <summary>
    /// Dates from here on are treated as an error of the computer's clock. If they were accepted, players would wait
    /// forever once the date is corrected.
    /// </summary>
    static readonly DateTimeOffset never = new(2200, 1, 1, 0, 0, 0, TimeSpan.Zero);

    readonly Lock gate = new();
    readonly TimeProvider computer;
    DateTimeOffset now, told;
    long stamp;
    TimeSpan untilLeap;

    /// <param name="last">The saved state from the last run, or null.</param>
    public MonotonicClock(TimeProvider computer, ClockState? last)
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
    /// Returns how far this clock jumps forward, or 0 or less for no jump. It catches up with the computer's date. If that date
    /// was set back earlier, it advances by the time asleep instead, unless the date has just been corrected.
    /// </summary>
    /// <param name="ahead">How far the computer's date is ahead of this clock.</param>
    /// <param name="slept">
    /// How far the computer's date has moved beyond the measured time. Usually this is the time asleep.
    /// </param>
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
/// <param name="Computer">The computer's date at the same moment.</param>
sealed record ClockState(DateTimeOffset Own, DateTimeOffset Computer);
