namespace Server;

/// <summary>Limits how many accounts can be created in a short time, so that they can't fill the disk.</summary>
/// <param name="maxBurst">Maximum number of accounts created in quick succession.</param>
sealed class AccountCreationLimiter(TimeProvider clock, int maxBurst)
{
    /// <summary>Time after which one more account can be created.</summary>
    static readonly TimeSpan interval = TimeSpan.FromMinutes(5);

    readonly Lock gate = new();

    /// <summary>
    /// The time at which <c>maxBurst</c> accounts can be created in quick succession again. Each new account postpones it by
    /// <see cref="interval"/>.
    /// </summary>
    DateTimeOffset refilledAt;

    public bool TryAcquire()
    {
        lock (gate)
        {
            var now = clock.GetUtcNow();
            var next = (refilledAt > now ? refilledAt : now) + interval;
            if (next - now > maxBurst * interval)
                return false;
            refilledAt = next;
            return true;
        }
    }
}
