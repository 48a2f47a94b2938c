using MessagePack;

namespace Swingvale;

/// <summary>The means of payment. Jewel stands for gems, AD for watching a video, and Cash for toy money.</summary>
public enum PriceType { None, Gold, Jewel, Cash, AD, End }

public enum ProductType { None = 0, Gold = 1, Jewel = 2, Chest = 3, Event = 4, Card = 99, End = 100 }

/// <summary>The labels that advertise an offer, such as "Sale". The label <see cref="Value"/> contains a percentage.</summary>
public enum StampType { None, Great, Superb, Awesome, Event, Sale, Bonus, Value, End }

/// <summary>How likely a chest contains a card of its best grade, from unlikely (Includable) to certain (Guarantee).</summary>
public enum ProbabilityType { None, Includable, Outstanding, Guarantee, End }

/// <summary>The kind of offer that a product ID stands for.</summary>
public enum ShopProductType { Product, Package, Card, BallItem }

/// <summary>The types of announcements to all players.</summary>
public enum BannerType { None, Normal, Urgent }

/// <summary>An offer of gold, gems or a chest.</summary>
[MessagePackObject]
public class ProductInfo
{
    [Key(0)] public int ProductId { get; set; }
    [Key(1)] public PriceType PriceType { get; set; }
    [Key(2)] public float PriceValue { get; set; } // price in the currency given by PriceType
    [Key(3)] public float PriceBasicValue { get; set; } // price before the discount
    [Key(4)] public int PriceDiscountRatio { get; set; } // in percent
    [Key(5)] public int PreviousNationalRank { get; set; } // rank of the player's country if it earns a discount, otherwise 0
    [Key(6)] public ProductType ProductType { get; set; }
    [Key(7)] public int ProductValue { get; set; } // amount of gold or gems
    [Key(8)] public int ProductBonusRatio { get; set; } // additional amount in percent
    [Key(9)] public int ProductBonus { get; set; }
    [Key(10)] public int ProductBasicValue { get; set; } // amount without the bonus
    [Key(11)] public int BuyCount { get; set; }
    [Key(12)] public int BuyLimit { get; set; }
    [Key(13)] public string? ProductName { get; set; }
    [Key(14)] public string? ProductResource { get; set; } // name of the picture
    [Key(15)] public StampType StampType { get; set; }
    [Key(16)] public int AcquisitionNormal { get; set; } // number of Normal cards in the chest
    [Key(17)] public int AcquisitionMinor { get; set; }
    [Key(18)] public int AcquisitionMajor { get; set; }
    [Key(19)] public int AcquisitionAllStar { get; set; }
    [Key(20)] public int AcquisitionLegend { get; set; }
    [Key(21)] public int BonusAcquisitionNormal { get; set; } // additional Normal cards because of the player's league
    [Key(22)] public int BonusAcquisitionMinor { get; set; }
    [Key(23)] public int BonusAcquisitionMajor { get; set; }
    [Key(24)] public int BonusAcquisitionAllStar { get; set; }
    [Key(25)] public int BonusAcquisitionLegend { get; set; }
    [Key(26)] public GradeType SupremeCardGrade { get; set; } // the best grade that the chest can contain
    [Key(27)] public ProbabilityType ProbabilityType { get; set; } // how likely the chest contains a card of its best grade
    [Key(28)] public int AcquisitionGoldMin { get; set; }
    [Key(29)] public int AcquisitionGoldMax { get; set; }
    [Key(30)] public string? ProductCodeGoogle { get; set; }
    [Key(31)] public string? ProductCodeApple { get; set; }
    [Key(32)] public int StadiumId { get; set; }
}

/// <summary>A card in the daily offers.</summary>
[MessagePackObject]
public class ShopCardInfo
{
    [Key(0)] public int BesBasicId { get; set; } // ID of the card
    [Key(1)] public PriceType PriceType { get; set; }
    [Key(2)] public int PriceValue { get; set; }
    [Key(3)] public int PriceBasicValue { get; set; }
    [Key(4)] public int PriceDiscountRatio { get; set; }
    [Key(5)] public int PreviousNationalRank { get; set; }
    [Key(6)] public CardType CardType { get; set; }
    [Key(7)] public int CardCount { get; set; }
    [Key(8)] public int BuyCount { get; set; }
    [Key(9)] public int BuyLimit { get; set; }
}

/// <summary>An offer of one or more packs of the same ball.</summary>
[MessagePackObject]
public class ShopBallInfo
{
    [Key(0)] public int ProductId { get; set; }
    [Key(1)] public int BasicId { get; set; } // ID of the ball
    [Key(2)] public PriceType PriceType { get; set; }
    [Key(3)] public int PriceValue { get; set; }
    [Key(4)] public int PriceBasicValue { get; set; }
    [Key(5)] public int PriceDiscountRatio { get; set; }
    [Key(6)] public int PreviousNationalRank { get; set; }
    [Key(7)] public int ProductValue { get; set; } // number of balls
    [Key(8)] public StampType StampType { get; set; }
    [Key(9)] public int Position { get; set; }
    [Key(10)] public TimeSpan RemainTime { get; set; } // time until the offers of balls change
}

[MessagePackObject]
public class ShopTab
{
    [Key(0)] public int TabType { get; set; } // number of the tab: 1 daily offers, 2 chests, 3 balls, 4 gems and gold, 5 packages
    [Key(1)] public StampType StampType { get; set; }
}

/// <summary>The gift that players can take from the shop once a day.</summary>
[MessagePackObject]
public class DailyFreeGoods
{
    [Key(1)] public RewardType RewardType { get; set; }
    [Key(2)] public int StadiumId { get; set; }
    [Key(3)] public int RewardId { get; set; } // ID of the box
    [Key(4)] public int Count { get; set; }
    [Key(5)] public bool Purchased { get; set; }
}

/// <summary>One level of the bonus on gold from the challenge. A player's level depends on the number of trophies.</summary>
[MessagePackObject]
public class GoldBuff
{
    [Key(1)] public int Index { get; set; }
    [Key(2)] public int Trophy { get; set; } // number of trophies needed for this bonus
    [Key(3)] public float Buff { get; set; } // factor for the gold, such as 1.1 for 10 % more
}
