using System.Numerics;
using Engine;
using Server;
using Swingvale;
using SwingvaleGame;
using Tamrik;

/// <summary>Tests the offers of the shop and how they are shown.</summary>
public sealed class ShopTests : ShopTestBase
{
    static PackageData? PackageForGems => Shop.Packages.Find(static package => package.Info.PriceType == PriceType.Jewel);

    [Fact]
    public void GemsGoldAndBoxes_CanBeBought()
    {
        Enter(ShopItemType.Gem);
        BuyGems();
        Assert.Equal(StartGems + GemsForToyMoney, User.Jewel);

        Global.Instance.GoGoldShop();
        var gold = User.Gold;
        ClickOffer("Handful of gold");
        player.Click(Popup<PurchasePopupUI>().Price.BuyButton);
        CloseMessage(SysMessageType.Shop_Store_Complete);
        var left = StartGems + GemsForToyMoney - GemsForAHandful;
        Assert.Equal((left, gold + HandfulOfGold), (User.Jewel, User.Gold));
        player.Play(() => Find<BasicTopUI>()!.Gold.Text == $"{gold + HandfulOfGold:n0}");

        Page.Tabs.Select((int)LobbyShopUI.ShopTab.Chest);
        var price = Page.OfferLists[(int)LobbyShopUI.ShopTab.Chest].List.Content.GetInChildren<CurrencyUI>()!;
        Assert.Equal(price.Style, price.PurchaseValue.Style);
        ClickOffer("Silver box");
        player.Click(Popup<RewardBoxInfoPopupUI>().Purchase.BuyButton);
        CloseMessage(SysMessageType.Shop_Store_Complete);
        player.Play(() => Find<BoxOpenEffectUI>() is not null);
        Assert.Equal("Silver box", Find<BoxOpenEffectUI>()!.BoxName.Text);
        Assert.Equal(left - (int)GameFiles.FindProduct("Silver box").PriceValue, User.Jewel);
    }

    /// <summary>A button in the shop opens the general rules, which link to the terms of purchase.</summary>
    [Fact]
    public void PurchaseTerms_CanBeOpenedInShop()
    {
        LanguageSettings.Current = Language.Korean;
        Enter(ShopItemType.Gem);
        player.Click(Find<BasicTopUI>()!.BtnSubscription);
        AdvanceTime();
        Popup<WebPagePopupUI>().View.List.Content.GetInChildren<Touchable>()!.Clicked!();
        AdvanceTime();
        Assert.Equal("구매", Popup<WebPagePopupUI>().Frame.Title.Text);
    }

    /// <summary>The first click opens a window. Its buy button appears under the cursor, where the next clicks land.</summary>
    [Fact]
    public void TripleClickOnOffer_BuysNothing()
    {
        Enter(ShopItemType.Gold);
        player.AddGems(1000);
        ClickOffer("Handful of gold");
        var buy = Popup<PurchasePopupUI>().Price.BuyButton;
        var place = buy.ScreenPosition + new Vector2(0, 34);
        Assert.True(buy.Covers(place));
        UIManager.Instance.ClearPopup();
        AdvanceTime(1);
        var gems = User.Jewel;
        player.TripleClick(place);
        AdvanceTime(1);
        Assert.NotNull(Popup<PurchasePopupUI>());
        Assert.Equal(gems, User.Jewel);
    }

    [Fact]
    public void TripleClickOnPrice_OpensPaymentWithoutBuying()
    {
        Enter(ShopItemType.Gem);
        ClickOffer("Handful of gems");
        player.TripleClick(Popup<PurchasePopupUI>().Price.BuyButton.ScreenPosition + new Vector2(80, 30));
        AdvanceTime(3);
        Assert.NotNull(Find<PaymentPopupUI>());
        Assert.Equal(StartGems, User.Jewel);
    }

    [Fact]
    public void BuyingWithTooFewGems_OpensGemOffers()
    {
        Enter(ShopItemType.Gold);
        ClickOffer("Pouch of gold");
        var buy = Popup<PurchasePopupUI>().Price.BuyButton;
        Assert.Equal((true, TextOf(SysMessageType.Shop_GetGems)), (buy.Caption.IsActiveSelf, buy.Caption.Text));
        player.Click(buy);
        var gems = User.Jewel;
        CloseMessage(SysMessageType.Shop_Jewelry_Buy_Store);
        AdvanceTime(2);
        Assert.Equal(gems, User.Jewel);
        Assert.Equal(0, UIManager.Instance.GetPopupCount());
        Assert.Equal(0, Page.OfferLists[(int)LobbyShopUI.ShopTab.GemAndGold].List.Offset, 1f);
    }

    /// <summary>A friend who hosts a game may have a newer version with a currency that this version doesn't know.</summary>
    [Fact]
    public void PriceInUnknownCurrency_CannotBePaid()
    {
        Enter(ShopItemType.Gold);
        var price = Page.Owner.GetInChildren<CurrencyUI>()!;
        price.Setting(1, PriceType.End);
        Assert.Equal((false, false), (price.CanPay, price.PurchaseIcon.IsActiveSelf));
        Assert.False(Global.Instance.CanPay(PriceType.End, 1));
        CloseMessage(SysMessageType.Shop_CanNotBuy);
    }

    /// <summary>After a lost response, bought gems can arrive while a window shows how many gems are missing.</summary>
    [Fact]
    public void NumberOfMissingGems_DisappearsWhenPlayerHasEnough()
    {
        Enter(ShopItemType.Gold);
        ClickOffer("Pouch of gold");
        var window = Popup<PurchasePopupUI>();
        Assert.Equal((false, true), (window.Explain.IsActiveSelf, window.MissingAmountLabel.IsActiveSelf));
        player.AddGems(1000);
        Assert.Equal((true, false), (window.Explain.IsActiveSelf, window.MissingAmountLabel.IsActiveSelf));
    }

    [Fact]
    public void PaymentPopup_ShowsTimeUntilMoreToyMoneyIsAdded()
    {
        Enter(ShopItemType.Gem);
        player.Servers.GiveToyMoney(User.Suid, cents: 1);
        ClickOffer("Dugout full of gems");
        player.Click(Popup<PurchasePopupUI>().Price.BuyButton);
        player.Play(() => Find<PaymentPopupUI>() is not null);
        var (popup, gems) = (Find<PaymentPopupUI>()!, User.Jewel);
        Assert.Equal((false, true), (popup.PayButton.IsActiveSelf, popup.Next.Parent!.IsActiveSelf));
        player.Click(popup.Cancel);
        AdvanceTime(2);
        Assert.Equal((null, gems), (Find<PaymentPopupUI>(), User.Jewel));
    }

    /// <summary>The shop offers no cards if the player has enough copies of all cards.</summary>
    [Fact]
    public void CardShopWithoutOffers_HasButtonToBallShop()
    {
        Enter(ShopItemType.Daily);
        Shop.Cards.Clear();
        Page.CardSetting();
        AdvanceTime();
        player.Click(Page.OfferLists[Page.Tabs.Selected].Keeper!.MoreButton);
        Assert.Equal((int)LobbyShopUI.ShopTab.Ball, Page.Tabs.Selected);
    }

    [Fact]
    public void ShopKeeper_IsHiddenWhileOffersReload()
    {
        Enter(ShopItemType.Daily);
        Shop.Cards.Clear();
        Page.CardSetting();
        var keeper = Page.OfferLists[Page.Tabs.Selected].Keeper!.Owner;
        Assert.True(keeper.IsActiveSelf);
        Page.ResetShop();
        Assert.False(keeper.IsActiveSelf);
    }

    [Fact]
    public void CardOffer_CanBeBoughtUntilSoldOut()
    {
        GiveGold();
        Enter(ShopItemType.Daily);
        var offer = Shop.Cards.Where(offer => offer.Card!.Lock).MinBy(offer => offer.PriceValue)!;
        ClickOffer(offer.Card!.GetName());
        var window = Popup<CardPurchasePopupUI>();
        for (var bought = 1; offer.BuyAble() && !offer.IncludesSurplus(); bought++)
        {
            var gold = User.Gold;
            player.Click(window.Price.BuyButton);
            player.Play(() => offer.BuyCount == bought);
            Assert.Equal((gold - offer.PriceValue, bought * offer.CardCount), (User.Gold, offer.Card.Count));
            AdvanceTime(2.5f);
            Assert.Equal($"{User.Gold:n0}", Find<BasicTopUI>()!.Gold.Text);
        }
        Assert.False(window.Price.Owner.IsActiveSelf);
        Assert.Equal(TextOf(SysMessageType.Shop_ReadyForLevel, offer.Card.GetLevelWith(0)), window.LevelHintLabel.Text);
        Assert.Equal(offer.Card.Count, Load().FindCard(offer.CardType, offer.BesBasicId)!.Count);
    }

    [Fact]
    public void DisplayedNumberOfOwnedCards_NeverDecreasesWhileBuying()
    {
        var offer = OpenNewCard();
        var window = Popup<CardPurchasePopupUI>();
        var shown = new List<int>();
        player.Click(window.Price.BuyButton);
        player.Play(() => offer.BuyCount == 1);
        player.Click(window.Price.BuyButton);
        AdvanceTime(0.3f);
        Assert.Equal(1, offer.BuyCount);
        player.Click(window.Price.BuyButton);
        player.Play(() => shown.Contains(2 * offer.CardCount), eachFrame: () =>
            shown.Add(int.Parse(window.Gauge.AmountLabel!.Text.Split('/')[0])));
        Assert.Equal(shown.Order(), shown);
    }

    [Fact]
    public void RemainingCardPurchases_AreUpdatedAfterShopReload()
    {
        var offer = OpenNewCard();
        Page.ResetShop();
        player.Play(() => !Shop.Cards.Contains(offer));
        var window = Popup<CardPurchasePopupUI>();
        player.Click(window.Price.BuyButton);
        player.Play(() => offer.Card!.Count > 0);
        AdvanceTime();
        Assert.Equal(TextOf(SysMessageType.Shop_NumberOfPurchases, offer.BuyLimit - 1), window.RemainingPurchasesLabel.Text);
    }

    /// <summary>After the purchase, the card has enough copies for all levels, but it is still at level 1.</summary>
    [Fact]
    public void CardWithEnoughCopiesForAllUpgrades_IsNotShownAsMaxLevel()
    {
        var card = OpenNewCard().Card!;
        card.Count = card.GetMaxLevelNeedCard() - 1;
        player.Click(Popup<CardPurchasePopupUI>().Price.BuyButton);
        player.Play(() => Popup<CardPurchasePopupUI>().SoldOutLabel.IsActiveSelf);
        Assert.Equal(TextOf(SysMessageType.CardManage_EnoughCards), Popup<CardPurchasePopupUI>().SoldOutLabel.Text);
    }

    [Fact]
    public void ExpiredCardOffer_ClosesItsWindow()
    {
        GiveGold();
        Enter(ShopItemType.Daily);
        ClickOffer(Shop.Cards[0].Card!.GetName());
        player.Servers.FaultToInject = static request =>
            request is ShopCardBuyReq ? new InjectedFault.Refused(Result.ShopSingleGoodsInvalid) : null;
        player.Click(Popup<CardPurchasePopupUI>().Price.BuyButton);
        CloseMessage(SysMessageType.Shop_OfferOver);
        player.Play(() => Find<CardPurchasePopupUI>() is null);
    }

    /// <summary>The offer expires while a slow connection delays the purchase request.</summary>
    [Fact]
    public void ExpiredPackageOffer_ClosesItsWindow()
    {
        while (PackageForGems is null)
            SkipDay();
        Enter(ShopItemType.Gem);
        BuyGems();
        PackagePurchasePopupUI.Open(PackageForGems!);
        AdvanceTime();
        player.Servers.FaultToInject = static request =>
            request is ShopProductBuyReq ? new InjectedFault.Refused(Result.PackageNotSalesTerm) : null;
        player.Click(Popup<PackagePurchasePopupUI>().View.Price.BuyButton);
        CloseMessage(SysMessageType.Shop_OfferOver);
        player.Play(() => Find<PackagePurchasePopupUI>() is null);
    }

    [Fact]
    public void ShopTabs_LoseTheirNewBadgesAfterBeingOpened()
    {
        Enter(ShopItemType.Daily);
        for (var tab = 0; tab < Page.Tabs.Buttons.Length; tab++)
        {
            Page.Tabs.Select(tab);
            AdvanceTime();
        }
        foreach (var page in new[] { LobbyPage.Home, LobbyPage.Shop })
        {
            LobbyController.Current!.ChangePage(page);
            AdvanceTime(1);
        }
        Assert.DoesNotContain(Page.Notices, notice => notice.Icon.IsActiveSelf);
        Assert.True(Shop.HasGift);
        Assert.False(LobbyController.Current!.BottomUI.Tabs[(int)LobbyPage.Shop].Notice.IsActiveInTree);
    }

    [Fact]
    public void GemPackage_ArrivesByMailAndHasPurchaseLimit()
    {
        while (PackageForGems is null)
            SkipDay();
        Enter(ShopItemType.Gem);
        for (var i = 0; i < 4; i++)
            BuyGems();
        var package = PackageForGems!;
        LobbyController.Current!.GoShop(ShopItemType.Package);
        var gems = User.Jewel;
        for (var bought = 1; bought <= package.Info.BuyLimit; bought++)
        {
            PackagePurchasePopupUI.Open(package);
            AdvanceTime();
            player.Click(Popup<PackagePurchasePopupUI>().View.Price.BuyButton);
            player.Play(() => Find<DefaultPopupUI>() is not null, LongWait);
            Assert.False(IsParcelFlying());
            CloseMessage(SysMessageType.Shop_ConfirmPurchase);
            Assert.True(IsParcelFlying());
            player.Play(() => User.Mails.Count == bought * package.Info.PackageItemInfos!.Count);
            Assert.Equal(gems - (bought * (long)package.Info.PriceValue), User.Jewel);
        }
        Assert.False(package.BuyAble());

        static bool IsParcelFlying() =>
            UIManager.Instance.EffectTopPanel.Children.Any(static child => child is Image { SpriteName: "menu_gifts" });
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Package_WarnsIfItsCardIsAlreadyAtMaxLevel(bool isTop)
    {
        var package = Shop.Packages.Find(static package => package.Info.ProductResource == "Pack_Slugger")!;
        package.Info.BuyLimit = 1;
        var cards = package.Info.PackageItemInfos!.Find(static item => item.ItemType == ItemKind.Batter)!;
        var batter = User.BatterCards.Find(cards.ItemId)!;
        (batter.Level, batter.Count) = (isTop ? batter.GetMaxLevel() : 1, 0);
        PackagePurchasePopupUI.Open(package);
        var text = TextOf(SysMessageType.Shop_BeginnerPackagePrecautions);
        Assert.Equal(
            isTop ? $"{text}\n{TextOf(SysMessageType.Shop_SpareCards)}" : text,
            Popup<PackagePurchasePopupUI>().BuyLimitLabel.Text);
    }

    [Fact]
    public void ShopPackage_HasSameLayoutWhenShownAgain()
    {
        Enter(ShopItemType.Package);
        var row = Page.OfferLists[Page.Tabs.Selected].GetItems<ShopPackageItemUI>().First();
        var package = Shop.Packages.Find(static package => !package.Info.IsMonthly)!;
        package.Info.ProductInfo = "For new players";
        Assert.Equal(Show(), Show());

        (float Height, Vector3 Place) Show()
        {
            row.Setting(package);
            var goods = (Widget)row.View.Contents.Owner;
            return (goods.Height, goods.LocalPosition);
        }
    }

    [Fact]
    public void MonthlyPackage_CannotBeBoughtAgainUntilLastDay()
    {
        Enter(ShopItemType.Package);
        var month = Month();
        PackagePurchasePopupUI.Open(month);
        AdvanceTime();
        player.Click(Popup<PackagePurchasePopupUI>().View.Price.BuyButton);
        Pay();
        CloseMessage(SysMessageType.Shop_ConfirmPurchase);
        player.Play(() => User.Mails.Count == 2);
        Assert.False(month.BuyAble());
        var remaining = month.PurchaseRemainTime.Time;
        Fetch();
        Assert.Equal(remaining.TotalMinutes, Month().PurchaseRemainTime.Time.TotalMinutes, 1f);
        for (var day = 2; day < month.Info.CoolTimeDay; day++)
            SkipDay();
        Assert.False(Month().BuyAble());
        SkipDay();
        Assert.True(Month().BuyAble());
    }

    [Fact]
    public void MonthlyPackage_IsHighlightedWhenAvailable()
    {
        Enter(ShopItemType.Package);
        Month().Info.CoolTimeDay = 30;
        Month().PurchaseRemainTime.Time = TimeSpan.FromSeconds(3);
        Page.PackageSetting();
        AdvanceTime();
        var row = Page.OfferLists[(int)LobbyShopUI.ShopTab.Package].GetItems<ShopMonthlyPackageItemUI>().Single();
        Assert.False(row.Button.IsEnabled || IsPraised());
        AdvanceTime(4);
        Assert.True(row.Button.IsEnabled && IsPraised());

        bool IsPraised() => row.View.Stamp.Face.IsActiveSelf;
    }

    /// <summary>A discount for the player's country must not hide the stamp that praises an offer, such as "Great".</summary>
    [Fact]
    public void Discount_DoesNotHidePromotionalLabelOfOffer()
    {
        var box = Shop.Products.First(static product => product.Info.ProductType == ProductType.Chest).Info;
        (box.StampType, box.SupremeCardGrade, box.PreviousNationalRank) = (StampType.Great, Swingvale.GradeType.Normal, 2);
        (box.PriceDiscountRatio, box.PriceBasicValue) = (20, box.PriceValue + 10);
        var pack = Shop.Packages.Find(static package => package.Info.ProductResource == "Pack_Slugger")!.Info;
        (pack.ProductInfo, pack.StampType, pack.PriceDiscountRatio) = ("For strong arms", StampType.Superb, 50);
        Enter(ShopItemType.Chest);

        var chest = Row<ShopChestItemUI>(LobbyShopUI.ShopTab.Chest, row => row.View.ItemName.Text == box.ProductName);
        Assert.Equal((true, "20% off"), (chest.Discount.Face.IsActiveSelf, chest.Discount.TextLabel.Text));
        Assert.Equal((true, "Great"), (chest.View.Stamp.Face.IsActiveSelf, chest.View.Stamp.TextLabel.Text));
        Assert.True(chest.View.Price.Prices.NationTeamSymbol!.IsActiveSelf);

        var package = Row<ShopPackageItemUI>(LobbyShopUI.ShopTab.Package, row => row.View.Ribbon.Name.Text == pack.ProductName);
        Assert.Equal((true, "-50%"), (package.View.Ribbon.Pennant.IsActiveSelf, package.View.Ribbon.Discount.Text));
        Assert.Equal((true, "Superb"), (package.View.Stamp.Face.IsActiveSelf, package.View.Stamp.TextLabel.Text));
        Assert.Equal("For strong arms", package.ItemLabel.Text);

        static T Row<T>(LobbyShopUI.ShopTab tab, Func<T, bool> isIt) where T : Component =>
            Page.OfferLists[(int)tab].GetItems<T>().First(isIt);
    }

    [Theory]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void ShopBackground_KeepsLeftEdgeForAnyNumberOfOffers(int packages)
    {
        Shop.Packages.RemoveRange(packages, Shop.Packages.Count - packages);
        Enter(ShopItemType.Package);
        var counter = Page.Owner.GetAllInChildren<ShopStallBackground>().Single();
        Assert.Equal(counter.Left, counter.Panel.LocalPosition.X + counter.Panel.Box.X);
        Assert.Equal(packages < 4, counter.Panel.Width < UIManager.RESOLUTION_WIDTH);
    }

    /// <summary>A list that is scrolled to its end must not leave an empty space in a wider window.</summary>
    [Fact]
    public void WideningWindow_LeavesNoEmptySpaceAfterLastOffer()
    {
        Enter(ShopItemType.Gem);
        var list = Page.OfferLists[Page.Tabs.Selected].List;
        list.Offset = list.MaxOffset;
        Assert.NotEqual(0, list.Offset);
        ((HeadlessPlatform)player.App.Platform).WindowSize = new(2100, 900);
        player.Run(seconds: 0.1f);
        Assert.Equal(list.MaxOffset, list.Offset, 0.1f);
    }

    [Fact]
    public void NewOffersAtMidnight_DoNotChangeSelectedShopTab()
    {
        Enter(ShopItemType.Ball);
        var before = Shop;
        player.Clock.Advance(Shop.RemainTime.Time);
        player.Play(() => Shop != before);
        AdvanceTime();
        Assert.Equal((int)LobbyShopUI.ShopTab.Ball, Page.Tabs.Selected);
        Assert.NotEmpty(Page.OfferLists[(int)LobbyShopUI.ShopTab.Ball].GetItems<ShopBallItemUI>());
        Assert.False(
            User.ShopNotice.GetNotice(ShopItemType.Ball) && Shop.Balls.All(
                ball => before.GetBallRemainTime(ball.BasicId) is not null));
    }

    /// <summary>The servers would reject purchases of expired offers.</summary>
    [Fact]
    public void ExpiredOffers_AreReloadedWhileOfferWindowIsOpen()
    {
        Enter(ShopItemType.Package);
        Action[] windows =
        [
            static () => CardPurchasePopupUI.Open(Shop.Cards[0]), static () => PackagePurchasePopupUI.Open(Shop.Packages[0]),
            static () => PurchasePopupUI.Open(Offer(ProductType.Gold)),
            static () => RewardBoxInfoPopupUI.Open(Offer(ProductType.Chest)),
        ];
        foreach (var open in windows)
        {
            open();
            var before = Shop;
            Shop.RemainTime.Time = TimeSpan.FromSeconds(1);
            player.Play(() => Shop != before);
            AdvanceTime();
        }

        static ProductData Offer(ProductType type) => Shop.Products.First(product => product.Info.ProductType == type);
    }

    /// <summary>When a sale ends, the game reloads all offers. Players must still be able to buy gems afterwards.</summary>
    [Fact]
    public void EndOfSale_DoesNotBlockGemPurchases()
    {
        Enter(ShopItemType.Gem);
        var sale = player.Ask(new ShopProductListGetReq());
        sale.NationalSaleRemainTime = TimeSpan.FromSeconds(1);
        var before = Global.Instance.ShopData = new(sale);
        BallItemBasicPopupUI.Open(User.BallItems.Find(before.Balls[0].BasicId)!);
        player.Play(() => Shop != before);
        var forMoney = Shop.Products.Where(product => product.Info.PriceType == PriceType.Cash);
        Assert.All(forMoney, product => Assert.NotNull(product.Iap));
        UIManager.Instance.ClearPopup();
        AdvanceTime();
        BuyGems();
        Assert.Equal(StartGems + GemsForToyMoney, User.Jewel);
    }

    [Fact]
    public void BallWindow_UpdatesWhenNextDaysOffersArrive()
    {
        Enter(ShopItemType.Ball);
        foreach (var keep in new[] { BallAvailability.Counted, BallAvailability.Rare })
        {
            BallItemBasicPopupUI.Open(BallOf(keep));
            var before = Shop;
            player.Clock.Advance(TimeSpan.FromSeconds(1));
            player.AdvanceTime(before.RemainTime.Time);
            player.Play(() => Shop != before);
            AdvanceTime();
            Assert.Equal(keep == BallAvailability.Counted, Find<BallItemPurchasePopupUI>() is not null);
            UIManager.Instance.ClearPopup();
            AdvanceTime();
        }

        static UserBallItem BallOf(int keep) => User.BallItems.Find(
            Shop.Balls.First(offer => Tables.ConsumableBallBasicTable.Item(offer.BasicId)!.KeepType == keep).BasicId)!;
    }

    [Fact]
    public void TakenDailyGift_LosesItsBadgeAndMovesToEndOfList()
    {
        Enter(ShopItemType.Gem);
        var strip = Page.OfferLists[(int)LobbyShopUI.ShopTab.Daily];
        var places = Places();
        Page.CardSetting();
        Page.Tabs.Select((int)LobbyShopUI.ShopTab.Daily);
        AdvanceTime();
        Assert.Equal((int)LobbyShopUI.ShopTab.Daily, Assert.Single(Page.Notices, static notice => notice.Gift.IsActiveSelf).Tab);
        var take = strip.GetItems<ShopCardItemUI>().First().BtnReceive;
        Assert.True(take.IsActiveInTree);
        player.Click(take);
        player.Play(() => Find<BoxOpenEffectUI>() is not null);
        Assert.True(Shop.DailyFreeGoods!.Purchased);
        Assert.DoesNotContain(Page.Notices, static notice => notice.Gift.IsActiveSelf);
        Assert.True(strip.GetItems<ShopCardItemUI>().Last().Tick.IsActiveSelf);
        Assert.Equal(places, Places());

        float[] Places() =>
            [.. strip.List.Content.GetAllInChildren<ShopCardItemUI>().Select(static row => row.Owner.LocalPosition.X)];
    }

    [Fact]
    public void DailyGift_IsReceivedEvenIfShopReloads()
    {
        Enter(ShopItemType.Daily);
        player.Servers.FaultToInject = static request =>
            request is ShopDailyFreeGoodsBuyReq ? new InjectedFault.Delayed(TimeSpan.FromSeconds(2)) : null;
        player.Click(Page.OfferLists[(int)LobbyShopUI.ShopTab.Daily].GetItems<ShopCardItemUI>().First().BtnReceive);
        Page.ResetShop();
        player.Play(() => Find<BoxOpenEffectUI>() is not null);
    }

    [Fact]
    public void DailyGift_IsNotOfferedAgainAfterLostResponse()
    {
        Enter(ShopItemType.Daily);
        player.Servers.FaultToInject = static request => request switch
        {
            ShopDailyFreeGoodsBuyReq => new InjectedFault.ResponseLost(),
            ShopProductListGetReq => new InjectedFault.RequestLost(),
            _ => null,
        };
        player.Click(Page.OfferLists[(int)LobbyShopUI.ShopTab.Daily].GetItems<ShopCardItemUI>().First().BtnReceive);
        player.Play(static () => Page.Retry.IsActiveSelf, atMost: 120);
        player.Servers.FaultToInject = null;
        UIManager.Instance.ClearPopup();
        LobbyController.Current!.ChangePage(LobbyPage.Home);
        player.Play(static () => !Shop.HasGift);
    }

    /// <summary>The player lacks the gold to enter a ballpark, and the gems to buy this gold.</summary>
    [Fact]
    public void MissingGoldAndGems_CanBeBoughtInOneWindow()
    {
        Enter(ShopItemType.Daily);
        var park = Tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp)[^1];
        player.SetMaxTrophies(park);
        User.Stadiums.Add(new() { StadiumId = park.StadiumId });
        LobbyController.Current!.ChangePage(LobbyPage.Home);
        AdvanceTime();
        var next = LobbyController.Current.Home!.Card.ParkNameLabel;
        Assert.NotEqual(TextOf(park.StadiumNameId), next.Text);
        var answer = player.Ask(new InducePurchaseCheckReq { StadiumId = park.StadiumId });
        Assert.True(answer.IsOpen && answer.Price > User.Jewel);
        var offer = UIManager.Instance.Create<InducePurchasePopupUI>(UIPanelName.Popup, InducePurchasePopupUI.Path)!;
        offer.Setting(answer);
        AdvanceTime();
        player.Click(offer.Price.BuyButton);
        AdvanceTime();
        var enough = offer.Owner.GetAllInChildren<ShopOfferView>().Single(static row => row.Stamp.Face.IsActiveSelf);
        Assert.Equal(TextOf(SysMessageType.Shop_Enough), enough.Stamp.TextLabel.Text);
        player.Click(enough.Button);
        AdvanceTime();
        player.Click(Popup<PurchasePopupUI>().Price.BuyButton);
        Pay();
        CloseMessage(SysMessageType.Shop_Store_Complete);
        AdvanceTime();
        var (gold, gems) = (User.Gold, User.Jewel);
        player.Click(offer.Price.BuyButton);
        player.Play(() => UIManager.Instance.GetPopupCount() == 0);
        Assert.Equal((gold + answer.ProductValue, gems - answer.Price), (User.Gold, User.Jewel));
        Assert.Equal(TextOf(park.StadiumNameId), next.Text);
        Assert.False(player.Ask(new InducePurchaseCheckReq { StadiumId = park.StadiumId }).IsOpen);
    }

    [Fact]
    public void DeclinedOffer_CanAppearAgainNextDay()
    {
        Enter(ShopItemType.Gold);
        var today = InducePurchasePopupUI.Today;
        player.Clock.Advance(Shop.RemainTime.Time - TimeSpan.FromMinutes(1));
        Assert.Equal(today, InducePurchasePopupUI.Today);
        player.Clock.Advance(TimeSpan.FromMinutes(2));
        Assert.Equal(today + 1, InducePurchasePopupUI.Today);
    }

    /// <summary>Opens the cheapest offer for a new card that can be bought more than once.</summary>
    ShopCardData OpenNewCard()
    {
        GiveGold();
        Enter(ShopItemType.Daily);
        var offer = Shop.Cards.Where(offer => offer.Card!.Lock && offer.BuyLimit > 1).MinBy(offer => offer.PriceValue)!;
        ClickOffer(offer.Card!.GetName());
        return offer;
    }
}
