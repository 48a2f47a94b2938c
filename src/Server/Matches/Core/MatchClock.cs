namespace Server;

/// <summary>
/// The clock of matches. Changes of the computer's date don't affect it, and it pauses while the computer sleeps.
/// </summary>
sealed class MatchClock(TimeProvider systemClock)
{
    /// <summary>Longest normal time between two readings of the clock. A longer pause means that the computer slept.</summary>
    static readonly TimeSpan longestStep = TimeSpan.FromSeconds(3);

    /// <summary>Minimum jump of the computer's date that counts as sleep.</summary>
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
                if (date - dateBefore > sleep) // on some systems, timestamps don't include the time asleep
                    AwokeAt = now;
                return now;
            }
        }
    }

    /// <summary>When the computer last woke from sleep, on this clock.</summary>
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
