using Server;
using Swingvale;
using SwingvaleGame;

/// <summary>Simulates an unreliable connection to the servers. Some faults last for a while.</summary>
sealed class BadLine(Random chance, TimeProvider clock)
{
    DateTimeOffset end;
    Mishap lasting = new Mishap.Lost();

    /// <summary>Whether the connection works without faults for now.</summary>
    public bool IsGood { get; set; }

    public Mishap? Choose(Protocol request) => IsGood ? null : Draw();

    Mishap? Draw()
    {
        if (clock.GetUtcNow() < end)
            return lasting;
        switch (chance.Next(60))
        {
            case 0: return new Mishap.Refused(Result.UnknownError);
            case 1: return new Mishap.Lost();
            case 2: return new Mishap.AnswerLost();
            case 3: return new Mishap.Late(TimeSpan.FromSeconds(chance.Next(1, 8)));
            case 4 when chance.Next(6) == 0:
                lasting = chance.Next(3) == 0 ? new Mishap.Refused(Result.MaintenanceNow) : new Mishap.Lost();
                end = clock.GetUtcNow() + TimeSpan.FromSeconds(chance.Next(10, 90));
                return lasting;
            default: return null;
        }
    }
}
