using Swingvale;
using SwingvaleGame;
using SwingvaleTable;

namespace Server;

/// <summary>Handles purchases with gold and gems. They are refused if the price has changed since the player saw it.</summary>
static class ShopRequestHandler
{
    public static void Register(RequestRouter routes)
    {
        routes.On<ShopProductListGetReq>(ShopCatalogue.Show);
        routes.On<ShopProductBuyReq>(BuyProduct);
        routes.On<ShopCardBuyReq>(BuyCards);
        routes.On<ShopBallBuyReq>(BuyBalls);
        routes.On<ShopDailyFreeGoodsBuyReq>(TakeFreeGift);
    }

    static ProtocolRes BuyProduct(RequestContext context, ShopProductBuyReq request)
    {
        if (context.ServerTables.Packages.Container.Find(row => row.Enable && row.ProductId == request.ProductId) is { } package)
            return BuyPackage(context, package, request.Price);
        if (ShopCatalogue.Products(context).FirstOrDefault(row => row.ProductId == request.ProductId) is not { } product)
            return RequestRouter.Refuse(Result.InvalidShopProduct);
        var price = ShopCatalogue.PriceOf(context, product);
        if (Charge(context, price.Type, (int)MathF.Round(price.Value), request.Price) is { } refusal)
            return refusal;
        return context.WithItems(new ShopProductBuyRes(), ProductDelivery.Give(context, WalletChangeReason.Purchase, product));
    }

    /// <summary>Buys a package, whose contents are sent by mail.</summary>
    static ProtocolRes BuyPackage(RequestContext context, PackageBasic package, int price)
    {
        if (ShopPackageService.GetRefusalReason(context, package) is not Result.OK and var reason)
            return RequestRouter.Refuse(reason);
        var asked = ShopPrice.Of(context, package.PriceType, package.PriceValue, package.PriceBasicValue);
        if (Charge(context, asked.Type, (int)asked.Value, price) is { } refusal)
            return refusal;
        ProductDelivery.MailPackage(context, package, isBought: false);
        return context.WithBalance(new ShopPackageBuyRes { ProtocolId = ProtocolId.ShopProductBuy });
    }

    static ProtocolRes BuyCards(RequestContext context, ShopCardBuyReq request)
    {
        var offer = ShopCatalogue.Renew(context).Cards.Find(card => card.CardId == request.BesBasicId);
        if (offer is null || offer.Bought >= offer.Limit)
            return RequestRouter.Refuse(Result.ShopSingleGoodsInvalid);
        if (Charge(context, PriceType.Gold, (int)ShopCatalogue.PriceOf(context, offer).Value, request.Price) is { } refusal)
            return refusal;
        offer.Bought++;
        var cards = new ItemData { ItemType = (ItemKind)offer.Type, BesBasicId = offer.CardId, Count = offer.Count };
        ItemGranter.Give(context, WalletChangeReason.Purchase, cards);
        return context.WithBalance(new ShopCardBuyRes { BesBasicId = offer.CardId, Count = offer.Count });
    }

    static ProtocolRes BuyBalls(RequestContext context, ShopBallBuyReq request)
    {
        if (BallOffers.List(context).Find(ball => ball.ProductId == request.ProductId) is not { } offer)
            return RequestRouter.Refuse(Result.InvalidShopProduct);
        if (Charge(context, offer.PriceType, offer.PriceValue, request.Price) is { } refusal)
            return refusal;
        ItemGranter.Give(
            context, WalletChangeReason.Purchase,
            RewardToItemConverter.ToItems(context, RewardType.Ball, offer.BasicId, offer.ProductValue));
        var total = context.Account.Collection.Balls[offer.BasicId];
        return context.WithBalance(new ShopBallBuyRes { BasicId = offer.BasicId, TotalCount = total });
    }

    static ProtocolRes TakeFreeGift(RequestContext context, ShopDailyFreeGoodsBuyReq request)
    {
        var customer = ShopCatalogue.Renew(context);
        if (customer.FreeGiftTaken)
            return RequestRouter.Refuse(Result.ShopSingleFreeGoodsBuyLimit);
        customer.FreeGiftTaken = true;
        return context.WithItems(new ShopDailyFreeGoodsBuyRes(), ItemGranter.Give(
            context, WalletChangeReason.DailyGift,
            RewardToItemConverter.ToItems(context, RewardType.Box, ShopCatalogue.GetFreeBoxId(context), count: 1)));
    }

    /// <summary>Charges a price. Returns null if it was paid, or the refusal if it wasn't.</summary>
    static ErrorRes? Charge(RequestContext context, PriceType type, int price, int shownPrice)
    {
        if (price != shownPrice)
            return RequestRouter.Refuse(Result.SuggestedPriceDifferent);
        var isPaid = type switch
        {
            PriceType.Gold => context.Wallet.Pay(WalletChangeReason.Purchase, gold: price),
            PriceType.Jewel => context.Wallet.Pay(WalletChangeReason.Purchase, cash: price),
            _ => false,
        };
        return isPaid ? null : RequestRouter.Refuse(Result.ShopProductInsufficientPayment);
    }
}
