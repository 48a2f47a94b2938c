using Swingvale;

namespace Server;

/// <summary>The context of a request: the player's account, the current time, and the data and services of the lobby.</summary>
sealed class RequestContext(LobbyServices services, Account account)
{
    public LobbyServices Services => services;

    public Account Account => account;

    /// <summary>Returns any player's account as others see it, or null if there is none. Callers must not change it.</summary>
    public Account? Find(long suid)
    {
        if (suid == account.Suid)
            return account;
        var other = services.Store.Find(suid);
        if (other is not null)
            // If a ranking season has ended since the other player was last online, update the trophies and the last rank. This
            // only changes the loaded copy of the account, which isn't saved.
            WorldRanking.Renew(new(services, other));
        return other;
    }

    /// <summary>Returns any player's account for changes, or null. It is saved together with <see cref="Account"/>.</summary>
    public Account? FindForUpdate(long suid)
    {
        if (account.SavedTogether.Append(account).FirstOrDefault(known => known.Suid == suid) is { } known)
            return known;
        if (services.Store.Find(suid) is not { } other)
            return null;
        account.SavedTogether.Add(other);
        return other;
    }

    public Wallet Wallet => account.Wallet;

    public TableManager Tables => services.Tables;

    /// <summary>The ballparks for duels, in the order in which they are unlocked.</summary>
    public List<SwingvaleTable.BaseballStadium> DuelParks => Tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp);

    public ServerOnlyTables ServerTables => services.ServerTables;

    public SwingvaleTable.LobbyRules Rules => services.ServerTables.Rules;

    public SimulatedPlayers SimulatedPlayers => services.SimulatedPlayers;

    public Random Random => services.Random;

    public DateTimeOffset Now { get; } = services.Clock.GetUtcNow();

    /// <summary>The current day in UTC. Rankings and seasons change at midnight UTC.</summary>
    public DateTime Today => Now.UtcDateTime.Date;

    public TimeSpan UntilTomorrow => Today.AddDays(1) - Now.UtcDateTime;

    public DateTime GiftDay => DailyReset.GetDay(Now);

    public TimeSpan UntilGiftDay => Until(DailyReset.GetStart(GiftDay.AddDays(1)));

    /// <summary>Returns the time until a moment, or zero if the moment has passed.</summary>
    public TimeSpan Until(DateTimeOffset moment) => moment > Now ? moment - Now : TimeSpan.Zero;

    /// <summary>Fills in the player's current balance in a response.</summary>
    public T WithBalance<T>(T answer) where T : ICurrencyBalanceUpdate
    {
        if (answer is IGoldBalances gold)
            (gold.TotalGold, gold.TotalFreeGold) = (Wallet.Gold, Wallet.FreeGold);
        if (answer is IGemBalances gems)
            (gems.TotalCash, gems.TotalFreeCash) = (Wallet.Cash, Wallet.FreeCash);
        return answer;
    }

    /// <summary>Fills in the items that were granted and the player's current balance in a response.</summary>
    public T WithItems<T>(T answer, List<ItemData> items) where T : IGrantedItems
    {
        answer.Items = items;
        return WithBalance(answer);
    }
}
