using MessagePack;

namespace Swingvale;

public enum PackageType { None, Beginner, MonthlyFixed, Package, CountLimited, End }

/// <summary>None hands a thing out at once, the others day by day.</summary>
public enum PackageProvideAccessType { None, Daily, Connect, End }

/// <summary>Several things under one price, often for a limited time.</summary>
[MessagePackObject]
public class PackageInfo
{
    [Key(1)] public int ProductId { get; set; }
    [Key(2)] public PackageType PackageType { get; set; }
    [Key(3)] public StampType StampType { get; set; }
    [Key(4)] public int StampValue { get; set; } // the number in a badge of kind Value
    [Key(5)] public PriceType PriceType { get; set; }
    [Key(6)] public decimal PriceBasicValue { get; set; }
    [Key(7)] public decimal PriceValue { get; set; }
    [Key(8)] public int PriceDiscountRatio { get; set; }
    [Key(9)] public int PreviousNationalRank { get; set; }
    [Key(10)] public int BuyCount { get; set; }
    [Key(11)] public int BuyLimit { get; set; } // 0 for none
    [Key(12)] public int TotalCount { get; set; }
    [Key(13)] public TimeSpan RemainTime { get; set; } // on sale
    [Key(14)] public TimeSpan PurchaseRemainTime { get; set; } // until it can be bought again
    [Key(15)] public bool IsLimitTime { get; set; } // whether RemainTime counts
    [Key(16)] public int CoolTimeDay { get; set; }
    [Key(17)] public string? ProductName { get; set; }
    [Key(18)] public string? ProductInfo { get; set; }
    [Key(19)] public string? ProductResource { get; set; }
    [Key(20)] public string? ProductCodeGoogle { get; set; }
    [Key(21)] public string? ProductCodeApple { get; set; }
    [Key(22)] public int UIPosition { get; set; } // order in the list
    [Key(23)] public List<PackageItemInfo>? PackageItemInfos { get; set; }
}

/// <summary>One of the things in a package.</summary>
[MessagePackObject]
public class PackageItemInfo
{
    [Key(1)] public int PackageItemId { get; set; }
    [Key(2)] public ItemType ItemType { get; set; }
    [Key(3)] public int ItemId { get; set; } // card, ball or box id
    [Key(4)] public int ItemCount { get; set; }
    [Key(5)] public int ProvideTerm { get; set; } // days over which it is handed out
    [Key(6)] public PackageProvideAccessType ProvideAccessType { get; set; }
}
