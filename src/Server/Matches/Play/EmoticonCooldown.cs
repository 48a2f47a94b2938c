namespace Server;

/// <summary>Limits players to one emoticon every three seconds, because the game shows each emoticon for this time.</summary>
sealed class EmoticonCooldown
{
    static readonly TimeSpan length = TimeSpan.FromSeconds(3);

    DateTimeOffset next;

    public bool TryStart(DateTimeOffset now)
    {
        if (now < next)
            return false;
        next = now + length;
        return true;
    }
}
