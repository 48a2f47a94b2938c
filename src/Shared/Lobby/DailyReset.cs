/// <summary>
/// Determines when a new day begins for gifts and offers. That is at 08:00 UTC, because it is evening in hardly any country then.
/// Players who come every evening get one gift each time, even if they come earlier or later than the day before.
/// </summary>
public static class DailyReset
{
    static readonly TimeSpan dayStart = TimeSpan.FromHours(8);

    public static DateTime GetDay(DateTimeOffset moment) => (moment.UtcDateTime - dayStart).Date;

    public static DateTimeOffset GetStart(DateTime day) => new(day.Ticks, -dayStart);

    /// <summary>Returns the time until midnight UTC, when the rankings change.</summary>
    /// <param name="untilNext">The time until the next day, from the server. This computer's clock may be wrong.</param>
    public static TimeSpan UntilMidnight(TimeSpan untilNext) =>
        untilNext > dayStart ? untilNext - dayStart : untilNext - dayStart + TimeSpan.FromDays(1);
}
