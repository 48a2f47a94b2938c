using MessagePack;

namespace SwingvaleTable;

[MessagePackObject]
public class PackageBasic : IProduct
{
    [Key(0)] public int ProductId { get; set; }
    [Key(1)] public int StadiumId { get; set; }
    [Key(2)] public int StampType { get; set; }
    [Key(3)] public int PriceType { get; set; }
    [Key(4)] public float PriceBasicValue { get; set; }
    [Key(5)] public int PriceDiscountRatio { get; set; }
    [Key(6)] public float PriceValue { get; set; }
    [Key(7)] public int NationRank1PriceValue { get; set; }
    [Key(8)] public int NationRank2PriceValue { get; set; }
    [Key(9)] public int NationRank3PriceValue { get; set; }
    [Key(10)] public int BuyLimitCount { get; set; }
    [Key(11)] public string ProductNameKr { get; set; } = null!;
    [Key(12)] public string ProductNameEn { get; set; } = null!;
    [Key(13)] public string ProductNameJp { get; set; } = null!;
    [Key(14)] public string ProductNameTw { get; set; } = null!;
    [Key(15)] public string ProductNameEs { get; set; } = null!;
    [Key(16)] public string ProductResource { get; set; } = null!;
    [Key(17)] public string ProductCodeGoogle { get; set; } = null!;
    [Key(18)] public string ProductCodeApple { get; set; } = null!;
    [Key(19)] public bool Enable { get; set; }
}

[MessagePackObject]
public class PackageItem
{
    [Key(0)] public int PackageItemId { get; set; }
}
