using MessagePack;
using Swingvale;

namespace SwingvaleGame;

[MessagePackObject]
public class ShopProductListGetReq() : Protocol(ProtocolId.ShopProductListGet), IRequest<ShopProductListGetRes>
{
    [Key(1)] public Language Language { get; set; }
}

[MessagePackObject]
public class ShopProductListGetRes() : ProtocolRes(ProtocolId.ShopProductListGet)
{
    [Key(2)] public List<ProductInfo>? ProductInfos { get; set; }
    [Key(3)] public TimeSpan RefreshRemainTime { get; set; } // time until the offers change
    [Key(4)] public List<ShopCardInfo>? ShopCardInfos { get; set; }
    [Key(5)] public List<ShopBallInfo>? ShopBallInfos { get; set; }
    [Key(6)] public List<PackageInfo>? PackageInfos { get; set; }
    [Key(7)] public DailyFreeGoods? DailyFreeGoods { get; set; }
    [Key(8)] public List<ShopTab>? ShopTabs { get; set; }
    [Key(9)] public TimeSpan NationalSaleRemainTime { get; set; } // time until the discount for players from top countries ends
}

/// <summary>
/// Buys a product or a package with gold or gems. The response is a <see cref="ShopProductBuyRes"/> for a product and a
/// <see cref="ShopPackageBuyRes"/> for a package.
/// </summary>
[MessagePackObject]
public class ShopProductBuyReq() : Protocol(ProtocolId.ShopProductBuy), IAccountChangeRequest<ProtocolRes>
{
    [Key(1)] public int ProductId { get; set; }
    [Key(2)] public int Price { get; set; } // price shown to the player. If it has changed, the lobby refuses the purchase
}

[MessagePackObject]
public class ShopProductBuyRes() : ProtocolRes(ProtocolId.ShopProductBuy), IGrantedItems
{
    [Key(2)] public List<ItemData>? Items { get; set; }
    [Key(3)] public long TotalGold { get; set; }
    [Key(4)] public long TotalCash { get; set; }
    [Key(5)] public long TotalFreeGold { get; set; }
    [Key(6)] public long TotalFreeCash { get; set; }
}

[MessagePackObject]
public class ShopCardBuyReq() : Protocol(ProtocolId.ShopCardBuy), IAccountChangeRequest<ShopCardBuyRes>
{
    [Key(1)] public int BesBasicId { get; set; }
    [Key(2)] public int Price { get; set; } // price shown to the player. If it has changed, the lobby refuses the purchase
}

[MessagePackObject]
public class ShopCardBuyRes() : ProtocolRes(ProtocolId.ShopCardBuy), ICurrencyBalances
{
    [Key(2)] public int BesBasicId { get; set; }
    [Key(3)] public int Count { get; set; } // number of bought cards
    [Key(4)] public long TotalGold { get; set; }
    [Key(5)] public long TotalCash { get; set; }
    [Key(6)] public long TotalFreeGold { get; set; }
    [Key(7)] public long TotalFreeCash { get; set; }
}

[MessagePackObject]
public class ShopBallBuyReq() : Protocol(ProtocolId.ShopBallBuy), IAccountChangeRequest<ShopBallBuyRes>
{
    [Key(1)] public int ProductId { get; set; }
    [Key(2)] public int Price { get; set; } // price shown to the player. If it has changed, the lobby refuses the purchase
}

[MessagePackObject]
public class ShopBallBuyRes() : ProtocolRes(ProtocolId.ShopBallBuy), ICurrencyBalances
{
    [Key(2)] public int BasicId { get; set; }
    [Key(3)] public int TotalCount { get; set; } // number of balls of this kind that the player has now
    [Key(4)] public long TotalGold { get; set; }
    [Key(5)] public long TotalCash { get; set; }
    [Key(6)] public long TotalFreeGold { get; set; }
    [Key(7)] public long TotalFreeCash { get; set; }
}

/// <summary>Buys a package. Currently never sent.</summary>
[MessagePackObject]
public class ShopPackageBuyReq() : Protocol(ProtocolId.ShopPackageBuy), IAccountChangeRequest<ShopPackageBuyRes>
{
    [Key(1)] public int ProductId { get; set; }
    [Key(2)] public Language Language { get; set; }
    [Key(3)] public decimal Price { get; set; }
}

[MessagePackObject]
public class ShopPackageBuyRes() : ProtocolRes(ProtocolId.ShopPackageBuy), ICurrencyBalances
{
    [Key(2)] public long TotalGold { get; set; }
    [Key(3)] public long TotalCash { get; set; }
    [Key(4)] public long TotalFreeGold { get; set; }
    [Key(5)] public long TotalFreeCash { get; set; }
}

[MessagePackObject]
public class ShopDailyFreeGoodsBuyReq()
    : Protocol(ProtocolId.ShopDailyFreeGoodsBuy), IAccountChangeRequest<ShopDailyFreeGoodsBuyRes>;

[MessagePackObject]
public class ShopDailyFreeGoodsBuyRes() : ProtocolRes(ProtocolId.ShopDailyFreeGoodsBuy), IGrantedItems
{
    [Key(2)] public List<ItemData>? Items { get; set; }
    [Key(3)] public long TotalGold { get; set; }
    [Key(4)] public long TotalCash { get; set; }
    [Key(5)] public long TotalFreeGold { get; set; }
    [Key(6)] public long TotalFreeCash { get; set; }
}

/// <summary>Asks whether a product can be bought now. Sent before the payment starts.</summary>
[MessagePackObject]
public class ShopBuyConfirmReq() : Protocol(ProtocolId.ShopBuyConfirm), IRequest<ShopBuyConfirmRes>
{
    [Key(1)] public int ProductId { get; set; }
    [Key(2)] public ShopProductType ShopProductType { get; set; }
}

[MessagePackObject]
public class ShopBuyConfirmRes() : ProtocolRes(ProtocolId.ShopBuyConfirm)
{
    [Key(2)] public bool Buyable { get; set; }
}
