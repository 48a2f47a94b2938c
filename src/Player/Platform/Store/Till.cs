using Engine;
using Swingvale;
using SwingvaleGame;
using Tamrik;

/// <summary>
/// The game's own store. It takes toy money, of which players have little, and says plainly that it wants no other. What was paid
/// for stays in its book until the game has handed it out.
/// </summary>
public sealed class Till : IBilling
{
    static ShopData Shop => Global.Instance.ShopData;

    public bool IsConnected { get; private set; }

    /// <summary>What it does once the player pays; tests try the rarer ways.</summary>
    public TillMood Mood { get; set; }

    /// <summary>How long it thinks about a payment.</summary>
    public float Seconds { get; set; } = 1;

    public IReadOnlyList<StorePurchase> Held => TillBook.Load().Paid;

    public void Connect(Action<bool> connected)
    {
        IsConnected = Mood != TillMood.IsAway;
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

    /// <summary>The servers open an order for it, and tell how much toy money the player has.</summary>
    public void Buy(IAPProduct product, Action<StoreOutcome, StorePurchase?> done) => Web.Request(
        new SteamInitTransactionReq { Sku = product.ProductId },
        order =>
        {
            if (order.IsSucceeded)
                Ask(product, order, done);
            else
                done(StoreOutcome.Refused, null);
        },
        failed: () => done(StoreOutcome.Refused, null));

    public bool Consume(StorePurchase purchase) => TillBook.Load().Without(purchase).Save();

    void Ask(IAPProduct product, SteamInitTransactionRes order, Action<StoreOutcome, StorePurchase?> done)
    {
        var purchase = new StorePurchase(order.OrderId, product.ProductId);
        var window = UIManager.Instance.Create<TillPopupUI>(UIPanelName.Popup, TillPopupUI.Path)!;
        window.Setting(product, TillPage.Read(order.SteamUrl ?? ""), Seconds, end =>
        {
            var outcome = end != StoreOutcome.Paid ? end : Mood switch
            {
                TillMood.Refuses => StoreOutcome.Refused,
                TillMood.Defers => StoreOutcome.Deferred,
                _ => StoreOutcome.Paid,
            };
            if (outcome is StoreOutcome.Paid or StoreOutcome.Deferred && !TillBook.Load().With(purchase).Save())
                outcome = StoreOutcome.Refused; // what isn't written down isn't paid
            done(outcome, outcome == StoreOutcome.Paid ? purchase : null);
        });
    }

    static IAPProduct Describe(string productId, string? title, decimal dollars) =>
        new(productId, title ?? "", CurrencyUI.Dollars(dollars), "", "USD");
}

/// <summary>A deferred payment goes through by the next start.</summary>
public enum TillMood { Works, Refuses, Defers, IsAway }
