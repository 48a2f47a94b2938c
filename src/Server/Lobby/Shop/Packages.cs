using Swingvale;
using SwingvaleTable;

namespace Server;

/// <summary>Determines when packages are on sale and when a player can buy one again.</summary>
static class Packages
{
    static readonly PackageTerms always = new();

    /// <summary>
    /// Returns all packages that the shop shows, including those that are sold out or can't be bought again yet.
    /// </summary>
    public static IEnumerable<PackageBasic> OnSale(RequestContext visit) =>
        visit.Prizes.Packages.Container.Where(row => row.Enable && EndOf(visit, row) > visit.Now);

    public static bool CanBuy(RequestContext visit, PackageBasic row) => Refusal(visit, row) == Result.OK;

    /// <summary>Returns <see cref="Result.OK"/>, or the reason why the player can't buy a package now.</summary>
    public static Result Refusal(RequestContext visit, PackageBasic row) => !row.Enable ? Result.PackageExpired
        : EndOf(visit, row) <= visit.Now
            ? TermsOf(visit, row).EveryDays > 0 ? Result.PackageNotSalesTerm : Result.PackageExpired
        : WaitOf(visit, row) > TimeSpan.FromDays(1) ? Result.PackageCoolTime
        : row.BuyLimitCount > 0 && BoughtOf(visit, row) >= row.BuyLimitCount ? Result.PackageSoldOut
        : Result.OK;

    public static void Count(RequestContext visit, PackageBasic row)
    {
        var customer = visit.Account.Customer;
        customer.Bought[row.ProductId] = BoughtOf(visit, row) + 1;
        customer.LastBought[row.ProductId] = visit.GiftDay;
    }

    public static PackageInfo Describe(RequestContext visit, PackageBasic row, int place)
    {
        var terms = TermsOf(visit, row);
        var price = Price.Of(visit, row.PriceType, row.PriceValue, row.PriceBasicValue);
        var contents = ProductDelivery.ContentsOf(visit, row).ToList();
        return new()
        {
            ProductId = row.ProductId,
            PackageType = (PackageType)terms.PackageType,
            StampType = (StampType)row.StampType,
            StampValue = terms.StampValue,
            PriceType = price.Type,
            PriceBasicValue = (decimal)price.Basic,
            PriceValue = (decimal)price.Value,
            PriceDiscountRatio = price.Discount,
            PreviousNationalRank = price.NationRank,
            BuyCount = BoughtOf(visit, row),
            BuyLimit = row.BuyLimitCount,
            TotalCount = contents.Sum(content => content.Count * Math.Max(1, content.Days)),
            RemainTime = terms.SaleDays > 0 ? visit.Until(EndOf(visit, row)) : TimeSpan.Zero,
            IsLimitTime = terms.SaleDays > 0,
            PurchaseRemainTime = WaitOf(visit, row),
            CoolTimeDay = terms.CoolTimeDay,
            ProductName = Catalogue.NameOf(visit, row),
            ProductResource = row.ProductResource,
            ProductCodeGoogle = row.ProductCodeGoogle,
            ProductCodeApple = row.ProductCodeApple,
            UIPosition = place,
            PackageItemInfos = [.. contents.Select((item, index) => new PackageItemInfo
            {
                PackageItemId = index + 1,
                ItemType = (ItemKind)item.ItemType,
                ItemId = item.BesbasicId,
                ItemCount = item.Count,
                ProvideTerm = item.Days,
                ProvideAccessType = item.Days > 0 ? PackageProvideAccessType.Connect : PackageProvideAccessType.None,
            })],
        };
    }

    static PackageTerms TermsOf(RequestContext visit, PackageBasic row) =>
        visit.Prizes.PackageTerms.Item(row.ProductId) ?? always;

    /// <summary>Returns how often the player has bought a package in the current sale. Every sale has its own limit.</summary>
    static int BoughtOf(RequestContext visit, PackageBasic row)
    {
        var customer = visit.Account.Customer;
        return customer.LastBought.TryGetValue(row.ProductId, out var last) && last < BeginOf(visit, row)
            ? 0
            : customer.Bought.GetValueOrDefault(row.ProductId);
    }

    /// <summary>
    /// Returns the time until the package has paid out its last daily items. The player can buy it again on that last day.
    /// </summary>
    static TimeSpan WaitOf(RequestContext visit, PackageBasic row) =>
        visit.Account.Customer.LastBought.TryGetValue(row.ProductId, out var last)
            && TermsOf(visit, row).CoolTimeDay is > 0 and var days
            ? visit.Until(DailyReset.BeginOf(last.AddDays(days)))
            : TimeSpan.Zero;

    /// <summary>
    /// Returns the first day of the current sale. A sale that isn't repeated starts on the day on which the account was created.
    /// </summary>
    static DateTime BeginOf(RequestContext visit, PackageBasic row)
    {
        var terms = TermsOf(visit, row);
        if (terms.SaleDays == 0)
            return DateTime.MinValue;
        return terms.EveryDays == 0
            ? DailyReset.Of(visit.Account.Created)
            : visit.GiftDay.AddDays(-(visit.GiftDay - DateTime.UnixEpoch).Days % terms.EveryDays);
    }

    static DateTimeOffset EndOf(RequestContext visit, PackageBasic row) => TermsOf(visit, row).SaleDays is > 0 and var days
        ? DailyReset.BeginOf(BeginOf(visit, row).AddDays(days))
        : DateTimeOffset.MaxValue;
}
