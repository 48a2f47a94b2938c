using System.Collections.Concurrent;
using Engine;
using Server;
using Swingvale;
using SwingvaleGame;
using Tamrik;

static class ShopScreenSamples
{
    static readonly ConcurrentDictionary<Language, byte[]> lists = new();

    static UIManager Screens => UIManager.Instance;

    [SampleScreen("Shop/daily offers")]
    static void Daily() => Open(ShopItemType.Daily);

    /// <summary>Shows the shop for a player who needs no more copies of any card. It then offers no cards.</summary>
    [SampleScreen("Shop/daily offers, no cards")]
    static void DailyWithoutCards() => Open(ShopItemType.Daily, static offers => offers.ShopCardInfos = []);

    [SampleScreen("Shop/boxes")]
    static void Boxes() => Open(ShopItemType.Chest, static offers =>
    {
        // Boxes show the name of the player's most advanced ballpark, so choose the ballpark with the longest name.
        var park = Tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp)
            .MaxBy(static park => TextOf(park.ChannelNameId).Length)!;
        foreach (var box in offers.ProductInfos!.Where(static offer => offer.ProductType == ProductType.Chest))
            box.StadiumId = park.StadiumId;
    });

    [SampleScreen("Shop/balls")]
    static void Balls()
    {
        SampleUserData.SelectBatter("Noor"); // a left-handed batter
        Open(ShopItemType.Ball);
    }

    [SampleScreen("Shop/gems")]
    static void Gems() => Open(ShopItemType.Gem);

    [SampleScreen("Shop/gold")]
    static void Gold() => Open(ShopItemType.Gold);

    [SampleScreen("Shop/packages")]
    static void PackagesOnSale() => Open(ShopItemType.Package);

    /// <summary>Shows as many packages as fit into the usual window. The batter must not cover the last one.</summary>
    [SampleScreen("Shop/packages, three")]
    static void PackagesThatFit() => Open(ShopItemType.Package, offers => offers.PackageInfos = offers.PackageInfos![..3]);

    [SampleScreen("Shop/packages, two")]
    static void PackagesWithRoom() => Open(ShopItemType.Package, offers => offers.PackageInfos = offers.PackageInfos![^2..]);

    /// <summary>Shows the shop after the player has claimed the gift and bought the day's cards and the monthly gems.</summary>
    [SampleScreen("Shop/daily offers, sold out")]
    static void BoughtOut() => Open(ShopItemType.Daily, BuyAll);

    [SampleScreen("Shop/packages, sold out")]
    static void BoughtOutPackages() => Open(ShopItemType.Package, BuyAll);

    [SampleScreen("Shop/sale for the best countries")]
    static void NationSale() => Open(ShopItemType.Chest, offers =>
    {
        offers.NationalSaleRemainTime = TimeSpan.FromHours(28);
        offers.ShopTabs = [new() { TabType = 5, StampType = StampType.Event }];
        foreach (var product in offers.ProductInfos!.Where(product => product.PriceType == PriceType.Jewel))
        {
            product.PreviousNationalRank = 2;
            product.PriceDiscountRatio = 20;
            product.PriceValue = MathF.Floor(product.PriceBasicValue * 0.8f);
        }
    });

    [SampleScreen("Purchase/gold")]
    static void BuyGold() => Buy(ProductType.Gold);

    [SampleScreen("Purchase/gems")]
    static void BuyGems() => Buy(ProductType.Jewel);

    [SampleScreen("Purchase/gold bought")]
    static void ThankForGold() => Thank(ProductType.Gold);

    [SampleScreen("Purchase/box bought")]
    static void ThankForBox() => Thank(ProductType.Chest);

    static void Thank(ProductType kind)
    {
        Fill();
        PurchaseSuccessMessage.Show(
            TextOf(SysMessageType.Shop_Store_Complete),
            Shop.Products.Last(product => product.Info.ProductType == kind), static () => { });
    }

    [SampleScreen("Purchase/package bought")]
    static void ThankForPackage()
    {
        Fill();
        PurchaseSuccessMessage.Show(
            TextOf(SysMessageType.Shop_ConfirmPurchase),
            Shop.Packages.First(package => package.Info.PackageItemInfos!.Count == 4), static () => { });
    }

    [SampleScreen("Purchase/cards")]
    static void BuyCards()
    {
        Fill();
        CardPurchasePopupUI.Open(Shop.Cards[0]);
    }

    [SampleScreen("Purchase/cards, enough for the next level")]
    static void BuyCardsForLevel()
    {
        Fill();
        Shop.Cards[0].Card!.Count = 1;
        CardPurchasePopupUI.Open(Shop.Cards[0]);
    }

    [SampleScreen("Purchase/cards bought")]
    static void CardsFly()
    {
        BuyCards();
        var offer = Shop.Cards[0];
        SampleLobbyResponses.Set(
            new ShopCardBuyRes { BesBasicId = offer.BesBasicId, Count = offer.CardCount, TotalFreeGold = 128_000 });
        Screens.GetPopupComponent<CardPurchasePopupUI>()!.Price.BuyButton.Clicked!();
    }

    [SampleScreen("Purchase/package")]
    static void BuyPackage()
    {
        Fill();
        PackagePurchasePopupUI.Open(Shop.Packages.First(package => package.Info.PackageItemInfos!.Count == 4));
    }

    [SampleScreen("Purchase/package, surplus cards")]
    static void BuySpareCards()
    {
        Fill();
        foreach (var card in User.AllCards)
            (card.Level, card.Count) = (card.GetMaxLevel(), 0);
        PackagePurchasePopupUI.Open(Shop.Packages.First(package => package.Info.ProductResource == "Pack_Slugger"));
    }

    [SampleScreen("Purchase/monthly gems")]
    static void BuyMonth()
    {
        Fill();
        PackagePurchasePopupUI.Open(Shop.Packages.Find(package => package.Info.PackageType == PackageType.MonthlyFixed)!);
    }

    [SampleScreen("Purchase/payment, enough money")]
    static void Pay() => OpenTill(new(Price: 9999, Balance: 10_425, Daily: 50, Wait: 18_720));

    [SampleScreen("Purchase/payment, not enough money")]
    static void PayTooMuch() => OpenTill(new(Price: 9999, Balance: 1050, Daily: 50, Wait: 86_000));

    [SampleScreen("Purchase/payment, almost no money")]
    static void PayWithNothing() => OpenTill(new(Price: 9999, Balance: 1, Daily: 50, Wait: 754));

    [SampleScreen("Purchase/payment, maximum money")]
    static void PayWithAll() => OpenTill(new(Price: 9999, Balance: 12_000, Daily: 0, Wait: 754));

    /// <summary>Shows the payment for a package, whose picture is wider than those of other products.</summary>
    [SampleScreen("Purchase/payment, package")]
    static void PayForPackage()
    {
        Fill();
        OpenTill(
            Shop.Packages.First(package => package.Iap is not null).Iap!, new(Price: 199, Balance: 125, Daily: 50, Wait: 46_080));
    }

    [SampleScreen("Purchase/payment, in progress", Duration = 0.45f)]
    static void Paying()
    {
        Pay();
        Screens.GetPopupComponent<PaymentPopupUI>()!.PayButton.Clicked!();
    }

    [SampleScreen("Purchase/earned and bought currency")]
    static void Purse() => Screens.Create(UIPanelName.Popup, BuyInfoPopupUI.Path);

    [SampleScreen("Gold offer/enough gems")]
    static void Offer() => OfferGold(gems: 1_500);

    [SampleScreen("Gold offer/not enough gems")]
    static void OfferWithGems() => OfferGold(gems: 20).SetPurchaseGemPopup(true);

    static void Open(ShopItemType part, Action<ShopProductListGetRes>? change = null)
    {
        Fill(change);
        User.ShopAdRewardAbleCount = 2;
        foreach (var seen in new[] { ShopItemType.Daily, ShopItemType.Chest, ShopItemType.Gem, ShopItemType.Gold, part })
            User.ShopNotice.SaveData(seen);
        LobbyPopupQueue.Instance.GoShopItem = part;
        SampleLobbyPages.Open(LobbyPage.Shop);
    }

    static void Buy(ProductType type)
    {
        Fill();
        PurchasePopupUI.Open(Shop.Products.Last(product => product.Info.ProductType == type));
    }

    static void OpenTill(PaymentPageData page)
    {
        Fill();
        OpenTill(Shop.Products.Last(product => product.Iap is not null).Iap!, page);
    }

    static void OpenTill(IAPProduct goods, PaymentPageData page) =>
        Screens.Create<PaymentPopupUI>(UIPanelName.Popup, PaymentPopupUI.Path)!.Setting(goods, page, seconds: 1, static _ => { });

    static InducePurchasePopupUI OfferGold(int gems)
    {
        Fill();
        User.SetJewel(free: gems, charge: 0);
        User.SetGold(free: 850, charge: 0);
        var offer = Screens.Create<InducePurchasePopupUI>(UIPanelName.Popup, InducePurchasePopupUI.Path)!;
        offer.Setting(new InducePurchaseCheckRes
        {
            StadiumId = Tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp)[^1].StadiumId,
            OriginPrice = 680,
            Price = 440,
            ProductValue = 44_000,
            ProductBonusRate = 54,
        });
        return offer;
    }

    static void BuyAll(ShopProductListGetRes offers)
    {
        offers.DailyFreeGoods!.Purchased = true;
        foreach (var cards in offers.ShopCardInfos!)
            cards.BuyCount = cards.BuyLimit;
        foreach (var package in offers.PackageInfos!)
            (package.BuyCount, package.PurchaseRemainTime) = (package.BuyLimit, TimeSpan.FromDays(package.CoolTimeDay));
    }

    internal static void Fill(Action<ShopProductListGetRes>? change = null)
    {
        var offers = MessageSerializer.Deserialize<ShopProductListGetRes>(lists.GetOrAdd(LanguageSettings.Current, Ask));
        change?.Invoke(offers);
        Global.Instance.ShopData = new(offers);
        Shop.SetStoreProducts([.. Shop.GetProductCodes().Select(App.Current.Service<ToyMoneyStore>().Find).OfType<IAPProduct>()]);
    }

    static byte[] Ask(Language language)
    {
        using var servers = new LocalServers(new() { ContentFolder = GameFiles.Folder, Settings = GameFiles.Settings, Seed = 1 });
        return MessageSerializer.Serialize(Visit(servers.GateAddress, language).GetAwaiter().GetResult());
    }

    static async Task<ShopProductListGetRes> Visit(string gate, Language language)
    {
        using var caller = await LobbyClient.Connect(GameFiles.Settings, gate);
        await caller.LogIn();
        return await caller.Ask<ShopProductListGetRes>(new ShopProductListGetReq { Language = language });
    }
}
