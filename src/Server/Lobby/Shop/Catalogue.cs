using Swingvale;
using SwingvaleGame;
using SwingvaleTable;

namespace Server;

/// <summary>What the shop has today.</summary>
static class Catalogue
{
    /// <summary>The free box of the day.</summary>
    const int FreeBoxes = 1;

    public static ShopProductListGetRes Show(Visit visit, ShopProductListGetReq request)
    {
        visit.Account.Profile.Language = request.Language;
        var customer = Renew(visit);
        return new()
        {
            ProductInfos = [.. Products(visit).Select(row => Describe(visit, row))],
            RefreshRemainTime = visit.UntilTomorrow,
            ShopCardInfos = [.. customer.Cards
                .Where(offer => offer.Bought >= offer.Limit || CardOffers.IsUseful(visit, offer)).Select(Describe)],
            ShopBallInfos = BallOffers.List(visit),
            PackageInfos = [.. Packages(visit).Select((row, place) => Describe(visit, row, place))],
            DailyFreeGoods = new()
            {
                RewardType = RewardType.Box,
                RewardId = FreeBox(visit),
                StadiumId = ParkRules.Farthest(visit),
                Count = FreeBoxes,
                Purchased = customer.FreeGiftTaken,
            },
            ShopTabs = [],
        };
    }

    /// <summary>The player as the shop knows him, with today's offers.</summary>
    public static Customer Renew(Visit visit)
    {
        var customer = visit.Account.Customer;
        if (customer.Day == visit.Today)
            return customer;
        customer.Day = visit.Today;
        customer.FreeGiftTaken = false;
        customer.RescuePark = 0;
        customer.Cards.Clear();
        customer.Cards.AddRange(CardOffers.Draw(visit));
        return customer;
    }

    /// <summary>Gold, gems and chests that the player may buy today.</summary>
    public static IEnumerable<ShopBasic> Products(Visit visit) =>
        visit.Tables.ShopBasicTable.Container.Where(
            row => row.Enable && row.ProductType != (int)ProductType.Card && IsDay(row, visit.Today.DayOfWeek)
                && visit.Account.Customer.MayBuy(row.ProductId, row.BuyLimitCount));

    /// <summary>Packages that the player may still buy.</summary>
    public static IEnumerable<PackageBasic> Packages(Visit visit) =>
        visit.Prizes.Packages.Container.Where(row => row.Enable && visit.Account.Customer.MayBuy(row.ProductId, row.BuyLimitCount));

    public static int FreeBox(Visit visit) => Boxes.IdOf(visit, RewardBoxType.Daily_Box, BoxPlace.Shelf);

    public static string NameOf(Visit visit, PackageBasic package) => Name(
        visit, package.ProductNameEn, package.ProductNameKr, package.ProductNameJp, package.ProductNameTw, package.ProductNameEs);

    /// <summary>A row without days is on sale on all of them.</summary>
    static bool IsDay(ShopBasic row, DayOfWeek day)
    {
        bool[] days = [row.WeekSun, row.WeekMon, row.WeekTue, row.WeekWed, row.WeekThu, row.WeekFri, row.WeekSat];
        return days[(int)day] || !days.Contains(true);
    }

    static ProductInfo Describe(Visit visit, ShopBasic row) => new()
    {
        ProductId = row.ProductId,
        PriceType = (PriceType)row.PriceType,
        PriceValue = row.PriceValue,
        PriceBasicValue = row.PriceBasicValue,
        PriceDiscountRatio = row.PriceDiscountRatio,
        ProductType = (ProductType)row.ProductType,
        ProductValue = row.ProductValue,
        ProductBonusRatio = row.ProductBonusRatio,
        ProductBonus = row.ProductBonusValue,
        ProductBasicValue = row.ProductBasicValue,
        BuyCount = visit.Account.Customer.Bought.GetValueOrDefault(row.ProductId),
        BuyLimit = row.BuyLimitCount,
        ProductName = Name(visit, row.ProductNameEn, row.ProductNameKr, row.ProductNameJp, row.ProductNameTw, row.ProductNameEs),
        ProductResource = row.ProductResource,
        StampType = (StampType)row.StampType,
        AcquisitionNormal = row.AcquisitionNormal,
        AcquisitionMinor = row.AcquisitionMinor,
        AcquisitionMajor = row.AcquisitionMajor,
        AcquisitionAllStar = row.AcquisitionAllstar,
        AcquisitionLegend = row.AcquisitionLegend,
        ProductCodeGoogle = row.ProductCodeGoogle,
        ProductCodeApple = row.ProductCodeApple,
        StadiumId = ParkRules.Farthest(visit),
    };

    static ShopCardInfo Describe(CardOffer offer) => new()
    {
        BesBasicId = offer.CardId,
        PriceType = PriceType.Gold,
        PriceValue = offer.Price,
        PriceBasicValue = offer.Price,
        CardType = offer.Type,
        CardCount = offer.Count,
        BuyCount = offer.Bought,
        BuyLimit = offer.Limit,
    };

    static PackageInfo Describe(Visit visit, PackageBasic row, int place) => new()
    {
        ProductId = row.ProductId,
        PackageType = row.BuyLimitCount > 0 ? PackageType.CountLimited : PackageType.Package,
        StampType = (StampType)row.StampType,
        PriceType = (PriceType)row.PriceType,
        PriceBasicValue = (decimal)row.PriceBasicValue,
        PriceValue = (decimal)row.PriceValue,
        PriceDiscountRatio = row.PriceDiscountRatio,
        BuyCount = visit.Account.Customer.Bought.GetValueOrDefault(row.ProductId),
        BuyLimit = row.BuyLimitCount,
        ProductName = NameOf(visit, row),
        ProductResource = row.ProductResource,
        ProductCodeGoogle = row.ProductCodeGoogle,
        ProductCodeApple = row.ProductCodeApple,
        UIPosition = place,
        PackageItemInfos = [.. Goods.ContentsOf(visit, row).Select((item, index) => new PackageItemInfo
        {
            PackageItemId = index + 1,
            ItemType = (ItemKind)item.ItemType,
            ItemId = item.BesbasicId,
            ItemCount = item.Count,
            ProvideTerm = item.Days,
            ProvideAccessType = item.Days > 0 ? PackageProvideAccessType.Connect : PackageProvideAccessType.None,
        })],
    };

    static string Name(Visit visit, string english, string korean, string japanese, string chinese, string spanish) =>
        visit.Account.Profile.Language switch
        {
            Language.Korean => korean,
            Language.Japanese => japanese,
            Language.ChineseTraditional => chinese,
            Language.Spanish => spanish,
            _ => english,
        };
}
