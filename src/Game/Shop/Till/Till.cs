using Engine;
using Swingvale;
using SwingvaleGame;
using Tamrik;

/// <summary>
/// The game's own store. It shows what a purchase would be like, and says plainly that no money is taken. What was paid
/// for stays in its book until the game has handed it out.
/// </summary>
public sealed class Till : IBilling
{
    static ShopData Shop => Global.Instance.ShopData;

    public bool IsConnected { get; private set; }

    /// <summary>What it does once the player pays; tests try the rarer ways.</summary>
    public TillMood Mood { get; set; }

    /// <summary>How long it thinks about a payment.</summary>
    public float Seconds { get; set; } = 0.6f;

    public IReadOnlyList<StorePurchase> Held =>
        [.. TillBook.Load().Orders.Where(order => order.IsPaid).Select(order => order.Purchase)];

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

    /// <summary>Each visit has an order on the servers. One that was left unpaid is taken up again.</summary>
    public void Buy(IAPProduct product, Action<StoreOutcome, StorePurchase?> done)
    {
        if (TillBook.Load().Orders.Find(order => !order.IsPaid && order.Purchase.ProductId == product.ProductId) is { } open)
        {
            Ask(product, open.Purchase, done);
            return;
        }
        Web.Request(
            new SteamInitTransactionReq { Sku = product.ProductId },
            order =>
            {
                var purchase = new StorePurchase(order.OrderId, product.ProductId);
                if (order.IsSucceeded && TillBook.Load().With(new(purchase, IsPaid: false)).Save())
                    Ask(product, purchase, done);
                else
                    done(StoreOutcome.Refused, null);
            },
            failed: () => done(StoreOutcome.Refused, null));
    }

    public bool Consume(StorePurchase purchase) => TillBook.Load().Without(purchase).Save();

    void Ask(IAPProduct product, StorePurchase purchase, Action<StoreOutcome, StorePurchase?> done)
    {
        var window = UIManager.Instance.Create<TillPopupUI>(UIPanelName.Popup, TillPopupUI.Path)!;
        window.Setting(product, Seconds, isPaid =>
        {
            var outcome = !isPaid ? StoreOutcome.Cancelled : Mood switch
            {
                TillMood.Refuses => StoreOutcome.Refused,
                TillMood.Defers => StoreOutcome.Deferred,
                _ => StoreOutcome.Paid,
            };
            if (outcome is StoreOutcome.Paid or StoreOutcome.Deferred
                && !TillBook.Load().With(new(purchase, IsPaid: true)).Save())
            {
                outcome = StoreOutcome.Refused; // what isn't written down isn't paid
            }

            done(outcome, outcome == StoreOutcome.Paid ? purchase : null);
        });
    }

    static IAPProduct Describe(string productId, string? title, decimal dollars) =>
        new(productId, title ?? "", CurrencyUI.Dollars(dollars), "", "USD");
}

/// <summary>A deferred payment goes through by the next start.</summary>
public enum TillMood { Works, Refuses, Defers, IsAway }
