namespace Native;

/// <summary>
/// While a computer sleeps, one driver on Linux may lose what was drawn into textures. Only the date goes on meanwhile: so no
/// frame that took long is mistaken for a sleep.
/// </summary>
sealed class Awakening
{
    static readonly TimeSpan shortestSleep = TimeSpan.FromSeconds(0.5);

    /// <summary>Programs go on a moment before the desktop has its screen back, and that may take pictures once more.</summary>
    static readonly TimeSpan wayBack = TimeSpan.FromSeconds(5);

    long stamp;
    DateTimeOffset? date;
    TimeSpan untilBack;

    /// <summary>Asked in every frame.</summary>
    /// <returns>Whether what was drawn before may be gone.</returns>
    public bool TakesPictures(TimeProvider clock)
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
