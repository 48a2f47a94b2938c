namespace Server;

/// <summary>The clock of matches. It ignores changes of the computer's date, and pauses while the computer is asleep.</summary>
sealed class MatchClock(TimeProvider systemClock)
{
    /// <summary>
    /// Maximum time by which this clock advances between two readings. If more time has passed, the computer was probably asleep.
    /// </summary>
    static readonly TimeSpan longestStep = TimeSpan.FromSeconds(3);

    /// <summary>If the computer's date jumps forward by more than this, the computer was probably asleep.</summary>
    static readonly TimeSpan sleep = TimeSpan.FromSeconds(10);

    readonly Lock gate = new();
    DateTimeOffset now = systemClock.GetUtcNow(), date = systemClock.GetUtcNow();
    long timestamp = systemClock.GetTimestamp();

    public DateTimeOffset Now
    {
        get
        {
            lock (gate)
            {
                var (before, dateBefore) = (timestamp, date);
                (timestamp, date) = (systemClock.GetTimestamp(), systemClock.GetUtcNow());
                var passed = systemClock.GetElapsedTime(before, timestamp);
                now += passed < longestStep ? passed : longestStep;
                if (date - dateBefore > sleep) // uses dates, because on some systems the timestamps don't advance during sleep
                    AwokeAt = now;
                return now;
            }
        }
    }

    /// <summary>The time on this clock when the computer last woke from sleep.</summary>
    public DateTimeOffset AwokeAt
    {
        get
        {
            lock (gate)
                return field;
        }
        private set;
    }
}
