using MessagePack;

namespace Swingvale;

public enum PackageType { None, Beginner, MonthlyFixed, Package, CountLimited, End }
public enum PackageProvideAccessType { None, Daily, Connect, End }

[MessagePackObject]
public class PackageInfo
{
    [Key(1)] public int ProductId { get; set; }
    [Key(2)] public PackageType PackageType { get; set; }
    [Key(3)] public StampType StampType { get; set; }
    [Key(4)] public int StampValue { get; set; }
    [Key(5)] public PriceType PriceType { get; set; }
    [Key(6)] public decimal PriceBasicValue { get; set; }
    [Key(7)] public decimal PriceValue { get; set; }
    [Key(8)] public int PriceDiscountRatio { get; set; }
    [Key(9)] public int PreviousNationalRank { get; set; }
    [Key(10)] public int BuyCount { get; set; }
    [Key(11)] public int BuyLimit { get; set; }
    [Key(12)] public int TotalCount { get; set; }
    [Key(13)] public TimeSpan RemainTime { get; set; }
    [Key(14)] public TimeSpan PurchaseRemainTime { get; set; }
    [Key(15)] public bool IsLimitTime { get; set; }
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
    [Key(3)] public int ItemId { get; set; }
    [Key(4)] public int ItemCount { get; set; }
    [Key(5)] public int ProvideTerm { get; set; }
    [Key(6)] public PackageProvideAccessType ProvideAccessType { get; set; }
}
