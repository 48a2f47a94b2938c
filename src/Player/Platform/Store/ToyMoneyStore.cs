using Engine;
using Swingvale;
using SwingvaleGame;
using Tamrik;

/// <summary>The game's own store, which only accepts toy money instead of real money.</summary>
public sealed class ToyMoneyStore : IPaymentProvider
{
    /// <summary>The ISO code for prices without a real currency.</summary>
    const string CurrencyCode = "XXX";

    public bool IsConnected { get; private set; }

    /// <summary>The result of payments. Tests can change it to simulate problems.</summary>
    public SimulatedPaymentResult Simulation { get; set; }

    public float PaymentSeconds { get; set; } = 1;

    public IReadOnlyList<StorePurchase> PaidPurchases => PendingPurchases.Load().Paid;

    public void Connect(Action<bool> connected)
    {
        IsConnected = Simulation != SimulatedPaymentResult.Unavailable;
        connected(IsConnected);
    }

    public IAPProduct? Find(string productId)
    {
        if (productId == "")
            return null;
        if (Shop.Products.FirstOrDefault(product => product.Info.ProductCodeGoogle == productId)?.Info is { } product)
            return Describe(productId, product.ProductName, (decimal)product.PriceValue);
        if (Shop.Packages.Find(package => package.Info.ProductCodeGoogle == productId)?.Info is { } package)
            return Describe(productId, package.ProductName, package.PriceValue);
        return null;
    }

    /// <summary>Creates an order on the server, and then asks the player to pay.</summary>
    public void Buy(IAPProduct product, Action<PaymentResult, StorePurchase?> done) => Web.Request(
        new SteamInitTransactionReq { Sku = product.ProductId },
        order =>
        {
            if (order.IsSucceeded)
                Ask(product, order, done);
            else
                done(PaymentResult.Refused, null);
        },
        failed: () => done(PaymentResult.Refused, null));

    public bool Consume(StorePurchase purchase) => PendingPurchases.Load().Without(purchase).Save();

    void Ask(IAPProduct product, SteamInitTransactionRes order, Action<PaymentResult, StorePurchase?> done)
    {
        var purchase = new StorePurchase(order.OrderId, product.ProductId);
        var window = UIManager.Instance.Create<PaymentPopupUI>(UIPanelName.Popup, PaymentPopupUI.Path)!;
        window.Setting(product, PaymentPageData.Read(order.SteamUrl ?? ""), PaymentSeconds, result =>
        {
            var outcome = result != PaymentResult.Paid ? result : Simulation switch
            {
                SimulatedPaymentResult.Refuses => PaymentResult.Refused,
                SimulatedPaymentResult.Defers => PaymentResult.Deferred,
                _ => PaymentResult.Paid,
            };
            if (outcome is PaymentResult.Paid or PaymentResult.Deferred && !PendingPurchases.Load().With(purchase).Save())
                outcome = PaymentResult.Refused; // the player isn't charged for a purchase that can't be saved
            done(outcome, outcome == PaymentResult.Paid ? purchase : null);
        });
    }

    static IAPProduct Describe(string productId, string? title, decimal price) =>
        new(productId, title ?? "", CurrencyUI.ToyMoney(price), "", CurrencyCode);
}

/// <summary>Determines how payments end. After a deferred payment, the player receives the items at the next start.</summary>
public enum SimulatedPaymentResult { Succeeds, Refuses, Defers, Unavailable }
