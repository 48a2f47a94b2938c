using Swingvale;
using SwingvaleGame;
using Tamrik;

/// <summary>What the shop sells today. Each list is in the order in which its page shows it.</summary>
public sealed class ShopData(ShopProductListGetRes answer)
{
    readonly bool hadSale = answer.NationalSaleRemainTime > TimeSpan.Zero;

    /// <summary>Until there are new offers.</summary>
    public RemainTime RemainTime { get; } = new(answer.RefreshRemainTime);

    /// <summary>How long the sale for the best countries still runs.</summary>
    public RemainTime NationalSaleRemainTime { get; } = new(answer.NationalSaleRemainTime);

    /// <summary>Something has happened after which the servers may sell other things.</summary>
    public bool IsInDoubt { get; set; }

    /// <summary>The servers sell other things by now, or at other prices: these offers have to be fetched again.</summary>
    public bool IsOver => IsInDoubt || RemainTime.IsOver || (hadSale && NationalSaleRemainTime.IsOver);

    public IReadOnlyList<ProductData> Products { get; } =
        [.. (answer.ProductInfos ?? []).Select(info => new ProductData(info)).Order()];

    public List<ShopCardData> Cards { get; } =
        [.. (answer.ShopCardInfos ?? []).Select((info, place) => new ShopCardData(info, place)).Order()];

    public IReadOnlyList<ShopBallData> Balls { get; } =
        [.. (answer.ShopBallInfos ?? []).Select(info => new ShopBallData(info)).Order()];

    public List<PackageData> Packages { get; } =
        [.. (answer.PackageInfos ?? []).Select(info => new PackageData(info)).Order()];

    /// <summary>Stamps on the page's tabs.</summary>
    public IReadOnlyList<ShopTab> Tabs { get; } = answer.ShopTabs ?? [];

    /// <summary>The gift of the day.</summary>
    public DailyFreeGoods? DailyFreeGoods { get; } = answer.DailyFreeGoods;

    /// <summary>It hasn't been taken yet.</summary>
    public bool HasGift => DailyFreeGoods is { Purchased: false };

    /// <summary>Asks the servers what the shop sells now, and the store what that costs.</summary>
    /// <param name="fetched">Runs when the new offers have taken the place of the old.</param>
    public static void Fetch(Action fetched, Action? failed = null, bool showIndicator = true) =>
        Web.Request(
            new ShopProductListGetReq { Language = LanguageSettings.Current },
            answer =>
            {
                var offers = Global.Instance.ShopData = new(answer);
                if (IAP.IsConnected)
                    offers.SetStoreProducts(IAP.RequestProductData(offers.GetProductCodes()));
                fetched();
            },
            () =>
            {
                Global.Instance.ShopData.IsInDoubt = true; // whatever the reason was, it still holds
                failed?.Invoke();
            },
            showIndicator);

    /// <summary>How long a ball is still on sale; null when the shop doesn't list it.</summary>
    public TimeSpan? GetBallTime(int ballId) => Balls.FirstOrDefault(ball => ball.BasicId == ballId)?.RemainTime.Time;

    /// <summary>The picture of a product; null for an unknown one.</summary>
    public string? GetProductResource(int productId) => FindProduct(productId)?.Info.ProductResource;

    public ProductData? FindProduct(int productId) => Products.FirstOrDefault(product => product.Info.ProductId == productId);

    /// <summary>What the store sells under a name of its own: the product, or all that a package holds.</summary>
    public IEnumerable<Good> GoodsOf(IAPProduct product) =>
        Products.FirstOrDefault(offer => offer.Iap == product)?.Info is { } single
            ? [new("Texture/ShopThumnail/" + single.ProductResource, $"{single.ProductValue:n0}")]
            : Packages.Find(offer => offer.Iap == product)?.Info.Amounts ?? [];

    /// <summary>The store's names for all that costs real money.</summary>
    public string[] GetProductCodes() =>
    [
        .. Products.Where(product => product.Info.PriceType == PriceType.Cash).Select(product => product.Info.ProductCodeGoogle)
            .Concat(
                Packages.Where(package => package.Info.PriceType == PriceType.Cash)
                    .Select(package => package.Info.ProductCodeGoogle))
            .OfType<string>().Where(code => code != ""),
    ];

    /// <summary>Notes with each offer what the store says of it.</summary>
    public void SetStoreProducts(IReadOnlyList<IAPProduct> known)
    {
        foreach (var product in Products)
            product.Iap = known.FirstOrDefault(entry => entry.ProductId == product.Info.ProductCodeGoogle);
        foreach (var package in Packages)
            package.Iap = known.FirstOrDefault(entry => entry.ProductId == package.Info.ProductCodeGoogle);
    }

    /// <summary>Notes the purchase of a package until the next list shows it.</summary>
    public void CountPackage(int productId)
    {
        if (Packages.Find(package => package.Info.ProductId == productId) is not { } package)
            return;
        package.Info.BuyCount++;
        if (package.Info is { PackageType: PackageType.CountLimited, BuyLimit: > 0 } && !package.BuyAble())
            Packages.Remove(package);
        if (package.Info.IsMonthly)
        {
            // Today counts, and on the last day it can be bought again; never before the next offers.
            var days = TimeSpan.FromDays(Math.Max(0, package.Info.CoolTimeDay - 2));
            package.PurchaseRemainTime.Time = days + RemainTime.Time;
        }
        Packages.Sort();
    }

    /// <summary>Notes a purchase of cards. What is bought out goes to the end.</summary>
    public void CountCard(int cardId)
    {
        if (Cards.Find(offer => offer.BesBasicId == cardId) is { } card)
            card.BuyCount++;
        Cards.Sort();
    }

    /// <summary>There are cards on sale that the player can't use in full any more.</summary>
    public bool CheckShopCardMaxCount() => Cards.Exists(offer => offer.BuyAble() && offer.IsTooMuch());
}
