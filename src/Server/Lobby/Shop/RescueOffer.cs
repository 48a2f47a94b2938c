using Swingvale;
using SwingvaleGame;
using SwingvaleTable;

namespace Server;

/// <summary>
/// An offer of discounted gold for a player who can't afford the entrance fee of their ballpark. It can be used once a day. Until
/// then, the offer is repeated whenever the game asks, since a response can get lost.
/// </summary>
static class RescueOffer
{
    public static void Register(Routes routes)
    {
        routes.On<InducePurchaseCheckReq>(Check);
        routes.On<InducePurchaseBuyReq>(Buy);
    }

    static ProtocolRes Check(RequestContext visit, InducePurchaseCheckReq request)
    {
        var customer = Catalogue.Renew(visit);
        if (customer.RescuePark < 0 || visit.Tables.BaseballStadiumTable.Get(request.StadiumId) is not { EntranceFee: > 0 } park
            || !visit.Account.Parks.Has(park.StadiumId) || visit.Wallet.AllGold >= park.EntranceFee
            || visit.Account.Entrances.Count > 0) // the open fee may be refunded or win a prize
        {
            return new InducePurchaseCheckRes();
        }

        customer.RescuePark = park.StadiumId;
        var (price, gold) = (Price(visit, park), GoldOf(visit, park));
        var shop = InShop(visit, gold);
        return new InducePurchaseCheckRes
        {
            IsOpen = true,
            StadiumId = park.StadiumId,
            OriginPrice = Math.Max(price, shop.Gems),
            Price = price,
            ProductValue = gold,
            ProductBonusRate = Math.Max(0, (int)(100f * gold / price * shop.Gems / shop.Gold) - 100), // compared with the shop
        };
    }

    static ProtocolRes Buy(RequestContext visit, InducePurchaseBuyReq request)
    {
        var customer = Catalogue.Renew(visit);
        if (customer.RescuePark <= 0 || customer.RescuePark != request.StadiumId)
            return Routes.Refuse(Result.SpecialGoldPackNotExists);
        var park = visit.Tables.BaseballStadiumTable.Get(request.StadiumId)!;
        if (!visit.Wallet.Pay(Reason.Purchase, cash: Price(visit, park)))
            return Routes.Refuse(Result.SpecialGoldPackInsufficientCash);
        customer.RescuePark = -1; // used for today
        visit.Wallet.Earn(Reason.Purchase, gold: GoldOf(visit, park));
        return visit.Balanced(new InducePurchaseBuyRes());
    }

    static int GoldOf(RequestContext visit, BaseballStadium park) => park.EntranceFee * visit.Rules.RescueDuels;

    /// <summary>
    /// Returns the lowest price in gems for which the shop sells at least this much gold today, and the gold
    /// that the player would get for it.
    /// </summary>
    static (int Gems, int Gold) InShop(RequestContext visit, int gold) =>
        Catalogue.Products(visit).Where(static row => row.ProductType == (int)ProductType.Gold).Select(pack =>
        {
            var packs = (gold + pack.ProductValue - 1) / pack.ProductValue;
            return (Gems: packs * (int)Catalogue.PriceOf(visit, pack).Value, Gold: packs * pack.ProductValue);
        }).MinBy(static packs => (packs.Gems, -packs.Gold));

    static int Price(RequestContext visit, BaseballStadium park) => Math.Max(
        1, GoldOf(visit, park) / visit.Rules.RescueGoldForAGem * (100 - visit.Rules.RescueDiscountPercent) / 100);
}
