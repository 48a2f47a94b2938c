namespace Swingvale;

/// <summary>The new balances of one or both currencies. Each consists of a bought and a free part.</summary>
public interface ICurrencyBalanceUpdate;

public interface IGoldBalances : ICurrencyBalanceUpdate
{
    /// <summary>The bought gold only, without <see cref="TotalFreeGold"/>.</summary>
    long TotalGold { get; set; }

    long TotalFreeGold { get; set; }
}

/// <summary>The player's gem balance. Gems are called cash in messages.</summary>
public interface IGemBalances : ICurrencyBalanceUpdate
{
    /// <summary>The bought gems only, without <see cref="TotalFreeCash"/>.</summary>
    long TotalCash { get; set; }

    long TotalFreeCash { get; set; }
}

public interface ICurrencyBalances : IGoldBalances, IGemBalances;

/// <summary>Items that were granted to the player, with the balances afterwards.</summary>
public interface IGrantedItems : ICurrencyBalances
{
    List<ItemData>? Items { get; set; }
}
