/// <summary>
/// The days of gifts and goods. The next one begins when it is evening hardly anywhere: each evening has its own, whether
/// somebody comes home a little earlier than yesterday or a little later.
/// </summary>
public static class GiftDays
{
    /// <summary>Midnight by the Pacific, morning in Europe, afternoon in the Far East.</summary>
    static readonly TimeSpan morning = TimeSpan.FromHours(8);

    public static DateTime Of(DateTimeOffset moment) => (moment.UtcDateTime - morning).Date;

    public static DateTimeOffset BeginOf(DateTime day) => new(day.Ticks, -morning);

    /// <summary>Until midnight by world time, at which rankings change.</summary>
    /// <param name="untilNext">Until the next day of gifts, as the servers tell it: this computer's date may be wrong.</param>
    public static TimeSpan UntilMidnight(TimeSpan untilNext) =>
        untilNext > morning ? untilNext - morning : untilNext - morning + TimeSpan.FromDays(1);
}
