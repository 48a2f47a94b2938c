namespace Native;

/// <summary>
/// Detects that the computer was asleep, because a graphics driver on Linux may then lose the contents of textures. During sleep,
/// the time of day advances, but the timer that measures elapsed time stops.
/// </summary>
sealed class SleepDetector
{
    static readonly TimeSpan shortestSleep = TimeSpan.FromSeconds(0.5);

    /// <summary>Time that the desktop needs to restore the screen after waking up. Textures may be lost again by then.</summary>
    static readonly TimeSpan secondLossDelay = TimeSpan.FromSeconds(5);

    long stamp;
    DateTimeOffset? date;
    TimeSpan timeToSecondLoss;

    /// <summary>Returns whether the contents of textures may have been lost. Call this in every frame.</summary>
    public bool HasLostTextures(TimeProvider clock)
    {
        var (before, dateBefore) = (stamp, date);
        (stamp, date) = (clock.GetTimestamp(), clock.GetUtcNow());
        var passed = clock.GetElapsedTime(before, stamp);
        if (date - dateBefore - passed > shortestSleep)
        {
            timeToSecondLoss = secondLossDelay;
            return true;
        }
        if (timeToSecondLoss <= TimeSpan.Zero)
            return false;
        timeToSecondLoss -= passed;
        return timeToSecondLoss <= TimeSpan.Zero;
    }
}
