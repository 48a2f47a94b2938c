namespace Native;

/// <summary>
/// Detects that the computer was asleep. A graphics driver on Linux may lose the contents of textures during sleep. While the
/// computer sleeps, its clock continues, but its timer stops. This distinguishes sleep from a slow frame.
/// </summary>
sealed class SleepDetector
{
    static readonly TimeSpan shortestSleep = TimeSpan.FromSeconds(0.5);

    /// <summary>
    /// Time after waking up at which the contents may have been lost a second time. Programs continue before the desktop has
    /// restored the screen.
    /// </summary>
    static readonly TimeSpan wayBack = TimeSpan.FromSeconds(5);

    long stamp;
    DateTimeOffset? date;
    TimeSpan untilBack;

    /// <summary>Returns whether the contents of textures may have been lost. Call this in every frame.</summary>
    public bool HasLostTextures(TimeProvider clock)
    {
        var (before, dateBefore) = (stamp, date);
        (stamp, date) = (clock.GetTimestamp(), clock.GetUtcNow());
        var passed = clock.GetElapsedTime(before, stamp);
        if (date - dateBefore - passed > shortestSleep)
        {
            untilBack = wayBack;
            return true;
        }
        if (untilBack <= TimeSpan.Zero)
            return false;
        untilBack -= passed;
        return untilBack <= TimeSpan.Zero;
    }
}
