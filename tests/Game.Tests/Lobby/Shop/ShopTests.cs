using System.Numerics;
using Engine;
using Server;
using Swingvale;
using SwingvaleGame;
using Tamrik;

/// <summary>Tests the offers of the shop and how they are shown.</summary>
public sealed class ShopTests : ShopVisit
{
    static PackageData? PackageForGems => Shop.Packages.Find(static package => package.Info.PriceType == PriceType.Jewel);

    [Fact]
    public void MoneyBuysGemsAndGemsBuyGoldAndABox()
    {
        Enter(ShopItemType.Gem);
        BuyGems();
        Assert.Equal(StartGems + GemsForADollar, User.Jewel);

        Global.Instance.GoGoldShop();
        var gold = User.Gold;
        Press("Handful of gold");
        player.Click(Popup<PurchasePopupUI>().Price.Buy);
        Close(SysMessageType.Shop_Store_Complete);
        var left = StartGems + GemsForADollar - GemsForAHandful;
        Assert.Equal((left, gold + HandfulOfGold), (User.Jewel, User.Gold));
        player.Play(() => Find<BasicTopUI>()!.Gold.Text == $"{gold + HandfulOfGold:n0}");

        Page.Tabs.Select((int)LobbyShopUI.ShopTab.Chest);
        var price = Page.Strips[(int)LobbyShopUI.ShopTab.Chest].List.Content.GetBelow<CurrencyUI>()!;
        Assert.Equal(price.Style, price.PurchaseValue.Style); // the player couldn't afford it before
        Press("Silver box");
        player.Click(Popup<RewardBoxInfoPopupUI>().Purchase.Buy);
        Close(SysMessageType.Shop_Store_Complete);
        player.Play(() => Find<BoxOpenEffectUI>() is not null);
        Assert.Equal("Silver box", Find<BoxOpenEffectUI>()!.BoxName.Text);
        Assert.Equal(left - (int)GameFiles.Goods("Silver box").PriceValue, User.Jewel);
    }

    /// <summary>The button opens the general rules, which link to the terms of purchase.</summary>
    [Fact]
    public void BuyersFindTheirRights()
    {
        LanguageSettings.Current = Language.Korean;
        Enter(ShopItemType.Gem);
        player.Click(Find<BasicTopUI>()!.BtnSubscription);
        Settle();
        Popup<PageWindowUI>().View.List.Content.GetBelow<Touchable>()!.Clicked!();
        Settle();
        Assert.Equal("구매", Popup<PageWindowUI>().Frame.Title.Text);
    }

    /// <summary>The buy button of the window appears at the clicked position.</summary>
    [Fact]
    public void ThreeQuickClicksOnAnOfferOnlyOpenIt()
    {
        Enter(ShopItemType.Gold);
        player.FindGems(1000);
        Press("Handful of gold");
        var buy = Popup<PurchasePopupUI>().Price.Buy;
        var place = buy.ScreenPosition + new Vector2(0, 34);
        Assert.True(buy.Covers(place));
        UIManager.Instance.ClearPopup();
        Settle(1);
        var gems = User.Jewel;
        player.ClickThrice(place);
        Settle(1);
        Assert.NotNull(Popup<PurchasePopupUI>());
        Assert.Equal(gems, User.Jewel);
    }

    [Fact]
    public void ThreeQuickClicksOnAPriceOnlyLeadToTheTill()
    {
        Enter(ShopItemType.Gem);
        Press("Handful of gems");
        player.ClickThrice(Popup<PurchasePopupUI>().Price.Buy.ScreenPosition + new Vector2(80, 30));
        Settle(3);
        Assert.NotNull(Find<TillPopupUI>());
        Assert.Equal(StartGems, User.Jewel);
    }

    [Fact]
    public void APlayerWhoIsShortIsLedToMore()
    {
        Enter(ShopItemType.Gold);
        Press("Pouch of gold");
        var buy = Popup<PurchasePopupUI>().Price.Buy;
        Assert.Equal((true, TextOf(SysMessageType.Shop_GetGems)), (buy.Caption.ActiveSelf, buy.Caption.Text));
        player.Click(buy);
        var gems = User.Jewel;
        Close(SysMessageType.Shop_Jewelry_Buy_Store);
        Settle(2);
        Assert.Equal(gems, User.Jewel);
        Assert.Equal(0, UIManager.Instance.GetPopupCount());
        Assert.Equal(0, Page.Strips[(int)LobbyShopUI.ShopTab.GemAndGold].List.Offset, 1f);
    }

    /// <summary>A friend's servers may be newer than the game.</summary>
    [Fact]
    public void NobodyPaysWithMoneyThatTheirGameDoesNotKnow()
    {
        Enter(ShopItemType.Gold);
        var price = Page.Owner.GetBelow<CurrencyUI>()!;
        price.Setting(1, PriceType.End);
        Assert.Equal((false, false), (price.CanPay, price.PurchaseIcon.ActiveSelf));
        Assert.False(Global.Instance.CanPay(PriceType.End, 1));
        Close(SysMessageType.Shop_CanNotBuy);
    }

    /// <summary>Gems can arrive late after a lost response.</summary>
    [Fact]
    public void WhatThePurseLacksIsToldOnlyWhileItDoes()
    {
        Enter(ShopItemType.Gold);
        Press("Pouch of gold");
        var window = Popup<PurchasePopupUI>();
        Assert.Equal((false, true), (window.Explain.ActiveSelf, window.Missing.ActiveSelf));
        player.FindGems(1000);
        Assert.Equal((true, false), (window.Explain.ActiveSelf, window.Missing.ActiveSelf));
    }

    [Fact]
    public void APlayerWithTooLittleToyMoneyIsToldWhenMoreComesAndPaysNothing()
    {
        Enter(ShopItemType.Gem);
        player.Servers.GiveToyMoney(User.Suid, cents: 1);
        Press("Dugout full of gems");
        player.Click(Popup<PurchasePopupUI>().Price.Buy);
        player.Play(() => Find<TillPopupUI>() is not null);
        var (till, gems) = (Find<TillPopupUI>()!, User.Jewel);
        Assert.Equal((false, true), (till.Pay.ActiveSelf, till.Next.Parent!.ActiveSelf));
        player.Click(till.Cancel);
        Settle(2);
        Assert.Equal((null, gems), (Find<TillPopupUI>(), User.Jewel));
    }

    /// <summary>Cards at their maximum level aren't offered.</summary>
    [Fact]
    public void APlayerWhoNeedsNoCardsIsLedToTheBalls()
    {
        Enter(ShopItemType.Daily);
        Shop.Cards.Clear();
        Page.CardSetting();
        Settle();
        player.Click(Page.Strips[Page.Tabs.Selected].Keeper!.More);
        Assert.Equal((int)LobbyShopUI.ShopTab.Ball, Page.Tabs.Selected);
    }

    [Fact]
    public void TheCounterIsEmptyWhileNewOffersAreFetched()
    {
        Enter(ShopItemType.Daily);
        Shop.Cards.Clear();
        Page.CardSetting();
        var keeper = Page.Strips[Page.Tabs.Selected].Keeper!.Owner;
        Assert.True(keeper.ActiveSelf);
        Page.ResetShop();
        Assert.False(keeper.ActiveSelf);
    }

    [Fact]
    public void CardsAreSoldUntilNoneAreLeft()
    {
        GiveGold();
        Enter(ShopItemType.Daily);
        var offer = Shop.Cards.Where(offer => offer.Card!.Lock).MinBy(offer => offer.PriceValue)!;
        Press(offer.Card!.GetName());
        var window = Popup<CardPurchasePopupUI>();
        for (var bought = 1; offer.BuyAble() && !offer.IsTooMuch(); bought++)
        {
            var gold = User.Gold;
            player.Click(window.Price.Buy);
            player.Play(() => offer.BuyCount == bought);
            Assert.Equal((gold - offer.PriceValue, bought * offer.CardCount), (User.Gold, offer.Card.Count));
            Settle(2.5f);
            Assert.Equal($"{User.Gold:n0}", Find<BasicTopUI>()!.Gold.Text); // the next card is paid from this amount
        }
        Assert.False(window.Price.Owner.ActiveSelf);
        Assert.Equal(TextOf(SysMessageType.Shop_ReadyForLevel, offer.Card.LevelWith(0)), window.Promise.Text);
        Assert.Equal(offer.Card.Count, Load().FindCard(offer.CardType, offer.BesBasicId)!.Count);
    }

    [Fact]
    public void TheGaugeCountsEveryCardOnceHoweverQuicklyOneBuys()
    {
        var offer = OpenNewCard();
        var window = Popup<CardPurchasePopupUI>();
        var shown = new List<int>();
        player.Click(window.Price.Buy);
        player.Play(() => offer.BuyCount == 1);
        player.Click(window.Price.Buy); // a double click only buys once
        Settle(0.3f);
        Assert.Equal(1, offer.BuyCount);
        player.Click(window.Price.Buy);
        player.Play(() => shown.Contains(2 * offer.CardCount), eachFrame: () =>
            shown.Add(int.Parse(window.Gauge.Figures!.Text.Split('/')[0])));
        Assert.Equal(shown.Order(), shown);
    }

    [Fact]
    public void CardsAreCountedAlsoWhenTheOffersCameAnewBelowTheirWindow()
    {
        var offer = OpenNewCard();
        Page.ResetShop();
        player.Play(() => !Shop.Cards.Contains(offer));
        var window = Popup<CardPurchasePopupUI>();
        player.Click(window.Price.Buy);
        player.Play(() => offer.Card!.Count > 0);
        Settle();
        Assert.Equal(TextOf(SysMessageType.Shop_NumberOfPurchases, offer.BuyLimit - 1), window.Left.Text);
    }

    /// <summary>The card has enough copies for all levels but is still at level 1.</summary>
    [Fact]
    public void ACardWithCopiesForEveryLevelIsNotToldToBeAtTheTop()
    {
        var card = OpenNewCard().Card!;
        card.Count = card.GetMaxLevelNeedCard() - 1;
        player.Click(Popup<CardPurchasePopupUI>().Price.Buy);
        player.Play(() => Popup<CardPurchasePopupUI>().Complete.ActiveSelf);
        Assert.Equal(TextOf(SysMessageType.CardManage_EnoughCards), Popup<CardPurchasePopupUI>().Complete.Text);
    }

    /// <summary>The daily offers changed while the window was open.</summary>
    [Fact]
    public void AnOfferThatHasEndedInItsWindowIsCalledSoAndTheWindowCloses()
    {
        GiveGold();
        Enter(ShopItemType.Daily);
        Press(Shop.Cards[0].Card!.GetName());
        player.Servers.Mishaps = static request =>
            request is ShopCardBuyReq ? new Mishap.Refused(Result.ShopSingleGoodsInvalid) : null;
        player.Click(Popup<CardPurchasePopupUI>().Price.Buy);
        Close(SysMessageType.Shop_OfferOver);
        player.Play(() => Find<CardPurchasePopupUI>() is null);
    }

    /// <summary>The request arrives late because of a slow connection.</summary>
    [Fact]
    public void APackageWhoseSaleEndsBeforeTheServersHearOfItIsCalledSoToo()
    {
        while (PackageForGems is null)
            SleepADay();
        Enter(ShopItemType.Gem);
        BuyGems();
        PackagePurchasePopupUI.Open(PackageForGems!);
        Settle();
        player.Servers.Mishaps = static request =>
            request is ShopProductBuyReq ? new Mishap.Refused(Result.PackageNotSalesTerm) : null;
        player.Click(Popup<PackagePurchasePopupUI>().Face.Price.Buy);
        Close(SysMessageType.Shop_OfferOver);
        player.Play(() => Find<PackagePurchasePopupUI>() is null);
    }

    [Fact]
    public void TabsThatWereOpenedHaveNoMarkWhenThePlayerComesBack()
    {
        Enter(ShopItemType.Daily);
        for (var tab = 0; tab < Page.Tabs.Choices.Length; tab++)
        {
            Page.Tabs.Select(tab);
            Settle();
        }
        foreach (var page in new[] { LobbyPage.Home, LobbyPage.Shop })
        {
            LobbyController.Current!.ChangePage(page);
            Settle(1);
        }
        Assert.DoesNotContain(Page.Notices, notice => notice.Icon.ActiveSelf);
        Assert.True(Shop.HasGift); // the gift alone doesn't set a mark
        Assert.False(LobbyController.Current!.BottomUI.Places[(int)LobbyPage.Shop].Notice.ActiveInTree);
    }

    /// <summary>Packages have a different response from other purchases.</summary>
    [Fact]
    public void APackageForGemsComesByMailOnceAndNoMoreOftenThanAllowed()
    {
        while (PackageForGems is null)
            SleepADay();
        Enter(ShopItemType.Gem);
        for (var i = 0; i < 4; i++)
            BuyGems();
        var package = PackageForGems!;
        LobbyController.Current!.GoShop(ShopItemType.Package);
        var gems = User.Jewel;
        for (var bought = 1; bought <= package.Info.BuyLimit; bought++)
        {
            PackagePurchasePopupUI.Open(package);
            Settle();
            player.Click(Popup<PackagePurchasePopupUI>().Face.Price.Buy);
            player.Play(() => Find<DefaultPopupUI>() is not null, LongWait);
            Assert.False(IsParcelFlying());
            Close(SysMessageType.Shop_ConfirmPurchase);
            Assert.True(IsParcelFlying());
            player.Play(() => User.Mails.Count == bought * package.Info.PackageItemInfos!.Count);
            Assert.Equal(gems - (bought * (long)package.Info.PriceValue), User.Jewel);
        }
        Assert.False(package.BuyAble());

        static bool IsParcelFlying() =>
            UIManager.Instance.EffectTopPanel.Children.Any(static thing => thing is Image { SpriteName: "menu_gifts" });
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void APackageSaysBeforehandWhatBecomesOfSpareCards(bool isTop)
    {
        var package = Shop.Packages.Find(static package => package.Info.ProductResource == "Pack_Slugger")!;
        package.Info.BuyLimit = 1;
        var cards = package.Info.PackageItemInfos!.Find(static item => item.ItemType == ItemKind.Batter)!;
        var batter = User.BatterCards.Find(cards.ItemId)!;
        (batter.Level, batter.Count) = (isTop ? batter.GetMaxLevel() : 1, 0);
        PackagePurchasePopupUI.Open(package);
        var words = TextOf(SysMessageType.Shop_BeginnerPackagePrecautions);
        Assert.Equal(
            isTop ? $"{words}\n{TextOf(SysMessageType.Shop_SpareCards)}" : words,
            Popup<PackagePurchasePopupUI>().BuyLimitLabel.Text);
    }

    [Fact]
    public void APackagesGoodsAreAsLargeWheneverItIsShownAgain()
    {
        Enter(ShopItemType.Package);
        var row = Page.Strips[Page.Tabs.Selected].Rows<ShopPackageItemUI>().First();
        var package = Shop.Packages.Find(static package => !package.Info.IsMonthly)!;
        package.Info.ProductInfo = "For new players";
        Assert.Equal(Show(), Show());

        (float Height, Vector3 Place) Show()
        {
            row.Setting(package);
            var goods = (Widget)row.Face.Things.Owner;
            return (goods.Height, goods.LocalPosition);
        }
    }

    [Fact]
    public void AMonthOfGemsIsLockedUntilItsLastDay()
    {
        Enter(ShopItemType.Package);
        var month = Month();
        PackagePurchasePopupUI.Open(month);
        Settle();
        player.Click(Popup<PackagePurchasePopupUI>().Face.Price.Buy);
        Pay();
        Close(SysMessageType.Shop_ConfirmPurchase);
        player.Play(() => User.Mails.Count == 2);
        Assert.False(month.BuyAble());
        var told = month.PurchaseRemainTime.Time;
        Fetch();
        Assert.Equal(told.TotalMinutes, Month().PurchaseRemainTime.Time.TotalMinutes, 1f);
        for (var day = 2; day < month.Info.CoolTimeDay; day++)
            SleepADay();
        Assert.False(Month().BuyAble());
        SleepADay();
        Assert.True(Month().BuyAble());
    }

    [Fact]
    public void AMonthOfGemsIsPraisedAsSoonAsItCanBeBoughtAgain()
    {
        Enter(ShopItemType.Package);
        Month().Info.CoolTimeDay = 30;
        Month().PurchaseRemainTime.Time = TimeSpan.FromSeconds(3);
        Page.PackageSetting();
        Settle();
        var row = Page.Strips[(int)LobbyShopUI.ShopTab.Package].Rows<ShopMonthlyPackageItemUI>().Single();
        Assert.False(row.Button.IsEnabled || IsPraised());
        Settle(4);
        Assert.True(row.Button.IsEnabled && IsPraised());

        bool IsPraised() => row.Face.Stamp.Face.ActiveSelf;
    }

    /// <summary>A national discount doesn't replace the stamp of an offer.</summary>
    [Fact]
    public void AnOfferShowsItsStampBesideItsDiscount()
    {
        var box = Shop.Products.First(static product => product.Info.ProductType == ProductType.Chest).Info;
        (box.StampType, box.SupremeCardGrade, box.PreviousNationalRank) = (StampType.Great, Swingvale.GradeType.Normal, 2);
        (box.PriceDiscountRatio, box.PriceBasicValue) = (20, box.PriceValue + 10);
        var pack = Shop.Packages.Find(static package => package.Info.ProductResource == "Pack_Slugger")!.Info;
        (pack.ProductInfo, pack.StampType, pack.PriceDiscountRatio) = ("For strong arms", StampType.Superb, 50);
        Enter(ShopItemType.Chest);

        var chest = Row<ShopChestItemUI>(LobbyShopUI.ShopTab.Chest, row => row.Row.ItemName.Text == box.ProductName);
        Assert.Equal((true, "20% off"), (chest.Discount.Face.ActiveSelf, chest.Discount.Word.Text));
        Assert.Equal((true, "Great"), (chest.Row.Stamp.Face.ActiveSelf, chest.Row.Stamp.Word.Text));
        Assert.True(chest.Row.Price.Prices.NationTeamSymbol!.ActiveSelf);

        var package = Row<ShopPackageItemUI>(LobbyShopUI.ShopTab.Package, row => row.Face.Band.Name.Text == pack.ProductName);
        Assert.Equal((true, "-50%"), (package.Face.Band.Tail.ActiveSelf, package.Face.Band.Discount.Text));
        Assert.Equal((true, "Superb"), (package.Face.Stamp.Face.ActiveSelf, package.Face.Stamp.Word.Text));
        Assert.Equal("For strong arms", package.ItemLabel.Text);

        static T Row<T>(LobbyShopUI.ShopTab tab, Func<T, bool> isIt) where T : Component =>
            Page.Strips[(int)tab].Rows<T>().First(isIt);
    }

    /// <summary>The initial width of the counter may already be the final one.</summary>
    [Theory]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void TheCounterBeginsBesideTheBatterHoweverMuchLiesOnIt(int packages)
    {
        Shop.Packages.RemoveRange(packages, Shop.Packages.Count - packages);
        Enter(ShopItemType.Package);
        var counter = Page.Owner.AllBelow<ShopCounter>().Single();
        Assert.Equal(counter.Left, counter.Panel.LocalPosition.X + counter.Panel.Box.X);
        Assert.Equal(packages < 4, counter.Panel.Width < UIManager.RESOLUTION_WIDTH);
    }

    /// <summary>A list that is scrolled to its end mustn't leave an empty space in a wider window.</summary>
    [Fact]
    public void AWiderWindowShowsMoreOffersNotMoreCounter()
    {
        Enter(ShopItemType.Gem);
        var list = Page.Strips[Page.Tabs.Selected].List;
        list.Offset = list.MostOffset;
        Assert.NotEqual(0, list.Offset);
        ((HeadlessPlatform)player.App.Platform).WindowSize = new(2100, 900);
        player.Run(seconds: 0.1f);
        Assert.Equal(list.MostOffset, list.Offset, 0.1f);
    }

    [Fact]
    public void NewGoodsComeAtMidnightAndTheTabStays()
    {
        Enter(ShopItemType.Ball);
        var before = Shop;
        player.Clock.Advance(Shop.RemainTime.Time);
        player.Play(() => Shop != before);
        Settle();
        Assert.Equal((int)LobbyShopUI.ShopTab.Ball, Page.Tabs.Selected);
        Assert.NotEmpty(Page.Strips[(int)LobbyShopUI.ShopTab.Ball].Rows<ShopBallItemUI>());
        Assert.False(
            User.ShopNotice.GetNotice(ShopItemType.Ball) && Shop.Balls.All(ball => before.GetBallTime(ball.BasicId) is not null));
    }

    /// <summary>The servers would reject purchases of expired offers.</summary>
    [Fact]
    public void WindowsGoWithTheirOffersAndThePageBringsNewOnes()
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
            Settle();
        }

        static ProductData Offer(ProductType type) => Shop.Products.First(product => product.Info.ProductType == type);
    }

    /// <summary>The ball window reloads the offers when a sale ends.</summary>
    [Fact]
    public void ASaleThatEndsInAWindowLeavesAllOffersBuyable()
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
        Settle();
        BuyGems();
        Assert.Equal(StartGems + GemsForADollar, User.Jewel);
    }

    [Fact]
    public void TheWindowOfABallKnowsTheNextDaysOffers()
    {
        Enter(ShopItemType.Ball);
        foreach (var keep in new[] { BallKeep.Counted, BallKeep.Rare })
        {
            BallItemBasicPopupUI.Open(BallOf(keep));
            var before = Shop;
            player.Clock.Advance(TimeSpan.FromSeconds(1));
            player.Pass(before.RemainTime.Time);
            player.Play(() => Shop != before);
            Settle();
            Assert.Equal(keep == BallKeep.Counted, Find<BallItemPurchasePopupUI>() is not null);
            UIManager.Instance.ClearPopup();
            Settle();
        }

        static UserBallItem BallOf(int keep) => User.BallItems.Find(
            Shop.Balls.First(offer => Tables.ConsumableBallBasicTable.Item(offer.BasicId)!.KeepType == keep).BasicId)!;
    }

    [Fact]
    public void TheGiftOfTheDayAloneIsMarkedTakenOnceAndMovesToTheEnd()
    {
        Enter(ShopItemType.Gem);
        var strip = Page.Strips[(int)LobbyShopUI.ShopTab.Daily];
        var places = Places();
        Page.CardSetting(); // the new day starts while another tab is open
        Page.Tabs.Select((int)LobbyShopUI.ShopTab.Daily);
        Settle();
        Assert.Equal((int)LobbyShopUI.ShopTab.Daily, Assert.Single(Page.Notices, static notice => notice.Gift.ActiveSelf).Tab);
        var take = strip.Rows<ShopCardItemUI>().First().BtnReceive;
        Assert.True(take.ActiveInTree);
        player.Click(take);
        player.Play(() => Find<BoxOpenEffectUI>() is not null);
        Assert.True(Shop.DailyFreeGoods!.Purchased);
        Assert.DoesNotContain(Page.Notices, static notice => notice.Gift.ActiveSelf);
        Assert.True(strip.Rows<ShopCardItemUI>().Last().Tick.ActiveSelf);
        Assert.Equal(places, Places()); // although all offers were updated

        float[] Places() => [.. strip.List.Content.AllBelow<ShopCardItemUI>().Select(static row => row.Owner.LocalPosition.X)];
    }

    [Fact]
    public void TheGiftOfTheDayIsShownAlsoByAPageThatFetchesItsOffersAnew()
    {
        Enter(ShopItemType.Daily);
        player.Servers.Mishaps = static request =>
            request is ShopDailyFreeGoodsBuyReq ? new Mishap.Late(TimeSpan.FromSeconds(2)) : null;
        player.Click(Page.Strips[(int)LobbyShopUI.ShopTab.Daily].Rows<ShopCardItemUI>().First().BtnReceive);
        Page.ResetShop();
        player.Play(() => Find<BoxOpenEffectUI>() is not null);
    }

    /// <summary>The connection fails until the player leaves the shop.</summary>
    [Fact]
    public void AGiftThatWasTakenWithoutAnAnswerIsNotOfferedAgain()
    {
        Enter(ShopItemType.Daily);
        player.Servers.Mishaps = static request => request switch
        {
            ShopDailyFreeGoodsBuyReq => new Mishap.AnswerLost(),
            ShopProductListGetReq => new Mishap.Lost(),
            _ => null,
        };
        player.Click(Page.Strips[(int)LobbyShopUI.ShopTab.Daily].Rows<ShopCardItemUI>().First().BtnReceive);
        player.Play(static () => Page.Retry.ActiveSelf, atMost: 120);
        player.Servers.Mishaps = null;
        UIManager.Instance.ClearPopup();
        LobbyController.Current!.ChangePage(LobbyPage.Home);
        player.Play(static () => !Shop.HasGift);
    }

    /// <summary>The missing gems are sold next to the offer. Afterwards, the ballpark of the offer is selected.</summary>
    [Fact]
    public void APlayerOutOfGoldAndGemsFindsBothInOnePlace()
    {
        Enter(ShopItemType.Daily);
        var park = Tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp)[^1];
        player.WinTrophies(park);
        User.Stadiums.Add(new() { StadiumId = park.StadiumId });
        LobbyController.Current!.ChangePage(LobbyPage.Home);
        Settle();
        var next = LobbyController.Current.Home!.Card.ParkName;
        Assert.NotEqual(TextOf(park.StadiumNameId), next.Text);
        var answer = player.Ask(new InducePurchaseCheckReq { StadiumId = park.StadiumId });
        Assert.True(answer.IsOpen && answer.Price > User.Jewel);
        var offer = UIManager.Instance.Create<InducePurchasePopupUI>(UIPanelName.Popup, InducePurchasePopupUI.Path)!;
        offer.Setting(answer);
        Settle();
        player.Click(offer.Price.Buy);
        Settle();
        var enough = offer.Owner.AllBelow<ShopRow>().Single(static row => row.Stamp.Face.ActiveSelf);
        Assert.Equal(TextOf(SysMessageType.Shop_Enough), enough.Stamp.Word.Text);
        player.Click(enough.Button);
        Settle();
        player.Click(Popup<PurchasePopupUI>().Price.Buy);
        Pay();
        Close(SysMessageType.Shop_Store_Complete);
        Settle();
        var (gold, gems) = (User.Gold, User.Jewel);
        player.Click(offer.Price.Buy);
        player.Play(() => UIManager.Instance.GetPopupCount() == 0);
        Assert.Equal((gold + answer.ProductValue, gems - answer.Price), (User.Gold, User.Jewel));
        Assert.Equal(TextOf(park.StadiumNameId), next.Text);
        Assert.False(player.Ask(new InducePurchaseCheckReq { StadiumId = park.StadiumId }).IsOpen);
    }

    [Fact]
    public void AnOfferThatWasDeclinedComesAgainWithTheNextDaysGoods()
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
        Press(offer.Card!.GetName());
        return offer;
    }
}
