using Swingvale;

namespace Server;

/// <summary>What the shop remembers of a player.</summary>
sealed class Customer
{
    /// <summary>The day of the offers that follow.</summary>
    public DateTime Day { get; set; }

    public List<CardOffer> Cards { get; set; } = [];

    public bool FreeGiftTaken { get; set; }

    /// <summary>How often each product and package was bought.</summary>
    public Dictionary<int, int> Bought { get; set; } = [];

    /// <summary>The day on which each package was bought last.</summary>
    public Dictionary<int, DateTime> LastBought { get; set; } = [];

    /// <summary>Toy money in their piggy bank. Players of earlier versions have none yet.</summary>
    public int? Cents { get; set; }

    /// <summary>Purchases for money, by their number at the store.</summary>
    public List<Order> Orders { get; set; } = [];

    /// <summary>Packages that pay out daily.</summary>
    public List<Allowance> Allowances { get; set; } = [];

    /// <summary>The park whose offer of gold is open to a player who ran short; 0 for none, -1 when they had the day's.</summary>
    public int RescuePark { get; set; }

    public void CountPurchase(int productId) => Bought[productId] = Bought.GetValueOrDefault(productId) + 1;

    /// <param name="limit">0 for things without one.</param>
    public bool MayBuy(int productId, int limit) => limit == 0 || Bought.GetValueOrDefault(productId) < limit;
}

/// <summary>A card on sale today.</summary>
sealed class CardOffer
{
    public required CardType Type { get; init; }

    public required int CardId { get; init; }

    /// <summary>Cards that a purchase brings.</summary>
    public required int Count { get; init; }

    public required int Price { get; init; }

    public required int Limit { get; init; }

    public int Bought { get; set; }
}

/// <summary>A purchase for money.</summary>
sealed class Order
{
    public required long Id { get; init; }

    /// <summary>The store's name for the thing.</summary>
    public required string Code { get; init; }

    /// <summary>
    /// Its price in toy money, as the player saw it last. What was paid for in an earlier version has none, and still comes.
    /// </summary>
    public int Cents { get; set; }

    /// <summary>It has been paid and handed out.</summary>
    public bool IsDone { get; set; }
}

/// <summary>A thing that comes by mail every day.</summary>
sealed class Allowance
{
    public required ItemKind Item { get; init; }

    public int ItemId { get; init; }

    public required int Count { get; init; }

    public int PackageId { get; init; }

    /// <summary>Money was paid for it. Earlier versions sold them for nothing else.</summary>
    public bool IsBought { get; set; } = true;

    public required int DaysLeft { get; set; }

    public required DateTime NextDay { get; set; }
}
