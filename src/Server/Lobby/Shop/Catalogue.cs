/*
 * Builds the shop page for one player from the product tables and the shop data stored in the
 * player's account. Show first has Renew bring that data to the current gift day, then turns
 * products, card offers, balls, packages and the free box into one response. The two PriceOf
 * overloads feed the two Describe overloads, which copy the resulting price and the purchase
 * counts into the form that the game reads. Code that reads the day's card offers or the free gift
 * flag needs Renew to have run first, because until then they can belong to an earlier day.
 */
using Swingvale;
using SwingvaleGame;
using SwingvaleTable;

namespace Server;

/// <summary>The products that the shop offers today.</summary>
static class Catalogue
{
    /// <summary>Number of free boxes per day.</summary>
    const int FreeBoxes = 1;

    /// <summary>
    /// Although it answers a query, this changes the account: it stores the language and may start
    /// a new shop day.
    /// </summary>
    public static ShopProductListGetRes Show(RequestContext visit, ShopProductListGetReq request)
    {
        // Stored before the products are described, because NameOf reads the language from the
        // profile.
        visit.Account.Profile.Language = request.Language;
        var customer = Renew(visit);
        // A sold-out card offer stays in the list, but one that can still be bought is hidden once
        // its count exceeds the copies the player is missing. For example, an unsold offer of 10
        // cards disappears when only 6 are needed, while one with 1 of 1 bought remains.
        return new()
        {
            ProductInfos = [.. Products(visit).Select(row => Describe(visit, row))],
            RefreshRemainTime = visit.UntilGiftDay,
            ShopCardInfos = [.. customer.Cards
                .Where(offer => offer.Bought >= offer.Limit || CardOffers.IsUseful(visit, offer)).Select(
                    offer => Describe(visit, offer))],
            ShopBallInfos = BallOffers.List(visit),
            PackageInfos = [.. Packages.OnSale(visit).Select((row, place) => Packages.Describe(visit, row, place))],
            DailyFreeGoods = new()
            {
                RewardType = RewardType.Box,
                RewardId = FreeBox(visit),
                StadiumId = ParkRules.Farthest(visit),
                Count = FreeBoxes,
                Purchased = customer.FreeGiftTaken,
            },
            ShopTabs = [.. Tabs(visit)],
            NationalSaleRemainTime = NationSale.Left(visit),
        };
    }

    /// <summary>Returns the player's shop data. On a new day, new offers are drawn first.</summary>
    public static Customer Renew(RequestContext visit)
    {
        var customer = visit.Account.Customer;
        // This comes before the day check so that callers get a value even when nothing else is
        // renewed, and so that reading Value further down can't fail.
        customer.Cents ??= visit.Rules.StartCents;
        // Later calls on the same day stop here. Drawing is random, so without this check each
        // visit would replace the offers and forget what was bought from them.
        if (customer.Day == visit.GiftDay)
            return customer;
        customer.Day = visit.GiftDay;
        customer.FreeGiftTaken = false;
        if (customer.RescuePark < 0)
            customer.RescuePark = 0; // an open offer stays, because the player may still be buying gems for it
        // Filled once per renewal, however many days have passed since the previous one.
        customer.Cents = PiggyBank.Fill(customer.Cents.Value, visit.Rules);
        // Purchase counts of cards are part of the offers and vanish with them. Customer.Bought
        // isn't cleared here, so the limits of other products carry over from day to day.
        customer.Cards.Clear();
        customer.Cards.AddRange(CardOffers.Draw(visit));
        return customer;
    }

    /// <summary>Returns the gold, gems and boxes that the player can buy today.</summary>
    public static IEnumerable<ShopBasic> Products(RequestContext visit) =>
        visit.Tables.ShopBasicTable.Container.Where(
            row => row.Enable && row.ProductType != (int)ProductType.Card && IsDay(row, visit.GiftDay.DayOfWeek)
                && visit.Account.Customer.MayBuy(row.ProductId, row.BuyLimitCount));

    public static Price PriceOf(RequestContext visit, ShopBasic row) =>
        Price.Of(visit, row.PriceType, row.PriceValue, row.PriceBasicValue);

    /// <summary>
    /// An offer stores a single gold price, which serves as both the current and the basic price.
    /// </summary>
    public static Price PriceOf(RequestContext visit, CardOffer offer) =>
        Price.Of(visit, PriceType.Gold, offer.Price, offer.Price);

    public static int FreeBox(RequestContext visit) => Boxes.IdOf(visit, RewardBoxType.Daily_Box, BoxSource.Shelf);

    /// <summary>
    /// Returns a product's name in the player's language, or in English if the game doesn't support that language.
    /// </summary>
    public static string NameOf(RequestContext visit, IProduct product) =>
        SupportedLanguage.Of(visit.Account.Profile.Language)?.ProductName(product) ?? product.ProductNameEn;

    /// <summary>Returns whether a product is on sale on a weekday. A product without any weekdays is always on sale.</summary>
    static bool IsDay(ShopBasic row, DayOfWeek day)
    {
        // The order must match DayOfWeek, which starts with Sunday as 0. Wednesday is 3 and so
        // reads WeekWed.
        bool[] days = [row.WeekSun, row.WeekMon, row.WeekTue, row.WeekWed, row.WeekThu, row.WeekFri, row.WeekSat];
        // With only WeekSat set, Monday gives false, because the array contains a true value
        // elsewhere.
        return days[(int)day] || !days.Contains(true);
    }

    /// <summary>Returns the badges on the shop's tabs. Tabs are numbered from 1.</summary>
    static IEnumerable<Swingvale.ShopTab> Tabs(RequestContext visit)
    {
        // The discount for top countries needs no badge, because the game shows it above all tabs.
        const int packages = 5;
        // One badge is enough, no matter how many packages on sale carry the event stamp.
        if (Packages.OnSale(visit).Any(row => row.StampType == (int)StampType.Event))
            yield return new() { TabType = packages, StampType = StampType.Event };
    }

    static ProductInfo Describe(RequestContext visit, ShopBasic row)
    {
        var price = PriceOf(visit, row);
        var (goldMin, goldMax) = ProductDelivery.GoldIn(visit, row);
        // SupremeCardGrade takes the last pile that isn't empty, so it depends on CardsIn listing
        // the grades in ascending order. If no pile holds cards, LastOrDefault returns a default
        // tuple, and the grade is the enum's zero value.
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
            BuyCount = visit.Account.Customer.Bought.GetValueOrDefault(row.ProductId),
            BuyLimit = row.BuyLimitCount,
            ProductName = NameOf(visit, row),
            ProductResource = row.ProductResource,
            StampType = (StampType)row.StampType,
            AcquisitionNormal = row.AcquisitionNormal,
            AcquisitionMinor = row.AcquisitionMinor,
            AcquisitionMajor = row.AcquisitionMajor,
            AcquisitionAllStar = row.AcquisitionAllstar,
            AcquisitionLegend = row.AcquisitionLegend,
            BonusAcquisitionNormal = ProductDelivery.BonusOn(visit, row.AcquisitionNormal),
            BonusAcquisitionMinor = ProductDelivery.BonusOn(visit, row.AcquisitionMinor),
            BonusAcquisitionMajor = ProductDelivery.BonusOn(visit, row.AcquisitionMajor),
            BonusAcquisitionAllStar = ProductDelivery.BonusOn(visit, row.AcquisitionAllstar),
            BonusAcquisitionLegend = ProductDelivery.BonusOn(visit, row.AcquisitionLegend),
            AcquisitionGoldMin = goldMin,
            AcquisitionGoldMax = goldMax,
            SupremeCardGrade = (Swingvale.GradeType)ProductDelivery.CardsIn(row).LastOrDefault(pile => pile.Count > 0).Grade,
            ProbabilityType = row.ProductType == (int)ProductType.Chest ? ProbabilityType.Guarantee : ProbabilityType.None,
            ProductCodeGoogle = row.ProductCodeGoogle,
            ProductCodeApple = row.ProductCodeApple,
            StadiumId = ParkRules.Farthest(visit),
        };
    }

    static ShopCardInfo Describe(RequestContext visit, CardOffer offer)
    {
        // Calculated once, so that the value, discount and rank in the response belong to the same
        // price.
        var price = PriceOf(visit, offer);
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
