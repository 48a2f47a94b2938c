using MessagePack;

namespace SwingvaleTable;

/// <summary>A product in the shop, with its name in each language.</summary>
public interface IProduct
{
    string ProductNameKr { get; }
    string ProductNameEn { get; }
    string ProductNameJp { get; }
    string ProductNameTw { get; }
    string ProductNameEs { get; }
}

[MessagePackObject]
public class ShopBasic : IProduct
{
    [Key(0)] public int ProductId { get; set; }
    [Key(1)] public int StadiumId { get; set; }
    [Key(2)] public int StadiumCount { get; set; }
    [Key(3)] public int StampType { get; set; }
    [Key(4)] public int PriceType { get; set; }
    [Key(5)] public float PriceBasicValue { get; set; }
    [Key(6)] public int PriceDiscountRatio { get; set; }
    [Key(7)] public float PriceValue { get; set; }
    [Key(8)] public int ProductType { get; set; }
    [Key(9)] public int ProductBasicValue { get; set; }
    [Key(10)] public int ProductBonusValue { get; set; }
    [Key(11)] public int ProductValue { get; set; }
    [Key(12)] public int ProductBonusRatio { get; set; }
    [Key(13)] public int BuyLimitCount { get; set; }
    [Key(14)] public string ProductNameKr { get; set; } = null!;
    [Key(15)] public string ProductNameEn { get; set; } = null!;
    [Key(16)] public string ProductNameJp { get; set; } = null!;
    [Key(17)] public string ProductNameTw { get; set; } = null!;
    [Key(18)] public string ProductNameEs { get; set; } = null!;
    [Key(19)] public string ProductResource { get; set; } = null!;
    [Key(20)] public int AcquisitionNormal { get; set; }
    [Key(21)] public int AcquisitionMinor { get; set; }
    [Key(22)] public int AcquisitionMajor { get; set; }
    [Key(23)] public int AcquisitionAllstar { get; set; }
    [Key(24)] public int AcquisitionLegend { get; set; }
    [Key(25)] public int PerAcquisitionMajorMin { get; set; }
    [Key(26)] public int PerAcquisitionMajorMax { get; set; }
    [Key(27)] public int PerAcquisitionAllstarMin { get; set; }
    [Key(28)] public int PerAcquisitionAllstarMax { get; set; }
    [Key(29)] public int PerAcquisitionLegendMin { get; set; }
    [Key(30)] public int PerAcquisitionLegendMax { get; set; }
    [Key(31)] public bool WeekMon { get; set; }
    [Key(32)] public bool WeekTue { get; set; }
    [Key(33)] public bool WeekWed { get; set; }
    [Key(34)] public bool WeekThu { get; set; }
    [Key(35)] public bool WeekFri { get; set; }
    [Key(36)] public bool WeekSat { get; set; }
    [Key(37)] public bool WeekSun { get; set; }
    [Key(38)] public string ProductCodeGoogle { get; set; } = null!;
    [Key(39)] public string ProductCodeApple { get; set; } = null!;
    [Key(40)] public bool Enable { get; set; }
}

[MessagePackObject]
public class ShopItem
{
    [Key(0)] public int ShopItemId { get; set; }
    [Key(1)] public int ProductId { get; set; }
    [Key(2)] public int ItemType { get; set; }
    [Key(3)] public int BesbasicId { get; set; }
    [Key(4)] public int GradeType { get; set; }
    [Key(5)] public int CountMin { get; set; }
    [Key(6)] public int CountMax { get; set; }
    [Key(7)] public bool Enable { get; set; }
}

[MessagePackObject]
public class ShopTab
{
    [Key(0)] public int TabType { get; set; }
    [Key(1)] public int StampType { get; set; }
}

[MessagePackObject]
public class SingleGoodsBasic
{
    [Key(0)] public int StadiumId { get; set; }
    [Key(1)] public int OpenGoodsCount { get; set; }
}

[MessagePackObject]
public class ConsumableBallGoods
{
    [Key(0)] public int StampType { get; set; }
}
