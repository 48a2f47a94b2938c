/*
 * Draws at random which fault, if any, befalls a request, whatever the request is. A rare draw
 * starts a spell, in which the same fault is returned until the clock reaches its end. Switching
 * faults off hides a spell but doesn't end it.
 */
using Server;
using Swingvale;
using SwingvaleGame;

/// <summary>Simulates an unreliable connection to the servers. Some faults last for a while.</summary>
sealed class UnreliableConnection(Random random, TimeProvider clock)
{
    DateTimeOffset end;
    InjectedFault lasting = new InjectedFault.RequestLost();

    /// <summary>Whether the simulation of faults is switched off.</summary>
    public bool IsGood { get; set; }

    public InjectedFault? Choose(Protocol request) => IsGood ? null : Draw();

    InjectedFault? Draw()
    {
        if (clock.GetUtcNow() < end)
            return lasting;
        switch (random.Next(60))
        {
            case 0: return new InjectedFault.Refused(Result.UnknownError);
            case 1: return new InjectedFault.RequestLost();
            case 2: return new InjectedFault.ResponseLost();
            case 3: return new InjectedFault.Delayed(TimeSpan.FromSeconds(random.Next(1, 8)));
            // One draw in 360 (60 x 6) starts a spell of 10 to 89 seconds; otherwise a 4 goes to
            // the default.
            case 4 when random.Next(6) == 0:
                lasting = random.Next(3) == 0
                    ? new InjectedFault.Refused(Result.MaintenanceNow) : new InjectedFault.RequestLost();
                end = clock.GetUtcNow() + TimeSpan.FromSeconds(random.Next(10, 90));
                return lasting;
            default: return null;
        }
    }
}
