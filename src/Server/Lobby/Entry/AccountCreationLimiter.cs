namespace Server;

/// <summary>
/// Limits how many accounts are created. The limit is high enough for a family and its guests, and too low to fill the disk.
/// </summary>
/// <param name="most">Maximum number of accounts created in quick succession.</param>
sealed class AccountCreationLimiter(TimeProvider clock, int most)
{
    /// <summary>Time after which one more account can be created.</summary>
    static readonly TimeSpan pause = TimeSpan.FromMinutes(5);

    readonly Lock gate = new();

    /// <summary>When the maximum number of accounts can be created again.</summary>
    DateTimeOffset full;

    /// <returns>Whether another account can be created now.</returns>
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
