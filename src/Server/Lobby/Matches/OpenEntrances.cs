namespace Server;

/// <summary>A fee for a match that isn't over.</summary>
/// <param name="Launch">Of the servers that took it.</param>
sealed record OpenEntrance(long Id, int Gold, long Launch);

/// <summary>
/// The fees of running matches are noted on the accounts: when the servers go down in the middle, the next ones give them back.
/// </summary>
sealed class OpenEntrances(LobbyHall hall)
{
    readonly long launch = Random.Shared.NextInt64();
    long last;

    /// <returns>The fee's number.</returns>
    public long Open(Account account, int gold)
    {
        var entrance = new OpenEntrance(Interlocked.Increment(ref last), gold, launch);
        account.Entrances.Add(entrance);
        return entrance.Id;
    }

    /// <returns>The gold that was paid; 0 when the fee is no longer open.</returns>
    public int Close(Account account, long id)
    {
        var entrance = account.Entrances.Find(entrance => entrance.Id == id && entrance.Launch == launch);
        return entrance is not null && account.Entrances.Remove(entrance) ? entrance.Gold : 0;
    }

    /// <summary>Gives back what earlier servers took for matches that they could not finish.</summary>
    public void RefundCutShort(long suid)
    {
        if (hall.Store.Find(suid)?.Entrances.Exists(IsCutShort) != true)
            return;
        hall.Store.Change(suid, account =>
        {
            account.Wallet.Earn(Reason.EntranceBack, gold: account.Entrances.Where(IsCutShort).Sum(entrance => entrance.Gold));
            account.Entrances.RemoveAll(IsCutShort);
            return true;
        });
    }

    bool IsCutShort(OpenEntrance entrance) => entrance.Launch != launch;
}
