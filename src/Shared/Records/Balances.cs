namespace Swingvale;

/// <summary>
/// The player's money after a change. These are new balances, never differences; what a player has is the bought and the free
/// part together. Some messages tell of one currency only.
/// </summary>
public interface ISomeBalances;

public interface IGoldBalances : ISomeBalances
{
    /// <summary>Bought gold.</summary>
    long TotalGold { get; set; }

    long TotalFreeGold { get; set; }
}

/// <summary>Gems are called cash here.</summary>
public interface IGemBalances : ISomeBalances
{
    /// <summary>Bought gems.</summary>
    long TotalCash { get; set; }

    long TotalFreeCash { get; set; }
}

/// <summary>All of the player's money.</summary>
public interface IBalances : IGoldBalances, IGemBalances;

/// <summary>Balances after something was granted, with what it was.</summary>
public interface IGrant : IBalances
{
    List<ItemData>? Items { get; set; }
}
