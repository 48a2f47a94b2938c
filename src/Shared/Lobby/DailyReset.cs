/// <summary>
/// Determines when a new day begins for gifts and offers: at 08:00 UTC, which isn't in the evening in most countries. Players who
/// play every evening therefore get new gifts each time, even if they start a little earlier than the day before.
/// </summary>
public static class DailyReset
{
    static readonly TimeSpan dayStart = TimeSpan.FromHours(8);

    public static DateTime GetDay(DateTimeOffset moment) => (moment.UtcDateTime - dayStart).Date;

    public static DateTimeOffset GetStart(DateTime day) => new(day.Ticks, -dayStart);

    /// <summary>Converts the time until 08:00 UTC into the time until midnight UTC, when the daily challenge ends.</summary>
    /// <param name="untilNext">The time until 08:00 UTC, as sent by the server, because the local clock may be wrong.</param>
    public static TimeSpan UntilMidnight(TimeSpan untilNext) =>
        untilNext > dayStart ? untilNext - dayStart : untilNext - dayStart + TimeSpan.FromDays(1);
}
