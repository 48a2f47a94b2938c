using Swingvale;
using SwingvaleGame;
using SwingvaleTable;

namespace Server;

/// <summary>The products that the shop offers today.</summary>
static class ShopCatalogue
{
    const int FreeBoxes = 1;

    public static ShopProductListGetRes Show(RequestContext context, ShopProductListGetReq request)
    {
        context.Account.Profile.Language = request.Language;
        var customer = Renew(context);
        return new()
        {
            ProductInfos = [.. Products(context).Select(row => Describe(context, row))],
            RefreshRemainTime = context.UntilGiftDay,
            ShopCardInfos = [.. customer.Cards
                .Where(offer => offer.Bought >= offer.Limit || CardOffers.IsUseful(context, offer)).Select(
                    offer => Describe(context, offer))],
            ShopBallInfos = BallOffers.List(context),
            PackageInfos = [.. ShopPackageService.OnSale(context)
                .Select((row, place) => ShopPackageService.Describe(context, row, place))],
            DailyFreeGoods = new()
            {
                RewardType = RewardType.Box,
                RewardId = GetFreeBoxId(context),
                StadiumId = ParkProgression.GetLastParkId(context),
                Count = FreeBoxes,
                Purchased = customer.FreeGiftTaken,
            },
            ShopTabs = [.. Tabs(context)],
            NationalSaleRemainTime = CountryRankingDiscount.GetTimeLeft(context),
        };
    }

    /// <summary>Returns the player's shop data. On a new day, new offers are drawn first.</summary>
    public static PlayerShopState Renew(RequestContext context)
    {
        var customer = context.Account.Customer;
        customer.Cents ??= context.Rules.StartCents;
        if (customer.Day == context.GiftDay)
            return customer;
        customer.Day = context.GiftDay;
        customer.FreeGiftTaken = false;
        if (customer.RescuePark < 0)
            // A negative value means that the player has bought the discounted gold. Reset it, because a new day allows a new
            // offer. An offer that hasn't been bought stays open, because the player may be buying the gems for it right now.
            customer.RescuePark = 0;
        customer.Cents = ToyMoneyWallet.Fill(customer.Cents.Value, context.Rules);
        customer.Cards.Clear();
        customer.Cards.AddRange(CardOffers.Draw(context));
        return customer;
    }

    /// <summary>Returns the gold, gems and boxes that the player can buy today.</summary>
    public static IEnumerable<ShopBasic> Products(RequestContext context) =>
        context.Tables.ShopBasicTable.Container.Where(
            row => row.Enable && row.ProductType != (int)ProductType.Card && IsSoldOn(row, context.GiftDay.DayOfWeek)
                && context.Account.Customer.CanBuy(row.ProductId, row.BuyLimitCount));

    public static ShopPrice PriceOf(RequestContext context, ShopBasic row) =>
        ShopPrice.Of(context, row.PriceType, row.PriceValue, row.PriceBasicValue);

    public static ShopPrice PriceOf(RequestContext context, CardOffer offer) =>
        ShopPrice.Of(context, PriceType.Gold, offer.Price, offer.Price);

    public static int GetFreeBoxId(RequestContext context) =>
        RewardBoxService.GetBoxId(context, RewardBoxType.Daily_Box, RewardBoxOccasion.General);

    /// <summary>Returns a product's name in the player's language, or in English if that language isn't supported.</summary>
    public static string NameOf(RequestContext context, IProduct product) =>
        SupportedLanguage.Of(context.Account.Profile.Language)?.ProductName(product) ?? product.ProductNameEn;

    /// <summary>Returns whether a product is on sale on a weekday. A product without any weekdays is always on sale.</summary>
    static bool IsSoldOn(ShopBasic row, DayOfWeek day)
    {
        bool[] days = [row.WeekSun, row.WeekMon, row.WeekTue, row.WeekWed, row.WeekThu, row.WeekFri, row.WeekSat];
        return days[(int)day] || !days.Contains(true);
    }

    /// <summary>Returns the badges on the shop's tabs. Tabs are numbered from 1.</summary>
    static IEnumerable<Swingvale.ShopTab> Tabs(RequestContext context)
    {
        const int packages = 5;
        if (ShopPackageService.OnSale(context).Any(row => row.StampType == (int)StampType.Event))
            yield return new() { TabType = packages, StampType = StampType.Event };
    }

    static ProductInfo Describe(RequestContext context, ShopBasic row)
    {
        var price = PriceOf(context, row);
        var (goldMin, goldMax) = ProductDelivery.GetGoldRange(context, row);
        return new()
        {
            ProductId = row.ProductId,
            PriceType = price.Type,
            PriceValue = price.Value,
            PriceBasicValue = price.Basic,
            PriceDiscountRatio = price.Discount,
            PreviousNationalRank = price.NationRank,
            ProductType = (ProductType)row.ProductType,
            ProductValue = row.ProductValue,
            ProductBonusRatio = row.ProductBonusRatio,
            ProductBonus = row.ProductBonusValue,
            ProductBasicValue = row.ProductBasicValue,
            BuyCount = context.Account.Customer.Bought.GetValueOrDefault(row.ProductId),
            BuyLimit = row.BuyLimitCount,
            ProductName = NameOf(context, row),
            ProductResource = row.ProductResource,
            StampType = (StampType)row.StampType,
            AcquisitionNormal = row.AcquisitionNormal,
            AcquisitionMinor = row.AcquisitionMinor,
            AcquisitionMajor = row.AcquisitionMajor,
            AcquisitionAllStar = row.AcquisitionAllstar,
            AcquisitionLegend = row.AcquisitionLegend,
            BonusAcquisitionNormal = ProductDelivery.GetBonusCards(context, row.AcquisitionNormal),
            BonusAcquisitionMinor = ProductDelivery.GetBonusCards(context, row.AcquisitionMinor),
            BonusAcquisitionMajor = ProductDelivery.GetBonusCards(context, row.AcquisitionMajor),
            BonusAcquisitionAllStar = ProductDelivery.GetBonusCards(context, row.AcquisitionAllstar),
            BonusAcquisitionLegend = ProductDelivery.GetBonusCards(context, row.AcquisitionLegend),
            AcquisitionGoldMin = goldMin,
            AcquisitionGoldMax = goldMax,
            SupremeCardGrade =
                (Swingvale.GradeType)ProductDelivery.GetCardCounts(row).LastOrDefault(cards => cards.Count > 0).Grade,
            ProbabilityType = row.ProductType == (int)ProductType.Chest ? ProbabilityType.Guarantee : ProbabilityType.None,
            ProductCodeGoogle = row.ProductCodeGoogle,
            ProductCodeApple = row.ProductCodeApple,
            StadiumId = ParkProgression.GetLastParkId(context),
        };
    }

    static ShopCardInfo Describe(RequestContext context, CardOffer offer)
    {
        var price = PriceOf(context, offer);
        return new()
        {
            BesBasicId = offer.CardId,
            PriceType = price.Type,
            PriceValue = (int)price.Value,
            PriceBasicValue = offer.Price,
            PriceDiscountRatio = price.Discount,
            PreviousNationalRank = price.NationRank,
            CardType = offer.Type,
            CardCount = offer.Count,
            BuyCount = offer.Bought,
            BuyLimit = offer.Limit,
        };
    }
}
