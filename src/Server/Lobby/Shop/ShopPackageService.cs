using Swingvale;
using SwingvaleTable;

namespace Server;

/// <summary>Determines when packages are on sale and when a player can buy one again.</summary>
static class ShopPackageService
{
    static readonly PackageTerms defaultTerms = new();

    /// <summary>Returns all packages that are on sale, including those that the player can't buy at the moment.</summary>
    public static IEnumerable<PackageBasic> OnSale(RequestContext context) =>
        context.ServerTables.Packages.Container.Where(row => row.Enable && GetSaleEnd(context, row) > context.Now);

    public static bool CanBuy(RequestContext context, PackageBasic row) => GetRefusalReason(context, row) == Result.OK;

    /// <summary>Returns <see cref="Result.OK"/>, or the reason why the player can't buy a package now.</summary>
    public static Result GetRefusalReason(RequestContext context, PackageBasic row) => !row.Enable ? Result.PackageExpired
        : GetSaleEnd(context, row) <= context.Now
            ? GetTerms(context, row).EveryDays > 0 ? Result.PackageNotSalesTerm : Result.PackageExpired
        : GetCooldown(context, row) > TimeSpan.FromDays(1) ? Result.PackageCoolTime
        : row.BuyLimitCount > 0 && GetPurchaseCount(context, row) >= row.BuyLimitCount ? Result.PackageSoldOut
        : Result.OK;

    public static void Count(RequestContext context, PackageBasic row)
    {
        var customer = context.Account.Customer;
        customer.Bought[row.ProductId] = GetPurchaseCount(context, row) + 1;
        customer.LastBought[row.ProductId] = context.GiftDay;
    }

    public static PackageInfo Describe(RequestContext context, PackageBasic row, int place)
    {
        var terms = GetTerms(context, row);
        var price = ShopPrice.Of(context, row.PriceType, row.PriceValue, row.PriceBasicValue);
        var contents = ProductDelivery.ContentsOf(context, row).ToList();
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
            BuyCount = GetPurchaseCount(context, row),
            BuyLimit = row.BuyLimitCount,
            TotalCount = contents.Sum(content => content.Count * Math.Max(1, content.Days)),
            RemainTime = terms.SaleDays > 0 ? context.Until(GetSaleEnd(context, row)) : TimeSpan.Zero,
            IsLimitTime = terms.SaleDays > 0,
            PurchaseRemainTime = GetCooldown(context, row),
            CoolTimeDay = terms.CoolTimeDay,
            ProductName = ShopCatalogue.NameOf(context, row),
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

    static PackageTerms GetTerms(RequestContext context, PackageBasic row) =>
        context.ServerTables.PackageTerms.Item(row.ProductId) ?? defaultTerms;

    /// <summary>Returns how often the player has bought a package in the current sale. Every sale has its own limit.</summary>
    static int GetPurchaseCount(RequestContext context, PackageBasic row)
    {
        var customer = context.Account.Customer;
        return customer.LastBought.TryGetValue(row.ProductId, out var last) && last < GetSaleStart(context, row)
            ? 0
            : customer.Bought.GetValueOrDefault(row.ProductId);
    }

    /// <summary>
    /// Returns the remaining duration of a package that the player has bought, or zero. The player can buy it again when 24 hours
    /// or less are left.
    /// </summary>
    static TimeSpan GetCooldown(RequestContext context, PackageBasic row) =>
        context.Account.Customer.LastBought.TryGetValue(row.ProductId, out var last)
            && GetTerms(context, row).CoolTimeDay is > 0 and var days
            ? context.Until(DailyReset.GetStart(last.AddDays(days)))
            : TimeSpan.Zero;

    /// <summary>Returns the first day of a package's latest offer, or the minimum date if the offer has no time limit.</summary>
    static DateTime GetSaleStart(RequestContext context, PackageBasic row)
    {
        var terms = GetTerms(context, row);
        if (terms.SaleDays == 0)
            return DateTime.MinValue;
        return terms.EveryDays == 0
            ? DailyReset.GetDay(context.Account.Created)
            : context.GiftDay.AddDays(-(context.GiftDay - DateTime.UnixEpoch).Days % terms.EveryDays);
    }

    static DateTimeOffset GetSaleEnd(RequestContext context, PackageBasic row) =>
        GetTerms(context, row).SaleDays is > 0 and var days
            ? DailyReset.GetStart(GetSaleStart(context, row).AddDays(days))
            : DateTimeOffset.MaxValue;
}
