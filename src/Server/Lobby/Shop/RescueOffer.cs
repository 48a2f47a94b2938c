using Swingvale;
using SwingvaleGame;
using SwingvaleTable;

namespace Server;

/// <summary>
/// A player who can't pay for their ballpark any more is offered gold for fewer gems. They can take it once a day; until then it
/// is made each time that the game asks, since an answer may get lost.
/// </summary>
static class RescueOffer
{
    public static void Register(Routes routes)
    {
        routes.On<InducePurchaseCheckReq>(Check);
        routes.On<InducePurchaseBuyReq>(Buy);
    }

    static ProtocolRes Check(Visit visit, InducePurchaseCheckReq request)
    {
        var customer = Catalogue.Renew(visit);
        if (customer.RescuePark < 0 || visit.Tables.BaseballStadiumTable.Get(request.StadiumId) is not { EntranceFee: > 0 } park
            || !visit.Account.Parks.Has(park.StadiumId) || visit.Wallet.AllGold >= park.EntranceFee
            || visit.Account.Entrances.Count > 0) // a fee that may still come back, or bring a prize
        {
            return new InducePurchaseCheckRes();
        }

        customer.RescuePark = park.StadiumId;
        return new InducePurchaseCheckRes
        {
            IsOpen = true,
            StadiumId = park.StadiumId,
            OriginPrice = ShopPrice(visit, park),
            Price = Price(visit, park),
            ProductValue = GoldOf(visit, park),
            ProductBonusRate = (ShopPrice(visit, park) * 100 / Price(visit, park)) - 100, // more gold for as many gems
        };
    }

    static ProtocolRes Buy(Visit visit, InducePurchaseBuyReq request)
    {
        var customer = Catalogue.Renew(visit);
        if (customer.RescuePark <= 0 || customer.RescuePark != request.StadiumId)
            return Routes.Refuse(Result.SpecialGoldPackNotExists);
        var park = visit.Tables.BaseballStadiumTable.Get(request.StadiumId)!;
        if (!visit.Wallet.Pay(Reason.Purchase, cash: Price(visit, park)))
            return Routes.Refuse(Result.SpecialGoldPackInsufficientCash);
        customer.RescuePark = -1; // it comes once a day
        visit.Wallet.Earn(Reason.Purchase, gold: GoldOf(visit, park));
        return visit.Balanced(new InducePurchaseBuyRes());
    }

    static int GoldOf(Visit visit, BaseballStadium park) => park.EntranceFee * visit.Rules.RescueDuels;

    /// <summary>What the shop asks today for so much gold, in the size of pack that is the cheapest for it.</summary>
    static int ShopPrice(Visit visit, BaseballStadium park)
    {
        var packs = Catalogue.Products(visit).Where(static row => row.ProductType == (int)ProductType.Gold);
        var least = packs.Min(pack =>
            MathF.Ceiling(GoldOf(visit, park) / (float)pack.ProductValue) * Catalogue.PriceOf(visit, pack).Value);
        return Math.Max(Price(visit, park), (int)least);
    }

    static int Price(Visit visit, BaseballStadium park) => Math.Max(
        1, GoldOf(visit, park) / visit.Rules.RescueGoldForAGem * (100 - visit.Rules.RescueDiscountPercent) / 100);
}
