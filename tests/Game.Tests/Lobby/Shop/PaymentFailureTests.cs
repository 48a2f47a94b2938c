using System.Collections.Concurrent;
using System.Xml.Linq;
using Engine;
using Server;
using Swingvale;
using SwingvaleGame;
using Tamrik;

/// <summary>Tests refused, delayed and lost payments.</summary>
public sealed class PaymentFailureTests : ShopTestBase
{
    [Theory]
    [InlineData(SimulatedPaymentResult.Succeeds, false, StringTag.Cancelled)]
    [InlineData(SimulatedPaymentResult.Refuses, true, StringTag.FailedToPurchase)]
    public void FailedPayment_ShowsReasonAndKeepsWindowOpen(SimulatedPaymentResult payment, bool pays, StringTag message)
    {
        Enter(ShopItemType.Gem);
        App.Current.Service<ToyMoneyStore>().Simulation = payment;
        OpenPayment(pays);
        CloseMessage(TextManager.GetString(message));
        Assert.NotNull(Popup<PurchasePopupUI>());
        Assert.Equal(StartGems, User.Jewel);
    }

    [Fact]
    public void OfferExpiringDuringPayment_IsReportedAndClosed()
    {
        // When more toy money arrives, the payment window checks again whether the player can pay.
        player.Servers.GiveToyMoney(User.Suid, cents: 1);
        Enter(ShopItemType.Package);
        var package = Shop.Packages.First(package => package.Info is { IsLimitTime: true, PriceType: PriceType.Cash });
        PackagePurchasePopupUI.Open(package);
        AdvanceTime();
        player.Click(Popup<PackagePurchasePopupUI>().View.Price.BuyButton);
        player.Play(() => Find<PaymentPopupUI>() is not null, LongWait);
        player.Clock.Advance(package.RemainTime.Time);
        CloseMessage(SysMessageType.Shop_OfferOver);
        Assert.Null(Find<PackagePurchasePopupUI>());
    }

    [Fact]
    public void PendingPayment_IsNotReportedAsFailure()
    {
        Enter(ShopItemType.Gem);
        App.Current.Service<ToyMoneyStore>().Simulation = SimulatedPaymentResult.Defers;
        OpenPayment();
        CloseMessage(SysMessageType.Shop_PaymentPending);
        Assert.Equal(StartGems, User.Jewel);
    }

    [Fact]
    public void Purchase_SendsProductAndPriceToServerStatistics()
    {
        Enter(ShopItemType.Gem);
        var reports = new ConcurrentQueue<string?>();
        player.Servers.FaultToInject = request =>
        {
            if (request is KeyCountReq report)
                reports.Enqueue(report.Key);
            return null;
        };
        BuyGems();
        var store = Shop.Products.First(static product => product.Info.PriceType == PriceType.Cash).Iap!;
        var price = $"{store.CurrencyCode}.{GameFiles.FindProduct("Handful of gems").PriceValue:0.00}";
        Assert.Contains($"{GameConfig.PlatformName}.Purchase.Product.{store.ProductId}.{price}", reports);
    }

    [Fact]
    public void PaidButUndeliveredPurchase_IsDeliveredOnNextAttempt()
    {
        Enter(ShopItemType.Gem);
        player.Servers.FaultToInject = static request =>
            request is SteamFinalizeTransactionReq ? new InjectedFault.Refused(Result.UnknownError) : null;
        OpenPayment();
        var text = TextManager.GetString(StringTag.VerificationFailed);
        player.Play(() => UIManager.Instance.GetCurrentPopup()?.Get<DefaultPopupUI>()?.Explain.Text == text);
        Assert.Equal(StartGems, User.Jewel);
        Assert.Single(App.Current.Service<ToyMoneyStore>().PaidPurchases);

        player.Servers.FaultToInject = null;
        UIManager.Instance.ClearPopup();
        ClickOffer("Handful of gems");
        player.Click(Popup<PurchasePopupUI>().Price.BuyButton);
        CloseMessage(SysMessageType.Shop_Store_Complete);
        Assert.Equal(StartGems + GemsForToyMoney, User.Jewel);
    }

    [Fact]
    public void Purchase_IsDeliveredAndConfirmedDespiteLostResponses()
    {
        Enter(ShopItemType.Gem);
        var requestCount = 0;
        player.Servers.FaultToInject = request =>
            request is SteamFinalizeTransactionReq && requestCount++ < 4 ? new InjectedFault.ResponseLost() : null;
        OpenPayment();
        var text = TextOf(SysMessageType.Shop_Store_Complete);
        player.Play(() => UIManager.Instance.GetCurrentPopup()?.Get<DefaultPopupUI>()?.Explain.Text == text, atMost: 60);
        Assert.Equal(StartGems + GemsForToyMoney, User.Jewel);
        Assert.Empty(App.Current.Service<ToyMoneyStore>().PaidPurchases);
    }

    /// <summary>After the first delivery, the game must not mistake the second one for a duplicate.</summary>
    [Fact]
    public void SameProductBoughtTwice_IsDeliveredTwice()
    {
        Enter(ShopItemType.Gem);
        player.Servers.FaultToInject = static request =>
            request is SteamFinalizeTransactionReq ? new InjectedFault.ResponseLost() : null;
        OpenPayment();
        player.Play(static () => !Global.Instance.IsPurchase, atMost: 90);
        player.Servers.FaultToInject = null;
        player.Play(static () => !Web.IsDataOutdated && User.Jewel > StartGems, atMost: 60);
        UIManager.Instance.ClearPopup();
        BuyGems();
        Assert.Equal(StartGems + 2 * GemsForToyMoney, User.Jewel);
        Assert.Empty(App.Current.Service<ToyMoneyStore>().PaidPurchases);
    }

    /// <summary>The game reloads the offers, which already include the purchase, before the response arrives.</summary>
    [Fact]
    public void PurchaseWithLostResponses_CountsOnceTowardsPurchaseLimit()
    {
        Enter(ShopItemType.Package);
        var id = Shop.Packages.First(static package => package.Info is { PriceType: PriceType.Cash, BuyLimit: > 1 })
            .Info.ProductId;
        var requestCount = 0;
        player.Servers.FaultToInject = request =>
            request is SteamFinalizeTransactionReq && requestCount++ < 4 ? new InjectedFault.ResponseLost() : null;
        PackagePurchasePopupUI.Open(Named(id)!);
        AdvanceTime(1);
        player.Click(Popup<PackagePurchasePopupUI>().View.Price.BuyButton);
        Pay();
        player.Play(() => requestCount > 4 && !Global.Instance.IsPurchase, atMost: 90);
        CloseMessage(SysMessageType.Shop_ConfirmPurchase);
        Assert.Equal(0, UIManager.Instance.GetPopupCount());
        player.Play(static () => !Shop.MustReload && !Web.IsDataOutdated, atMost: 60, UIManager.Instance.ClearPopup);
        Assert.Equal(1, Named(id)!.Info.BuyCount);

        static PackageData? Named(int id) => Shop.Packages.Find(package => package.Info.ProductId == id);
    }

    /// <summary>The purchase is delivered after the game has returned to the title.</summary>
    [Fact]
    public void PaymentInterruptedByReturnToTitleScreen_DoesNotBlockShop()
    {
        Enter(ShopItemType.Gem);
        var isAsked = false;
        player.Servers.FaultToInject = request =>
            request is SteamFinalizeTransactionReq && (isAsked = true)
                ? new InjectedFault.Delayed(TimeSpan.FromSeconds(4)) : null;
        OpenPayment();
        player.Play(() => isAsked);
        Global.Instance.ReturnToTitle();
        player.Servers.FaultToInject = null;
        player.Play(static () => ControllerManager.Instance.CurrentState == GameState.Title);
        player.Play(
            static () => LobbyController.Current is not null, LongWait, () => NewPlayerSetup.PressExpectedButton(player.App));
        Assert.False(Global.Instance.IsPurchase);
        Assert.Equal(StartGems + GemsForToyMoney, User.Jewel);
    }

    [Fact]
    public void DamagedFileOfPendingPurchases_IsIgnored()
    {
        Enter(ShopItemType.Gem);
        FileObjectManager.Instance.SaveData("till", new OrderWithoutData());
        Assert.Empty(App.Current.Service<ToyMoneyStore>().PaidPurchases);
    }

    [Fact]
    public void Purchase_IsPaidAndDeliveredOnceDespiteLostResponse()
    {
        var lost = new HashSet<Type>();
        player.Servers.FaultToInject = request => lost.Add(request.GetType()) ? new InjectedFault.ResponseLost() : null;
        Enter(ShopItemType.Gem);
        BuyGems();
        Assert.Equal(StartGems + GemsForToyMoney, User.Jewel);
        Global.Instance.GoGoldShop();
        ClickOffer("Handful of gold");
        player.Click(Popup<PurchasePopupUI>().Price.BuyButton);
        CloseMessage(SysMessageType.Shop_Store_Complete);
        var (gold, gems) = (User.Gold, User.Jewel);
        Assert.Equal(StartGems + GemsForToyMoney - GemsForAHandful, gems);
        Assert.Equal((gold, gems), (Load().Gold, User.Jewel));
        Assert.Contains(typeof(SteamFinalizeTransactionReq), lost);
        Assert.Contains(typeof(ShopProductBuyReq), lost);
    }

    [Fact]
    public void GoldPurchase_IsShownDespiteLostResponse()
    {
        Enter(ShopItemType.Gold);
        var (gold, gems) = (User.Gold, User.Jewel);
        player.Servers.FaultToInject = request => request is ShopProductBuyReq ? new InjectedFault.ResponseLost() : null;
        ClickOffer("Handful of gold");
        player.Click(Popup<PurchasePopupUI>().Price.BuyButton);
        player.Play(() => User.Gold > gold && Find<PurchasePopupUI>() is null, atMost: 60);
        Assert.Equal((gold + HandfulOfGold, gems - GemsForAHandful), (User.Gold, User.Jewel));
        CloseMessage(SysMessageType.Operation_RewardSafe);
        Assert.Null(Find<DefaultPopupUI>());
    }

    /// <summary>The player buys again before the game has found out whether the first purchase was successful.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void RepeatedPurchaseAfterLostResponse_IsChargedOnce(bool isPressedLater)
    {
        Enter(ShopItemType.Gold);
        var (gold, gems, bought, looked) = (User.Gold, User.Jewel, 0, 0);
        player.Servers.FaultToInject = request => request switch
        {
            ShopProductBuyReq when bought++ < 4 => new InjectedFault.ResponseLost(),
            UserDataLoadReq when isPressedLater && looked++ < 4 => new InjectedFault.RequestLost(),
            UserDataLoadReq when !isPressedLater => new InjectedFault.Delayed(TimeSpan.FromSeconds(4)),
            _ => null,
        };
        Buy();
        CloseMessage(TextManager.GetString(StringTag.Network_Fail));
        if (isPressedLater)
            player.Play(static () => !Web.IsReloadingData, LongWait);
        UIManager.Instance.ClearPopup();
        Buy();
        CloseMessage(SysMessageType.Operation_RewardSafe);
        player.Play(static () => Find<BoxOpenEffectUI>() is not null);
        Assert.Equal((gold + HandfulOfGold, gems - GemsForAHandful), (User.Gold, User.Jewel));
        Assert.Equal((gold + HandfulOfGold, gems - GemsForAHandful), (Load().Gold, User.Jewel));

        void Buy()
        {
            ClickOffer("Handful of gold");
            player.Click(Popup<PurchasePopupUI>().Price.BuyButton);
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ReturnToTitleScreen_ClosesPurchaseWindows(bool hasPaid)
    {
        Enter(ShopItemType.Gem);
        ClickOffer("Handful of gems");
        player.Click(Popup<PurchasePopupUI>().Price.BuyButton);
        player.Play(() => Find<PaymentPopupUI>() is not null);
        AdvanceTime();
        if (hasPaid)
        {
            player.Click(Popup<PaymentPopupUI>().PayButton);
            player.Play(() => Find<DefaultPopupUI>() is not null);
        }
        ControllerManager.Instance.ChangeState(GameState.Title);
        player.Play(() => ControllerManager.Instance.Controller is TitleController);
        AdvanceTime(0.1f);
        Assert.Null(Find<DefaultPopupUI>());
        Assert.Equal(StartGems + (hasPaid ? GemsForToyMoney : 0), Load().Jewel);
    }

    sealed record OrderWithoutData : IFileStorable<OrderWithoutData>
    {
        public XElement Write() => new("Till", new XElement("Order"));

        public static OrderWithoutData Read(XElement root) => new();
    }
}
