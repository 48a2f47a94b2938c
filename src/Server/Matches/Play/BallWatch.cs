namespace Server;

/// <summary>What the server has seen of a player's present ball. Points that no such ball can have brought aren't his.</summary>
sealed class BallWatch
{
    /// <summary>
    /// From the points of one ball to those of the next in the quickest game: it is thrown, and its judgement read.
    /// </summary>
    static readonly TimeSpan quickest = TimeSpan.FromSeconds(2);

    DateTimeOffset next;
    bool isPitched;
    bool isHit;

    public void Begin(DateTimeOffset now) => (next, isPitched, isHit) = (now + quickest, false, false);

    public void Pitch() => isPitched = true;

    public void Hit() => isHit = isPitched;

    /// <summary>The player is back from a lost connection: pitch and hit may have been told while nobody listened.</summary>
    public void Forgive() => isPitched = isHit = true;

    /// <summary>Uses the ball up.</summary>
    /// <returns>Whether it can have brought points.</returns>
    public bool Take(DateTimeOffset now)
    {
        if (!isHit || now < next)
            return false;
        Begin(now);
        return true;
    }
}
