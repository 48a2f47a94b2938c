using Engine;

/// <summary>
/// A countdown that the server gave. It needs no timer: it knows when it ends, even while the game sleeps.
/// A new one doesn't run out until it is set.
/// </summary>
public sealed class RemainTime
{
    DateTimeOffset? end;

    public RemainTime()
    {
    }

    public RemainTime(TimeSpan time) => Time = time;

    static DateTimeOffset Now => App.Current.Time.UtcNow;

    /// <summary>The time that is left, never below zero. Once it is over it stays so, even if the clock is set back.</summary>
    public TimeSpan Time
    {
        get
        {
            if (end is not { } at)
                return TimeSpan.MaxValue;
            if (at > Now)
                return at - Now;
            end = DateTimeOffset.MinValue;
            return TimeSpan.Zero;
        }
        set
        {
            var now = Now;
            end = value <= TimeSpan.Zero ? DateTimeOffset.MinValue
                : value < DateTimeOffset.MaxValue - now ? now + value
                : DateTimeOffset.MaxValue;
        }
    }

    public bool IsOver => Time == TimeSpan.Zero;
}
