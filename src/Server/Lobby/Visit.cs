using Swingvale;

namespace Server;

/// <summary>One look at a player's account: the rules read and change it through this, all at the same moment.</summary>
sealed class Visit(LobbyHall hall, Account account)
{
    public LobbyHall Hall => hall;

    public Account Account => account;

    /// <summary>Anybody's account, as others see it today.</summary>
    public Account? Find(long suid)
    {
        if (suid == account.Suid)
            return account;
        var other = hall.Store.Find(suid);
        if (other is not null)
            WorldRanking.Renew(new(hall, other)); // they may not have been here since a season's end; nothing of it is saved
        return other;
    }

    public Wallet Wallet => account.Wallet;

    public TableManager Tables => hall.Tables;

    /// <summary>The duels' parks, from the first to the last.</summary>
    public List<SwingvaleTable.BaseballStadium> DuelParks => Tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp);

    public ServerTables Prizes => hall.Prizes;

    public SwingvaleTable.LobbyRules Rules => hall.Prizes.Rules;

    public Neighbours Neighbours => hall.Neighbours;

    public Random Random => hall.Random;

    public DateTimeOffset Now { get; } = hall.Clock.GetUtcNow();

    /// <summary>Rankings and seasons change at midnight UTC for everybody.</summary>
    public DateTime Today => Now.UtcDateTime.Date;

    public TimeSpan UntilTomorrow => Today.AddDays(1) - Now.UtcDateTime;

    public DateTime GiftDay => GiftDays.Of(Now);

    public TimeSpan UntilGiftDay => Until(GiftDays.BeginOf(GiftDay.AddDays(1)));

    /// <summary>Time until a moment, never below zero.</summary>
    public TimeSpan Until(DateTimeOffset moment) => moment > Now ? moment - Now : TimeSpan.Zero;

    /// <summary>Writes what the player has now into an answer.</summary>
    public T Balanced<T>(T answer) where T : ISomeBalances
    {
        if (answer is IGoldBalances gold)
            (gold.TotalGold, gold.TotalFreeGold) = (Wallet.Gold, Wallet.FreeGold);
        if (answer is IGemBalances gems)
            (gems.TotalCash, gems.TotalFreeCash) = (Wallet.Cash, Wallet.FreeCash);
        return answer;
    }

    /// <summary>Answers with what was granted and what the player has now.</summary>
    public T Granted<T>(T answer, List<ItemData> items) where T : IGrant
    {
        answer.Items = items;
        return Balanced(answer);
    }
}
