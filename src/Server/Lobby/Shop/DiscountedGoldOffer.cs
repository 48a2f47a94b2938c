using Swingvale;
using SwingvaleGame;
using SwingvaleTable;

namespace Server;

/// <summary>
/// An offer of discounted gold for a player who can't afford the entrance fee of a ballpark. The player can buy it once a day.
/// The game gets the offer each time it asks until the player has bought it, because a response can get lost.
/// </summary>
static class DiscountedGoldOffer
{
    public static void Register(RequestRouter routes)
    {
        routes.On<InducePurchaseCheckReq>(Check);
        routes.On<InducePurchaseBuyReq>(Buy);
    }

    static ProtocolRes Check(RequestContext context, InducePurchaseCheckReq request)
    {
        var customer = ShopCatalogue.Renew(context);
        if (customer.RescuePark < 0 || context.Tables.BaseballStadiumTable.Get(request.StadiumId) is not { EntranceFee: > 0 } park
            || !context.Account.Parks.Has(park.StadiumId) || context.Wallet.AllGold >= park.EntranceFee
            || context.Account.Entrances.Count > 0) // an unfinished match may still bring the player enough gold
        {
            return new InducePurchaseCheckRes();
        }

        customer.RescuePark = park.StadiumId;
        var (price, gold) = (Price(context, park), GoldOf(context, park));
        var shop = GetShopPrice(context, gold);
        return new InducePurchaseCheckRes
        {
            IsOpen = true,
            StadiumId = park.StadiumId,
            OriginPrice = Math.Max(price, shop.Gems),
            Price = price,
            ProductValue = gold,
            ProductBonusRate = Math.Max(0, (int)(100f * gold / price * shop.Gems / shop.Gold) - 100), // extra gold, in percent
        };
    }

    static ProtocolRes Buy(RequestContext context, InducePurchaseBuyReq request)
    {
        var customer = ShopCatalogue.Renew(context);
        if (customer.RescuePark <= 0 || customer.RescuePark != request.StadiumId)
            return RequestRouter.Refuse(Result.SpecialGoldPackNotExists);
        var park = context.Tables.BaseballStadiumTable.Get(request.StadiumId)!;
        if (!context.Wallet.Pay(WalletChangeReason.Purchase, cash: Price(context, park)))
            return RequestRouter.Refuse(Result.SpecialGoldPackInsufficientCash);
        customer.RescuePark = -1; // no further offer today
        context.Wallet.Earn(WalletChangeReason.Purchase, gold: GoldOf(context, park));
        return context.WithBalance(new InducePurchaseBuyRes());
    }

    static int GoldOf(RequestContext context, BaseballStadium park) => park.EntranceFee * context.Rules.RescueDuels;

    /// <summary>
    /// Returns today's lowest price in gems for at least this much gold, and the gold that the player would get. Only packs of
    /// the same size are combined.
    /// </summary>
    static (int Gems, int Gold) GetShopPrice(RequestContext context, int gold) =>
        ShopCatalogue.Products(context).Where(static row => row.ProductType == (int)ProductType.Gold).Select(pack =>
        {
            var packs = (gold + pack.ProductValue - 1) / pack.ProductValue;
            return (Gems: packs * (int)ShopCatalogue.PriceOf(context, pack).Value, Gold: packs * pack.ProductValue);
        }).MinBy(static packs => (packs.Gems, -packs.Gold));

    static int Price(RequestContext context, BaseballStadium park) => Math.Max(
        1, GoldOf(context, park) / context.Rules.RescueGoldForAGem * (100 - context.Rules.RescueDiscountPercent) / 100);
}
