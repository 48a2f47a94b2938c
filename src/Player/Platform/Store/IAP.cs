using Engine;
using Swingvale;
using SwingvaleGame;

namespace Tamrik;

/// <summary>
/// Purchases for real money: the store takes the money, the servers hand out what was paid for, and the store forgets the
/// purchase only then. Whatever breaks in between is made good at the next start.
/// </summary>
public static class IAP
{
    public enum PurchaseResultCode
    {
        PURCHASE_SUCCESS = 0,
        PURCHASE_FAIL = 1,
        PURCHASE_USER_CANCEL = 2,

        /// <summary>It is paid, but not handed out yet.</summary>
        PURCHASE_INVALID_RECEIPT = 3,

        /// <summary>The payment itself is still on its way.</summary>
        PURCHASE_DEFERRED = 4,
    }

    /// <param name="processedPending">Something that was paid earlier has come. The player has it already.</param>
    public delegate void OnInitialized(bool success, bool processedPending);

    /// <param name="purchasedData">What came of it, when it went well.</param>
    public delegate void OnPurchaseCompletion(PurchaseResultCode result, PurchasedData? purchasedData);

    /// <summary>The store that the game sells through.</summary>
    static IBilling Store => App.Current.ServiceOrNull<IBilling>() ?? App.Current.Service<Till>();

    public static bool IsConnected => Store.IsConnected;

    /// <summary>Connects to the store, and has the servers hand out what was paid for earlier and never came.</summary>
    public static void Init(OnInitialized callback)
    {
        if (IsConnected)
        {
            callback(true, false);
            return;
        }
        Store.Connect(isConnected =>
        {
            if (isConnected)
                HandOutHeld(new(Store.Held), hasCome: false, callback);
            else
                callback(false, false);
        });
    }

    /// <returns>What the store says of the things, in their order, without those that it doesn't know.</returns>
    public static List<IAPProduct> RequestProductData(IEnumerable<string> productIds) =>
        [.. productIds.Select(Store.Find).OfType<IAPProduct>()];

    /// <summary>
    /// Buys one thing. What was paid for before and never came is handed out instead of being paid twice. If only the answers
    /// got lost, the player has it already and wants another.
    /// </summary>
    public static void PurchaseProduct(IAPProduct product, OnPurchaseCompletion callback)
    {
        if (Store.Held.FirstOrDefault(purchase => purchase.ProductId == product.ProductId) is not { } paid)
        {
            Pay(product, callback);
            return;
        }
        HandOut(paid, (result, receipt) =>
        {
            if (receipt is { Items: null })
                Pay(product, callback);
            else
                callback(result, receipt);
        });
    }

    static void Pay(IAPProduct product, OnPurchaseCompletion callback) => Store.Buy(product, (outcome, purchase) =>
    {
        if (purchase is not null)
            HandOut(purchase, callback);
        else
            callback(CodeOf(outcome), null);
    });

    static PurchaseResultCode CodeOf(StoreOutcome outcome) => outcome switch
    {
        StoreOutcome.Cancelled => PurchaseResultCode.PURCHASE_USER_CANCEL,
        StoreOutcome.Deferred => PurchaseResultCode.PURCHASE_DEFERRED,
        _ => PurchaseResultCode.PURCHASE_FAIL,
    };

    /// <summary>
    /// What was handed out stays so, even if the store can't forget the purchase now: the servers know its order. One that
    /// they don't know is void, and the store forgets it, too.
    /// </summary>
    /// <param name="isRepeated">Perhaps only the answer got lost: once the line is back, the servers give it again.</param>
    static void HandOut(StorePurchase purchase, OnPurchaseCompletion callback, bool isRepeated = false) => Web.Request(
        new SteamFinalizeTransactionReq { OrderId = purchase.OrderId },
        answer =>
        {
            var receipt = answer.IsSucceeded ? PurchasedData.Deserialize(answer.PurchasedData ?? []) : null;
            Store.Consume(purchase);
            callback(receipt is null ? PurchaseResultCode.PURCHASE_FAIL : PurchaseResultCode.PURCHASE_SUCCESS, receipt);
        },
        failed: () =>
        {
            if (isRepeated || Web.IsInDoubt)
                callback(PurchaseResultCode.PURCHASE_INVALID_RECEIPT, null);
            else
                HandOut(purchase, callback, isRepeated: true);
        });

    static void HandOutHeld(Queue<StorePurchase> held, bool hasCome, OnInitialized callback)
    {
        if (!held.TryDequeue(out var purchase))
        {
            callback(true, hasCome);
            return;
        }
        HandOut(purchase, (_, receipt) => HandOutHeld(held, hasCome || receipt is not null, callback));
    }
}
