namespace Server;

/// <summary>
/// The clock of matches. Changes of the computer's date don't affect it. It pauses while the computer sleeps, as the players'
/// clocks do, even on systems whose timers count sleep.
/// </summary>
sealed class MatchClock(TimeProvider computer)
{
    /// <summary>
    /// Longest step between two readings. The match servers read the clock every second, so the computer must have
    /// been asleep during a longer one.
    /// </summary>
    static readonly TimeSpan longestStep = TimeSpan.FromSeconds(3);

    /// <summary>
    /// A jump of the computer's date that counts as sleep. After this time players on other computers try
    /// to reconnect, and soon give up.
    /// </summary>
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
                if (told - toldBefore > sleep) // some systems' timestamps don't count sleep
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
