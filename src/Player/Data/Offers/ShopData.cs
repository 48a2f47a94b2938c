using Swingvale;
using SwingvaleGame;
using Tamrik;

/// <summary>The current offers of the shop. Each list is in the order in which the shop shows it.</summary>
public sealed class ShopData(ShopProductListGetRes answer)
{
    readonly bool hadSale = answer.NationalSaleRemainTime > TimeSpan.Zero;

    /// <summary>The time until the offers change.</summary>
    public RemainTime RemainTime { get; } = new(answer.RefreshRemainTime);

    /// <summary>The time until the sale for the highest-ranked countries ends.</summary>
    public RemainTime NationalSaleRemainTime { get; } = new(answer.NationalSaleRemainTime);

    /// <summary>Whether the offers must be loaded again early, for example because a ballpark was unlocked.</summary>
    public bool IsOutdated { get; set; }

    /// <summary>Whether the offers or their prices are out of date and must be loaded again.</summary>
    public bool MustReload => IsOutdated || RemainTime.IsOver || (hadSale && NationalSaleRemainTime.IsOver);

    public IReadOnlyList<ProductData> Products { get; } =
        [.. (answer.ProductInfos ?? []).Select(info => new ProductData(info)).Order()];

    public List<ShopCardData> Cards { get; } =
        [.. (answer.ShopCardInfos ?? []).Select((info, place) => new ShopCardData(info, place)).Order()];

    public IReadOnlyList<ShopBallData> Balls { get; } =
        [.. (answer.ShopBallInfos ?? []).Select(info => new ShopBallData(info)).Order()];

    public List<PackageData> Packages { get; } =
        [.. (answer.PackageInfos ?? []).Select(info => new PackageData(info)).Order()];

    /// <summary>The labels that advertise some of the shop's tabs, such as "Event".</summary>
    public IReadOnlyList<ShopTab> Tabs { get; } = answer.ShopTabs ?? [];

    public DailyFreeGoods? DailyFreeGoods { get; } = answer.DailyFreeGoods;

    /// <summary>Whether today's free gift can still be collected.</summary>
    public bool HasGift => DailyFreeGoods is { Purchased: false };

    /// <summary>Loads the current offers from the server.</summary>
    /// <param name="fetched">Called when the new offers have replaced the old ones.</param>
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
                Shop.IsOutdated = true; // the request for new offers has failed, so it must be repeated
                failed?.Invoke();
            },
            showIndicator);

    /// <summary>Returns the time until a ball goes off sale, or null if the shop doesn't offer it.</summary>
    public TimeSpan? GetBallRemainTime(int ballId) => Balls.FirstOrDefault(ball => ball.BasicId == ballId)?.RemainTime.Time;

    public IEnumerable<ProductData> GetProducts(ProductType type) => Products.Where(product => product.Info.ProductType == type);

    public ProductData? FindProduct(int productId) => Products.FirstOrDefault(product => product.Info.ProductId == productId);

    /// <summary>Returns the items in a product that is paid with toy money, which the game gives players for free.</summary>
    public IEnumerable<ItemDisplayData> GetItems(IAPProduct product) =>
        Products.FirstOrDefault(offer => offer.Iap == product)?.Info is { } single
            ? [new(single.Picture, $"{single.ProductValue:n0}")]
            : Packages.Find(offer => offer.Iap == product)?.Info.Amounts ?? [];

    /// <summary>Returns the IDs of all products that cost toy money, which the game gives players for free.</summary>
    public string[] GetProductCodes() =>
    [
        .. Products.Where(product => product.Info.PriceType == PriceType.Cash).Select(product => product.Info.ProductCodeGoogle)
            .Concat(
                Packages.Where(package => package.Info.PriceType == PriceType.Cash)
                    .Select(package => package.Info.ProductCodeGoogle))
            .OfType<string>().Where(code => code != ""),
    ];

    /// <summary>Adds the store's data, such as the formatted price, to the offers that cost toy money.</summary>
    public void SetStoreProducts(IReadOnlyList<IAPProduct> known)
    {
        foreach (var product in Products)
            product.Iap = known.FirstOrDefault(entry => entry.ProductId == product.Info.ProductCodeGoogle);
        foreach (var package in Packages)
            package.Iap = known.FirstOrDefault(entry => entry.ProductId == package.Info.ProductCodeGoogle);
    }

    /// <summary>Updates the current offers after a purchase of cards or after the free gift was collected.</summary>
    public void ApplyResponse(ProtocolRes answer)
    {
        if (answer is ShopCardBuyRes cards)
            AddCardPurchase(cards.BesBasicId);
        else if (answer is ShopDailyFreeGoodsBuyRes)
            DailyFreeGoods?.Purchased = true;
    }

    /// <summary>Updates the current offers after the purchase of a package.</summary>
    public void AddPackagePurchase(int productId)
    {
        if (Packages.Find(package => package.Info.ProductId == productId) is not { } package)
            return;
        package.Info.BuyCount++;
        if (package.Info is { PackageType: PackageType.CountLimited, BuyLimit: > 0 } && !package.BuyAble())
            Packages.Remove(package);
        if (package.Info.IsMonthly)
        {
            // A package for 30 days can be bought again on day 30. Until then, 28 whole days and the rest of today must pass.
            var days = TimeSpan.FromDays(Math.Max(0, package.Info.CoolTimeDay - 2));
            package.PurchaseRemainTime.Time = days + RemainTime.Time;
        }
        Packages.Sort();
    }

    /// <summary>Updates the current offers after a purchase of cards.</summary>
    void AddCardPurchase(int cardId)
    {
        if (Cards.Find(offer => offer.BesBasicId == cardId) is { } card)
            card.BuyCount++;
        Cards.Sort();
    }

    /// <summary>Returns whether the shop sells more copies of a card than the player needs.</summary>
    public bool CheckShopCardMaxCount() => Cards.Exists(offer => offer.BuyAble() && offer.IncludesSurplus());
}
