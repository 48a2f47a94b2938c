/// <summary>
/// Calculates the days by which gifts and offers change. A day starts at 08:00 UTC, when it is evening in hardly any country.
/// Players who come every evening therefore get one gift each time, even if they come a bit earlier or later than the day before.
/// </summary>
public static class DailyReset
{
    /// <summary>
    /// The start of the day in UTC. It is midnight on the American west coast, morning in Europe and afternoon in East Asia.
    /// </summary>
    static readonly TimeSpan morning = TimeSpan.FromHours(8);

    public static DateTime Of(DateTimeOffset moment) => (moment.UtcDateTime - morning).Date;

    public static DateTimeOffset BeginOf(DateTime day) => new(day.Ticks, -morning);

    /// <summary>Returns the time until midnight UTC, when the rankings change.</summary>
    /// <param name="untilNext">
    /// The time until the next gift day, as received from the server. The clock of this computer may be wrong.
    /// </param>
    public static TimeSpan UntilMidnight(TimeSpan untilNext) =>
        untilNext > morning ? untilNext - morning : untilNext - morning + TimeSpan.FromDays(1);
}
