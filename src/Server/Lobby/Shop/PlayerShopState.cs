using Swingvale;

namespace Server;

/// <summary>A player's shop data: today's offers and all purchases.</summary>
sealed class PlayerShopState
{
    /// <summary>The day that <see cref="Cards"/> and <see cref="FreeGiftTaken"/> belong to.</summary>
    public DateTime Day { get; set; }

    public List<CardOffer> Cards { get; set; } = [];

    public bool FreeGiftTaken { get; set; }

    /// <summary>Number of purchases, by product ID. Packages are counted from 0 again in each new sale.</summary>
    public Dictionary<int, int> Bought { get; set; } = [];

    /// <summary>The day of the last purchase of each package, by product ID.</summary>
    public Dictionary<int, DateTime> LastBought { get; set; } = [];

    /// <summary>The player's toy money in cents, which replaces real money in the shop. Null until it is first needed.</summary>
    public int? Cents { get; set; }

    public List<ToyMoneyOrder> Orders { get; set; } = [];

    public List<DailyMailDelivery> Allowances { get; set; } = [];

    /// <summary>The ballpark that an offer of discounted gold is for, 0 for no offer, or -1 after a purchase today.</summary>
    public int RescuePark { get; set; }

    public void CountPurchase(int productId) => Bought[productId] = Bought.GetValueOrDefault(productId) + 1;

    /// <param name="limit">The maximum number of purchases, or 0 for no limit.</param>
    public bool CanBuy(int productId, int limit) => limit == 0 || Bought.GetValueOrDefault(productId) < limit;
}

sealed class CardOffer
{
    public required CardType Type { get; init; }

    public required int CardId { get; init; }

    public required int Count { get; init; }

    public required int Price { get; init; }

    public required int Limit { get; init; }

    public int Bought { get; set; }
}

/// <summary>An order for a product that is paid with toy money.</summary>
sealed class ToyMoneyOrder
{
    public required long Id { get; init; }

    public required string Code { get; init; }

    /// <summary>
    /// The price in cents of toy money, as it was last shown to the player. Orders from earlier versions have no price and are
    /// delivered for free, because they were already paid.
    /// </summary>
    public int Cents { get; set; }

    public bool IsDone { get; set; }
}

/// <summary>An item from a package that is sent by mail every day, for a limited number of days.</summary>
sealed class DailyMailDelivery
{
    public required ItemKind Item { get; init; }

    public int ItemId { get; init; }

    public required int Count { get; init; }

    public int PackageId { get; init; }

    /// <summary>Whether the item was paid for with the shop's toy money. Assumed for items from earlier versions.</summary>
    public bool IsBought { get; set; } = true;

    public required int DaysLeft { get; set; }

    public required DateTime NextDay { get; set; }
}
