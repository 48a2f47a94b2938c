namespace Server;

/// <summary>How many accounts are made: enough for a family and its guests, too few to fill a disk.</summary>
/// <param name="most">How many at once.</param>
sealed class Newcomers(TimeProvider clock, int most)
{
    /// <summary>After this time there is room for one more.</summary>
    static readonly TimeSpan pause = TimeSpan.FromMinutes(5);

    readonly Lock gate = new();

    /// <summary>When there is room for all again.</summary>
    DateTimeOffset full;

    /// <returns>Whether another one may come.</returns>
    public bool Admit()
    {
        lock (gate)
        {
            var now = clock.GetUtcNow();
            var next = (full > now ? full : now) + pause;
            if (next - now > most * pause)
                return false;
            full = next;
            return true;
        }
    }
}
