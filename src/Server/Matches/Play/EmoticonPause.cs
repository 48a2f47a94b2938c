namespace Server;

/// <summary>Games show no more than one emoticon of a player in this many seconds.</summary>
sealed class EmoticonPause
{
    static readonly TimeSpan length = TimeSpan.FromSeconds(3);

    DateTimeOffset next;

    /// <returns>Whether the last one is long enough ago.</returns>
    public bool Take(DateTimeOffset now)
    {
        if (now < next)
            return false;
        next = now + length;
        return true;
    }
}
