using Engine;
using Swingvale;
using SwingvaleGame;
using Tamrik;
using Code = Tamrik.IAP.PurchaseResultCode;

/// <summary>Tests purchases with toy money and real servers.</summary>
public sealed class BillingTests : IDisposable
{
    const string Gems = "swingvale.gems1";

    static readonly SwingvaleTable.ShopBasic handful = GameFiles.FindProduct("Handful of gems");
    static readonly int cents = (int)MathF.Round(handful.PriceValue * 100);

    readonly string files = Directory.CreateTempSubdirectory("billing").FullName;
    readonly InMemoryPreferences preferences = new();
    OnlinePlayer player;

    public BillingTests()
    {
        player = Start();
        player.Servers.GiveToyMoney(User.Suid, cents);
    }

    static ToyMoneyStore Till => App.Current.Service<ToyMoneyStore>();

    static long Bought => User.ChargeJewel;

    public void Dispose()
    {
        player.Dispose();
        Directory.Delete(files, recursive: true);
    }

    [Theory]
    [InlineData(SimulatedPaymentResult.Succeeds, true, Code.PURCHASE_SUCCESS)]
    [InlineData(SimulatedPaymentResult.Succeeds, false, Code.PURCHASE_USER_CANCEL)]
    [InlineData(SimulatedPaymentResult.Refuses, true, Code.PURCHASE_FAIL)]
    [InlineData(SimulatedPaymentResult.Defers, true, Code.PURCHASE_DEFERRED)]
    public void Purchase_ReturnsPaymentResultFromStore(SimulatedPaymentResult payment, bool pays, Code result)
    {
        Till.Simulation = payment;
        Assert.Equal(result, Buy(pays));
        Assert.Equal(result == Code.PURCHASE_SUCCESS ? handful.ProductValue : 0, Bought);
    }

    [Fact]
    public void PurchaseWithoutEnoughPlayMoney_Fails()
    {
        for (var i = 0; i < 60; i++)
            Assert.Equal(Code.PURCHASE_USER_CANCEL, Buy(pays: false));
        Assert.Equal(Code.PURCHASE_SUCCESS, Buy());
        Code? end = null;
        Ask(result => end = result);
        Assert.False(Window.PayButton.IsActiveSelf);
        Window.Close.Touch.Clicked!();
        player.Play(() => end is not null);
        Assert.Equal(Code.PURCHASE_FAIL, end);
        Assert.Equal(handful.ProductValue, Bought);
        Assert.Empty(Till.PaidPurchases);
    }

    [Fact]
    public void DailyToyMoney_CanBeSpentInAlreadyOpenPaymentWindow()
    {
        player.Servers.GiveToyMoney(User.Suid, cents - 1);
        Code? result = null;
        Ask(end => result = end);
        var before = CurrencyUI.ToyMoney((cents - 1) / 100m);
        Assert.Equal(before, Window.BalanceLabel.Text);
        player.Clock.Advance(Shop.RemainTime.Time);
        player.Play(() => Window.BalanceLabel.Text != before);
        player.Play(() => !Window.PayButton.IsUnavailable);
        Window.PayButton.Touch.Clicked!();
        player.Play(() => result is not null);
        Assert.Equal(Code.PURCHASE_SUCCESS, result);
    }

    [Fact]
    public void PaymentInProgress_SucceedsEvenIfOfferExpires()
    {
        var package = Shop.Packages.First(static package => package.Info.IsLimitTime).Info;
        player.Servers.GiveToyMoney(User.Suid);
        Till.PaymentSeconds = 3;
        Code? result = null;
        Ask(end => result = end, package.ProductCodeGoogle!);
        Window.PayButton.Touch.Clicked!();
        player.Clock.Advance(package.RemainTime);
        player.Play(() => result is not null);
        Assert.Equal(Code.PURCHASE_SUCCESS, result);
    }

    [Fact]
    public void InterruptedPurchase_IsDeliveredOnceAtNextStart()
    {
        player.Servers.GiveToyMoney(User.Suid);
        Pay();
        Restart();
        Assert.Equal(0, Bought);
        Assert.True(Connect());
        Assert.Equal(handful.ProductValue, Bought);

        // Simulates a crash after the servers have delivered a purchase, but before the game has saved this.
        var file = Directory.GetFiles(files, "till*").Single();
        Pay();
        var paid = File.ReadAllBytes(file);
        player.Play(() => Bought == 2 * handful.ProductValue);
        Restart();
        File.WriteAllBytes(file, paid);
        Connect();
        Restart();
        Assert.False(Connect());
        Assert.Equal(2 * handful.ProductValue, Bought);
    }

    [Fact]
    public void PurchaseWithDelayedPayment_IsDeliveredAtNextStart()
    {
        Till.Simulation = SimulatedPaymentResult.Defers;
        Buy();
        Restart();
        Assert.True(Connect());
        Assert.Equal(handful.ProductValue, Bought);
    }

    [Fact]
    public void ConnectionToUnavailableStore_Fails()
    {
        Till.Simulation = SimulatedPaymentResult.Unavailable;
        bool? success = null;
        IAP.Init((isConnected, _) => success = isConnected);
        Assert.False(success);
        Assert.False(IAP.IsConnected);
    }

    [Fact]
    public void ProductList_OmitsProductsUnknownToStore()
    {
        var products = IAP.RequestProductData(["swingvale.gems2", "nobody.knows", Gems]);
        Assert.Equal(["swingvale.gems2", Gems], products.Select(product => product.ProductId));
        Assert.Equal(
            (handful.ProductNameEn, $"¤\u202f{handful.PriceValue:0.00}", "XXX"),
            (products[1].Title, products[1].Price, products[1].CurrencyCode));
    }

    OnlinePlayer Start()
    {
        var started = new OnlinePlayer(
            new() { Preferences = preferences, AccountsFile = Path.Combine(files, "accounts.db"), FilesFolder = files });
        started.LogIn();
        User.SetUserData(started.Ask(new UserDataLoadReq()));
        Global.Instance.ShopData = new(started.Ask(new ShopProductListGetReq()));
        return started;
    }

    void Restart()
    {
        player.Dispose();
        player = Start();
    }

    /// <summary>Connects to the payment service, and returns whether an earlier purchase was delivered.</summary>
    bool Connect()
    {
        bool? hasCome = null;
        IAP.Init((_, processedPending) => hasCome = processedPending);
        player.Play(() => hasCome is not null);
        return hasCome!.Value;
    }

    Code Buy(bool pays = true)
    {
        Code? result = null;
        Ask(end => result = end);
        if (pays)
            Window.PayButton.Touch.Clicked!();
        else
            Window.Cancel.Touch.Clicked!();
        player.Play(() => result is not null);
        return result!.Value;
    }

    /// <summary>Pays, but stops before the purchase is delivered.</summary>
    void Pay()
    {
        var before = Till.PaidPurchases.Count;
        Ask(_ => { });
        Window.PayButton.Touch.Clicked!();
        player.Play(() => Till.PaidPurchases.Count > before);
    }

    static PaymentPopupUI Window => UIManager.Instance.GetPopupComponent<PaymentPopupUI>()!;

    void Ask(Action<Code> done, string product = Gems)
    {
        IAP.PurchaseProduct(Till.Find(product)!, (end, receipt) =>
        {
            if (receipt is not null)
                User.ApplyGrantedItems(receipt);
            done(end);
        });
        player.Play(() => UIManager.Instance.GetPopupComponent<PaymentPopupUI>() is not null);
    }
}
