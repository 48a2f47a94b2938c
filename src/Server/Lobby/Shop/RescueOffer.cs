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
            || visit.Wallet.AllGold >= park.EntranceFee)
        {
            return new InducePurchaseCheckRes();
        }

        customer.RescuePark = park.StadiumId;
        return new InducePurchaseCheckRes
        {
            IsOpen = true,
            StadiumId = park.StadiumId,
            OriginPrice = FullPrice(visit, park),
            Price = Price(visit, park),
            ProductValue = GoldOf(visit, park),
            ProductBonusRate = (FullPrice(visit, park) * 100 / Price(visit, park)) - 100, // more gold for as many gems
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

    static int FullPrice(Visit visit, BaseballStadium park) => Math.Max(2, GoldOf(visit, park) / visit.Rules.RescueGoldForAGem);

    static int Price(Visit visit, BaseballStadium park) =>
        Math.Max(1, FullPrice(visit, park) * (100 - visit.Rules.RescueDiscountPercent) / 100);
}
