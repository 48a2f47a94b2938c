using Swingvale;
using SwingvaleGame;
using SwingvaleTable;

namespace Server;

/// <summary>
/// Handles purchases with gold and gems. A purchase is refused if the price has changed since the player saw it.
/// </summary>
static class ShopRequests
{
    public static void Register(Routes routes)
    {
        routes.On<ShopProductListGetReq>(Catalogue.Show);
        routes.On<ShopProductBuyReq>(BuyProduct);
        routes.On<ShopCardBuyReq>(BuyCards);
        routes.On<ShopBallBuyReq>(BuyBalls);
        routes.On<ShopDailyFreeGoodsBuyReq>(TakeFreeGift);
    }

    static ProtocolRes BuyProduct(RequestContext visit, ShopProductBuyReq request)
    {
        if (visit.Prizes.Packages.Container.Find(row => row.Enable && row.ProductId == request.ProductId) is { } package)
            return BuyPackage(visit, package, request.Price);
        if (Catalogue.Products(visit).FirstOrDefault(row => row.ProductId == request.ProductId) is not { } product)
            return Routes.Refuse(Result.InvalidShopProduct);
        var price = Catalogue.PriceOf(visit, product);
        if (Charge(visit, price.Type, (int)MathF.Round(price.Value), request.Price) is { } refusal)
            return refusal;
        return visit.Granted(new ShopProductBuyRes(), ProductDelivery.Give(visit, Reason.Purchase, product));
    }

    /// <summary>
    /// Buys a package and sends its contents by mail. The response uses the protocol ID of the request,
    /// because the game expects it there.
    /// </summary>
    static ProtocolRes BuyPackage(RequestContext visit, PackageBasic package, int price)
    {
        if (Packages.Refusal(visit, package) is not Result.OK and var reason)
            return Routes.Refuse(reason);
        var asked = Price.Of(visit, package.PriceType, package.PriceValue, package.PriceBasicValue);
        if (Charge(visit, asked.Type, (int)asked.Value, price) is { } refusal)
            return refusal;
        ProductDelivery.MailPackage(visit, package, isBought: false);
        return visit.Balanced(new ShopPackageBuyRes { ProtocolId = ProtocolId.ShopProductBuy });
    }

    static ProtocolRes BuyCards(RequestContext visit, ShopCardBuyReq request)
    {
        var offer = Catalogue.Renew(visit).Cards.Find(card => card.CardId == request.BesBasicId);
        if (offer is null || offer.Bought >= offer.Limit)
            return Routes.Refuse(Result.ShopSingleGoodsInvalid);
        if (Charge(visit, PriceType.Gold, (int)Catalogue.PriceOf(visit, offer).Value, request.Price) is { } refusal)
            return refusal;
        offer.Bought++;
        var cards = new ItemData { ItemType = (ItemKind)offer.Type, BesBasicId = offer.CardId, Count = offer.Count };
        Grants.Give(visit, Reason.Purchase, cards);
        return visit.Balanced(new ShopCardBuyRes { BesBasicId = offer.CardId, Count = offer.Count });
    }

    static ProtocolRes BuyBalls(RequestContext visit, ShopBallBuyReq request)
    {
        if (BallOffers.List(visit).Find(ball => ball.ProductId == request.ProductId) is not { } offer)
            return Routes.Refuse(Result.InvalidShopProduct);
        if (Charge(visit, offer.PriceType, offer.PriceValue, request.Price) is { } refusal)
            return refusal;
        Grants.Give(visit, Reason.Purchase, Gift.Unwrap(visit, RewardType.Ball, offer.BasicId, offer.ProductValue));
        var total = visit.Account.Collection.Balls[offer.BasicId];
        return visit.Balanced(new ShopBallBuyRes { BasicId = offer.BasicId, TotalCount = total });
    }

    static ProtocolRes TakeFreeGift(RequestContext visit, ShopDailyFreeGoodsBuyReq request)
    {
        var customer = Catalogue.Renew(visit);
        if (customer.FreeGiftTaken)
            return Routes.Refuse(Result.ShopSingleFreeGoodsBuyLimit);
        customer.FreeGiftTaken = true;
        return visit.Granted(new ShopDailyFreeGoodsBuyRes(), Grants.Give(
            visit, Reason.DailyGift, Gift.Unwrap(visit, RewardType.Box, Catalogue.FreeBox(visit), count: 1)));
    }

    /// <returns>Null if the price was paid, otherwise the refusal.</returns>
    static ErrorRes? Charge(RequestContext visit, PriceType type, int price, int seen)
    {
        if (price != seen)
            return Routes.Refuse(Result.SuggestedPriceDifferent);
        var isPaid = type switch
        {
            PriceType.Gold => visit.Wallet.Pay(Reason.Purchase, gold: price),
            PriceType.Jewel => visit.Wallet.Pay(Reason.Purchase, cash: price),
            _ => false,
        };
        return isPaid ? null : Routes.Refuse(Result.ShopProductInsufficientPayment);
    }
}
