using Swingvale;
using SwingvaleGame;
using SwingvaleTable;

namespace Server;

/// <summary>Once a day, a player who can't pay for his ballpark any more is offered gold for fewer gems.</summary>
static class RescueOffer
{
    /// <summary>The offer covers so many entrance fees.</summary>
    const int Duels = 20;

    const int GoldForAGem = 50;
    const int DiscountPercent = 50;

    public static void Register(Routes routes)
    {
        routes.On<InducePurchaseCheckReq>(Check);
        routes.On<InducePurchaseBuyReq>(Buy);
    }

    static ProtocolRes Check(Visit visit, InducePurchaseCheckReq request)
    {
        var customer = Catalogue.Renew(visit);
        if (customer.RescuePark != 0 || visit.Tables.BaseballStadiumTable.Get(request.StadiumId) is not { EntranceFee: > 0 } park
            || visit.Wallet.AllGold >= park.EntranceFee)
            return new InducePurchaseCheckRes();
        customer.RescuePark = park.StadiumId;
        return new InducePurchaseCheckRes
        {
            IsOpen = true,
            StadiumId = park.StadiumId,
            OriginPrice = FullPrice(park),
            Price = Price(park),
            ProductValue = GoldOf(park),
            ProductBonusRate = DiscountPercent,
        };
    }

    static ProtocolRes Buy(Visit visit, InducePurchaseBuyReq request)
    {
        var customer = Catalogue.Renew(visit);
        if (customer.RescuePark <= 0 || customer.RescuePark != request.StadiumId)
            return Routes.Refuse(Result.SpecialGoldPackNotExists);
        var park = visit.Tables.BaseballStadiumTable.Get(request.StadiumId)!;
        if (!visit.Wallet.Pay(Reason.Purchase, cash: Price(park)))
            return Routes.Refuse(Result.SpecialGoldPackInsufficientCash);
        customer.RescuePark = -1; // it comes once a day
        visit.Wallet.Earn(Reason.Purchase, gold: GoldOf(park));
        return visit.Balanced(new InducePurchaseBuyRes());
    }

    static int GoldOf(BaseballStadium park) => park.EntranceFee * Duels;

    static int FullPrice(BaseballStadium park) => Math.Max(2, GoldOf(park) / GoldForAGem);

    static int Price(BaseballStadium park) => FullPrice(park) * (100 - DiscountPercent) / 100;
}
