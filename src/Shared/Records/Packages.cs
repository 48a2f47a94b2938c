using MessagePack;

namespace Swingvale;

public enum PackageType { None, Beginner, MonthlyFixed, Package, CountLimited, End }

/// <summary>How often the player gets an item of a package: once (<see cref="None"/>) or on several days (all others).</summary>
public enum PackageProvideAccessType { None, Daily, Connect, End }

/// <summary>A package of several items for one price, often for a limited time.</summary>
[MessagePackObject]
public class PackageInfo
{
    [Key(1)] public int ProductId { get; set; }
    [Key(2)] public PackageType PackageType { get; set; }
    [Key(3)] public StampType StampType { get; set; }
    [Key(4)] public int StampValue { get; set; } // percentage on the offer's label, if StampType is Value
    [Key(5)] public PriceType PriceType { get; set; }
    [Key(6)] public decimal PriceBasicValue { get; set; }
    [Key(7)] public decimal PriceValue { get; set; }
    [Key(8)] public int PriceDiscountRatio { get; set; }
    [Key(9)] public int PreviousNationalRank { get; set; }
    [Key(10)] public int BuyCount { get; set; }
    [Key(11)] public int BuyLimit { get; set; } // maximum number of purchases per sale, or 0 if unlimited
    [Key(12)] public int TotalCount { get; set; }
    [Key(13)] public TimeSpan RemainTime { get; set; } // time until the end of the sale
    // Time until CoolTimeDay days have passed since the last purchase. The package can be bought again one day earlier.
    [Key(14)] public TimeSpan PurchaseRemainTime { get; set; }
    [Key(15)] public bool IsLimitTime { get; set; } // whether the sale ends after RemainTime
    [Key(16)] public int CoolTimeDay { get; set; }
    [Key(17)] public string? ProductName { get; set; }
    [Key(18)] public string? ProductInfo { get; set; }
    [Key(19)] public string? ProductResource { get; set; }
    [Key(20)] public string? ProductCodeGoogle { get; set; }
    [Key(21)] public string? ProductCodeApple { get; set; }
    [Key(22)] public int UIPosition { get; set; }
    [Key(23)] public List<PackageItemInfo>? PackageItemInfos { get; set; }
}

[MessagePackObject]
public class PackageItemInfo
{
    [Key(1)] public int PackageItemId { get; set; }
    [Key(2)] public ItemType ItemType { get; set; }
    [Key(3)] public int ItemId { get; set; } // ID of the card, ball, box or product, or 0 for gold and gems
    [Key(4)] public int ItemCount { get; set; }
    [Key(5)] public int ProvideTerm { get; set; } // number of days on which the player gets the item, or 0 if only once
    [Key(6)] public PackageProvideAccessType ProvideAccessType { get; set; }
}
