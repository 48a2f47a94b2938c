using Engine;
using Server;
using Swingvale;
using SwingvaleGame;
using Tamrik;

/// <summary>A player in the shop, with real clicks, real servers and a till that does as it is told.</summary>
public sealed class ShopTests : IDisposable
{
    const int StartGems = 50, GemsForADollar = 80;

    /// <summary>Some answers have to be asked for again.</summary>
    const float LongWait = 30;

    readonly OnlinePlayer player = new();

    public ShopTests()
    {
        player.LogIn();
        User.SetUserData(player.Ask(new UserDataLoadReq()));
        player.Servers.GiveToyMoney(User.Suid);
        Fetch();
        IAP.Init(static (_, _) => { });
        Shop.SetStoreProducts(IAP.RequestProductData(Shop.GetProductCodes()));
    }

    static ShopData Shop => Global.Instance.ShopData;

    static LobbyShopUI Page => LobbyController.Current!.GetPage<LobbyShopUI>(LobbyPage.Shop)!;

    static PackageData Month() => Shop.Packages.Find(package => package.Info.PackageType == PackageType.MonthlyFixed)!;

    public void Dispose() => player.Dispose();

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
        Assert.Equal((StartGems + GemsForADollar - 20, gold + 1000), (User.Jewel, User.Gold));
        player.Play(() => Find<BasicTopUI>()!.Gold.Text == $"{gold + 1000:n0}");

        Page.Tabs.Select((int)LobbyShopUI.ShopTab.Chest);
        var price = Page.Strips[(int)LobbyShopUI.ShopTab.Chest].List.Content.GetBelow<CurrencyUI>()!;
        Assert.Equal(price.Style, price.PurchaseValue.Style); // it was too dear when the boxes were last seen
        Press("Silver box");
        player.Click(Popup<RewardBoxInfoPopupUI>().Purchase.Buy);
        Close(SysMessageType.Shop_Store_Complete);
        player.Play(() => Find<BoxOpenEffectUI>() is not null);
        Assert.Equal(StartGems + GemsForADollar - 20 - 60, User.Jewel);
    }

    /// <summary>The window's button comes to lie where they have clicked.</summary>
    [Fact]
    public void ThreeQuickClicksOnAnOfferOnlyOpenIt()
    {
        Enter(ShopItemType.Gold);
        player.FindGems(1000);
        Press("Handful of gold");
        var place = Popup<PurchasePopupUI>().Price.Buy.ScreenPosition;
        UIManager.Instance.ClearPopup();
        Settle(1);
        var gems = User.Jewel;
        for (var click = 0; click < 3; click++)
        {
            player.App.Input.Report(1, TouchPhase.Began, place);
            player.Run(0.05f);
            player.App.Input.Report(1, TouchPhase.Ended, place);
            player.Run(0.15f);
        }
        Settle(1);
        Assert.NotNull(Popup<PurchasePopupUI>());
        Assert.Equal(gems, User.Jewel);
    }

    [Fact]
    public void APlayerWhoIsShortIsLedToMore()
    {
        Enter(ShopItemType.Gold);
        Press("Pouch of gold");
        player.Click(Popup<PurchasePopupUI>().Price.Buy);
        var gems = User.Jewel;
        Close(SysMessageType.Shop_Jewelry_Buy_Store);
        Settle(2);
        Assert.Equal(gems, User.Jewel);
        Assert.Equal(0, UIManager.Instance.GetPopupCount());
        Assert.Equal(0, Page.Strips[(int)LobbyShopUI.ShopTab.GemAndGold].List.Offset, 1f);
    }

    [Theory]
    [InlineData(TillMood.Works, false, StringTag.Cancelled)]
    [InlineData(TillMood.Refuses, true, StringTag.FailedToPurchase)]
    public void TheWindowSaysHowAPaymentFailedAndStaysOpen(TillMood mood, bool pays, StringTag words)
    {
        Enter(ShopItemType.Gem);
        App.Current.Service<Till>().Mood = mood;
        GoToTill(pays);
        Close(TextManager.GetString(words));
        Assert.NotNull(Popup<PurchasePopupUI>());
        Assert.Equal(StartGems, User.Jewel);
    }

    [Fact]
    public void AnOfferThatEndsAtTheTillIsCalledSoAndItsWindowCloses()
    {
        Enter(ShopItemType.Package);
        var package = Shop.Packages.First(package => package.Info is { IsLimitTime: true, PriceType: PriceType.Cash });
        PackagePurchasePopupUI.Open(package);
        Settle();
        player.Click(Popup<PackagePurchasePopupUI>().Face.Price.Buy);
        player.Play(() => Find<TillPopupUI>() is not null, LongWait);
        player.Clock.Advance(package.RemainTime.Time);
        Close(SysMessageType.Shop_OfferOver);
        Assert.Null(Find<PackagePurchasePopupUI>());
    }

    [Fact]
    public void APaymentThatIsStillOnItsWayIsNotCalledAFailure()
    {
        Enter(ShopItemType.Gem);
        App.Current.Service<Till>().Mood = TillMood.Defers;
        GoToTill();
        Close(SysMessageType.Shop_PaymentPending);
        Assert.Equal(StartGems, User.Jewel);
    }

    /// <summary>The till keeps it, and the next start hands it out.</summary>
    [Fact]
    public void WhatIsPaidButDoesNotComeIsCheckedAgain()
    {
        Enter(ShopItemType.Gem);
        player.Servers.Mishaps = static request =>
            request is SteamFinalizeTransactionReq ? new Mishap.Refused(Result.UnknownError) : null;
        GoToTill();
        var words = TextManager.GetString(StringTag.VerificationFailed);
        player.Play(() => UIManager.Instance.GetCurrentPopup()?.Get<DefaultPopupUI>()?.Explain.Text == words);
        Assert.Equal(StartGems, User.Jewel);
        Assert.Single(App.Current.Service<Till>().Held);

        player.Servers.Mishaps = null;
        UIManager.Instance.ClearPopup();
        Press("Handful of gems");
        player.Click(Popup<PurchasePopupUI>().Price.Buy);
        Close(SysMessageType.Shop_Store_Complete); // nobody pays twice for it
        Assert.Equal(StartGems + GemsForADollar, User.Jewel);
    }

    [Fact]
    public void WhatHasComeIsNotCalledUnconfirmedWhenItsAnswersGetLost()
    {
        Enter(ShopItemType.Gem);
        var asked = 0;
        player.Servers.Mishaps = request =>
            request is SteamFinalizeTransactionReq && asked++ < 4 ? new Mishap.AnswerLost() : null;
        GoToTill();
        var words = TextOf(SysMessageType.Shop_Store_Complete);
        player.Play(() => UIManager.Instance.GetCurrentPopup()?.Get<DefaultPopupUI>()?.Explain.Text == words, atMost: 60);
        Assert.Equal(StartGems + GemsForADollar, User.Jewel);
        Assert.Empty(App.Current.Service<Till>().Held);
    }

    [Fact]
    public void APurchaseCountsOnceWhenItsAnswerGetsLost()
    {
        var lost = new HashSet<Type>();
        player.Servers.Mishaps = request => lost.Add(request.GetType()) ? new Mishap.AnswerLost() : null;
        Enter(ShopItemType.Gem);
        BuyGems();
        Assert.Equal(StartGems + GemsForADollar, User.Jewel);
        Global.Instance.GoGoldShop();
        Press("Handful of gold");
        player.Click(Popup<PurchasePopupUI>().Price.Buy);
        Close(SysMessageType.Shop_Store_Complete);
        var (gold, gems) = (User.Gold, User.Jewel);
        Assert.Equal(StartGems + GemsForADollar - 20, gems);
        Assert.Equal((gold, gems), (Load().Gold, User.Jewel));
        Assert.Contains(typeof(SteamFinalizeTransactionReq), lost);
        Assert.Contains(typeof(ShopProductBuyReq), lost);
    }

    [Fact]
    public void WhatWasBoughtWithoutAnAnswerIsSeenAllTheSame()
    {
        Enter(ShopItemType.Gold);
        var (gold, gems) = (User.Gold, User.Jewel);
        player.Servers.Mishaps = request => request is ShopProductBuyReq ? new Mishap.AnswerLost() : null;
        Press("Handful of gold");
        player.Click(Popup<PurchasePopupUI>().Price.Buy);
        player.Play(() => User.Gold > gold && Find<PurchasePopupUI>() is null, atMost: 60);
        Assert.Equal((gold + 1000, gems - 20), (User.Gold, User.Jewel));
        Close(SysMessageType.Operation_RewardSafe);
        Assert.Null(Find<DefaultPopupUI>()); // nothing advises them to try again
    }

    /// <summary>The line stays bad while the game tries to learn what became of the first purchase.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoPressesBuyAgainAfterALostAnswerBuysOnce(bool isPressedLater)
    {
        Enter(ShopItemType.Gold);
        var (gold, gems, bought, looked) = (User.Gold, User.Jewel, 0, 0);
        player.Servers.Mishaps = request => request switch
        {
            ShopProductBuyReq when bought++ < 4 => new Mishap.AnswerLost(),
            UserDataLoadReq when isPressedLater && looked++ < 4 => new Mishap.Lost(),
            UserDataLoadReq when !isPressedLater => new Mishap.Late(TimeSpan.FromSeconds(4)),
            _ => null,
        };
        Buy();
        Close(TextManager.GetString(StringTag.Network_Fail));
        if (isPressedLater)
            player.Play(static () => !Web.IsLookingAgain, LongWait);
        UIManager.Instance.ClearPopup();
        Buy();
        Close(SysMessageType.Operation_RewardSafe);
        player.Play(static () => Find<BoxOpenEffectUI>() is not null); // they see what it was
        Assert.Equal((gold + 1000, gems - 20), (User.Gold, User.Jewel));
        Assert.Equal((gold + 1000, gems - 20), (Load().Gold, User.Jewel));

        void Buy()
        {
            Press("Handful of gold");
            player.Click(Popup<PurchasePopupUI>().Price.Buy);
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void APlayerSentToTheTitleInTheMiddleOfAPurchaseFindsNothingOfItThere(bool hasPaid)
    {
        Enter(ShopItemType.Gem);
        Press("Handful of gems");
        player.Click(Popup<PurchasePopupUI>().Price.Buy);
        player.Play(() => Find<TillPopupUI>() is not null);
        Settle();
        if (hasPaid)
        {
            player.Click(Popup<TillPopupUI>().Pay);
            player.Play(() => Find<DefaultPopupUI>() is not null);
        }
        ControllerManager.Instance.ChangeState(GameState.Title);
        player.Play(() => ControllerManager.Instance.Controller is TitleController);
        Settle(0.1f);
        Assert.Null(Find<DefaultPopupUI>());
        Assert.Equal(StartGems + (hasPaid ? GemsForADollar : 0), Load().Jewel);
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
        }
        Assert.False(window.Price.Owner.ActiveSelf);
        Assert.Equal(offer.Card.Count, Load().FindCard(offer.CardType, offer.BesBasicId)!.Count);
    }

    [Fact]
    public void TheGaugeCountsEveryCardOnceHoweverQuicklyOneBuys()
    {
        GiveGold();
        Enter(ShopItemType.Daily);
        var offer = Shop.Cards.Where(offer => offer.Card!.Lock && offer.BuyLimit > 1).MinBy(offer => offer.PriceValue)!;
        Press(offer.Card!.GetName());
        var window = Popup<CardPurchasePopupUI>();
        var shown = new List<int>();
        player.Click(window.Price.Buy);
        player.Play(() => offer.BuyCount == 1);
        player.Click(window.Price.Buy);
        player.Play(() => shown.Contains(2 * offer.CardCount), eachFrame: () =>
            shown.Add(int.Parse(window.Gauge.Figures!.Text.Split('/')[0])));
        Assert.Equal(shown.Order(), shown);
    }

    /// <summary>The shop has gone on to the next day behind it.</summary>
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
        Assert.True(Shop.HasGift); // which alone is no news
        Assert.False(LobbyController.Current!.BottomUI.Places[(int)LobbyPage.Shop].Notice.ActiveInTree);
    }

    /// <summary>The lobby answers a package in another way than everything else.</summary>
    [Fact]
    public void APackageForGemsComesByMailOnceAndNoMoreOftenThanAllowed()
    {
        while (Shop.Packages.Find(package => package.Info.PriceType == PriceType.Jewel) is null)
            SleepADay();
        Enter(ShopItemType.Gem);
        for (var i = 0; i < 4; i++)
            BuyGems();
        var package = Shop.Packages.Find(package => package.Info.PriceType == PriceType.Jewel)!;
        Global.Instance.GoShopItem = ShopItemType.Package;
        Page.ShopAutoScroll();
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
        for (var day = 1; day < 29; day++)
            SleepADay();
        Assert.False(Month().BuyAble());
        SleepADay();
        Assert.True(Month().BuyAble());
    }

    /// <summary>Whoever looks on as the last one ends sees the whole offer.</summary>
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

        bool IsPraised() => row.Face.Stamp.Face.ActiveSelf || row.Face.Band.Tail.ActiveSelf;
    }

    /// <summary>It is built with a width of its own, which may be the right one from the beginning.</summary>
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

    /// <summary>The servers would refuse what they sell.</summary>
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

    /// <summary>The window of a ball fetches the offers when a sale ends in it.</summary>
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
        var (kept, rare) = (BallOf(BallKeep.Counted), BallOf(BallKeep.Rare));
        foreach (var ball in new[] { kept, rare })
        {
            BallItemBasicPopupUI.Open(ball);
            var before = Shop;
            player.Clock.Advance(TimeSpan.FromSeconds(1));
            player.Pass(before.RemainTime.Time);
            player.Play(() => Shop != before);
            Settle();
            Assert.Equal(ball == kept, Find<BallItemPurchasePopupUI>() is not null);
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
        Page.CardSetting(); // the new day comes while other goods are looked at
        Page.Tabs.Select((int)LobbyShopUI.ShopTab.Daily);
        Settle();
        Assert.Equal((int)LobbyShopUI.ShopTab.Daily, Assert.Single(Page.Notices, static notice => notice.Gift.ActiveSelf).Tab);
        var strip = Page.Strips[(int)LobbyShopUI.ShopTab.Daily];
        var take = strip.Rows<ShopCardItemUI>().First().BtnReceive;
        Assert.True(take.ActiveInTree);
        player.Click(take);
        player.Play(() => Find<BoxOpenEffectUI>() is not null);
        Assert.True(Shop.DailyFreeGoods!.Purchased);
        Assert.DoesNotContain(Page.Notices, static notice => notice.Gift.ActiveSelf);
        Assert.True(strip.Rows<ShopCardItemUI>().Last().Tick.ActiveSelf);
    }

    /// <summary>The line stays bad until the player has left the shop.</summary>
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

    /// <summary>Gold for gems that they don't have either: the gems are sold beside the offer, and then the gold.</summary>
    [Fact]
    public void APlayerOutOfGoldAndGemsFindsBothInOnePlace()
    {
        Enter(ShopItemType.Daily);
        var park = Tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp)[^1];
        var answer = player.Ask(new InducePurchaseCheckReq { StadiumId = park.StadiumId });
        Assert.True(answer.IsOpen && answer.Price > User.Jewel);
        var offer = UIManager.Instance.Create<InducePurchasePopupUI>(UIPanelName.Popup, InducePurchasePopupUI.Path)!;
        offer.Setting(answer);
        Settle();
        player.Click(offer.Price.Buy);
        Settle();
        player.Click(offer.Owner.AllBelow<ShopRow>().First(row => row.ItemName.Text == "Chest of gems").Button);
        Settle();
        player.Click(Popup<PurchasePopupUI>().Price.Buy);
        Pay();
        Close(SysMessageType.Shop_Store_Complete);
        Settle();
        var (gold, gems) = (User.Gold, User.Jewel);
        player.Click(offer.Price.Buy);
        player.Play(() => UIManager.Instance.GetPopupCount() == 0);
        Assert.Equal((gold + answer.ProductValue, gems - answer.Price), (User.Gold, User.Jewel));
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

    void Enter(ShopItemType part)
    {
        Global.Instance.GoShopItem = part;
        Global.Instance.LobbyPage = LobbyPage.Shop;
        ControllerManager.Instance.Cover = LoadingManager.Instance;
        ControllerManager.Instance.ChangeState(GameState.Lobby);
        player.Play(() => LobbyController.Current is { CurrentPage: LobbyPage.Shop } && ScreenFadeManager.Instance.IsFadeEnd);
        Settle();
    }

    void BuyGems()
    {
        GoToTill();
        Close(SysMessageType.Shop_Store_Complete);
        player.Play(() => UIManager.Instance.GetPopupCount() == 0);
    }

    void GoToTill(bool pays = true)
    {
        Press("Handful of gems");
        player.Click(Popup<PurchasePopupUI>().Price.Buy);
        Pay(pays);
    }

    void Pay(bool pays = true)
    {
        player.Play(() => Find<TillPopupUI>() is not null, LongWait);
        Settle();
        player.Click(pays ? Popup<TillPopupUI>().Pay : Popup<TillPopupUI>().Cancel);
    }

    /// <summary>Clicks on a row, wherever it is in its strip.</summary>
    void Press(string name)
    {
        Settle();
        var row = Page.Owner.AllBelow<ShopRow>().First(row => row.ItemName.Text == name && !row.Owner.IsDestroyed);
        var strip = Page.Strips[Page.Tabs.Selected];
        strip.List.Offset = Math.Clamp(row.Owner.Parent!.LocalPosition.X - 400, 0, strip.List.MostOffset);
        Settle();
        player.Click(row.Button);
        Settle();
    }

    void Close(SysMessageType words) => Close(TextOf(words));

    void Close(string words)
    {
        player.Play(() => Find<DefaultPopupUI>() is not null, LongWait);
        Settle();
        Assert.Equal(words, Popup<DefaultPopupUI>().Explain.Text);
        player.Click(Popup<DefaultPopupUI>().OKBtn);
        Settle();
    }

    void Settle(float seconds = 0.5f)
    {
        var end = player.App.Time.RealNow + seconds;
        player.Play(() => player.App.Time.RealNow >= end);
    }

    void SleepADay()
    {
        player.Clock.Advance(TimeSpan.FromDays(1));
        Fetch();
    }

    void Fetch() => Global.Instance.ShopData = new(player.Ask(new ShopProductListGetReq()));

    void GiveGold()
    {
        foreach (var code in new[] { "swingvale.starter", "swingvale.gear" })
        {
            var order = player.Ask(new SteamInitTransactionReq { Sku = code });
            player.Ask(new SteamFinalizeTransactionReq { OrderId = order.OrderId });
        }
        foreach (var mail in player.Ask(new MailBoxListGetReq()).Mails!.FindAll(mail => mail.ItemType == ItemKind.Gold))
            player.Ask(new MailBoxRewardAcceptReq { Seq = mail.Seq });
    }

    UserData Load()
    {
        User.SetUserData(player.Ask(new UserDataLoadReq()));
        return User;
    }

    static T Popup<T>() where T : Component => UIManager.Instance.GetPopupComponent<T>()!;

    static T? Find<T>() where T : Component => App.Current.Scenes.Get<T>();
}
