using Engine;

/// <summary>
/// A countdown from the server. It only stores its end time, so it needs no timer and continues while the game is suspended.
/// Until <see cref="Time"/> is set for the first time, its value is <see cref="TimeSpan.MaxValue"/>.
/// </summary>
public sealed class RemainTime
{
    DateTimeOffset? end;

    public RemainTime()
    {
    }

    public RemainTime(TimeSpan time) => Time = time;

    static DateTimeOffset Now => App.Current.Time.UtcNow;

    /// <summary>The remaining time. After the end, it stays at zero, even if the computer's clock is changed.</summary>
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
