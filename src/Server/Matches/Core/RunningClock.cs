namespace Server;

/// <summary>
/// The time of matches: no change of the computer's date moves it at all. While the computer sleeps it stands still, as the
/// players' own clocks do, even where the system counts sleep as time.
/// </summary>
sealed class RunningClock(TimeProvider computer)
{
    /// <summary>The match servers look each second: what is missing beyond this was no time to play.</summary>
    static readonly TimeSpan longestStep = TimeSpan.FromSeconds(3);

    /// <summary>Players elsewhere look for the way back by then, and soon give it up.</summary>
    static readonly TimeSpan sleep = TimeSpan.FromSeconds(10);

    readonly Lock gate = new();
    DateTimeOffset now = computer.GetUtcNow(), told = computer.GetUtcNow();
    long stamp = computer.GetTimestamp();

    public DateTimeOffset Now
    {
        get
        {
            lock (gate)
            {
                var (before, toldBefore) = (stamp, told);
                (stamp, told) = (computer.GetTimestamp(), computer.GetUtcNow());
                var passed = computer.GetElapsedTime(before, stamp);
                now += passed < longestStep ? passed : longestStep;
                if (told - toldBefore > sleep) // the other clock may have stood still
                    AwokeAt = now;
                return now;
            }
        }
    }

    /// <summary>When the computer woke last, by this clock.</summary>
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
