namespace Server;

/// <summary>When modes are open.</summary>
static class ModeHours
{
    /// <summary>
    /// Practice never closes. The game wants to hear for how long it is open, and shows no clock for a time as long as this.
    /// </summary>
    public static readonly TimeSpan Practice = TimeSpan.FromDays(7);

    static readonly TimeSpan setUp = TimeSpan.FromHours(2);

    /// <summary>Cups are played all week. At its end the next ones are set up; players who are in one by then play on.</summary>
    public static TimeSpan CupsLeft(DateTimeOffset now) =>
        Leagues.Left(now) is var week && week > setUp ? week - setUp : TimeSpan.Zero;
}
