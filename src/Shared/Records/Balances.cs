namespace Swingvale;

/// <summary>The player's current balance of gold, gems or both. Each balance has two parts: bought for money, and free.</summary>
public interface ICurrencyBalanceUpdate;

public interface IGoldBalances : ICurrencyBalanceUpdate
{
    /// <summary>The gold that was bought for money. All other gold is in <see cref="TotalFreeGold"/>.</summary>
    long TotalGold { get; set; }

    long TotalFreeGold { get; set; }
}

/// <summary>The player's gem balance. The names of the properties call gems cash.</summary>
public interface IGemBalances : ICurrencyBalanceUpdate
{
    /// <summary>The gems that were bought for money. All other gems are in <see cref="TotalFreeCash"/>.</summary>
    long TotalCash { get; set; }

    long TotalFreeCash { get; set; }
}

public interface ICurrencyBalances : IGoldBalances, IGemBalances;

/// <summary>Items that were granted to the player, with the balances afterwards.</summary>
public interface IGrantedItems : ICurrencyBalances
{
    List<ItemData>? Items { get; set; }
}
