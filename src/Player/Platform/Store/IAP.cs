using Engine;
using Swingvale;
using SwingvaleGame;

namespace Tamrik;

/// <summary>
/// Purchases that are paid in a store with money instead of gold or gems. The store takes the payment, then the server grants the
/// items, and then the store completes the purchase. An interrupted purchase continues when the game is started again.
/// </summary>
public static class IAP
{
    public enum PurchaseResultCode
    {
        PURCHASE_SUCCESS = 0,
        PURCHASE_FAIL = 1,
        PURCHASE_USER_CANCEL = 2,

        /// <summary>The player has paid, but the server hasn't confirmed the items yet.</summary>
        PURCHASE_INVALID_RECEIPT = 3,

        /// <summary>The payment will be completed later. The player then receives the items.</summary>
        PURCHASE_DEFERRED = 4,
    }

    /// <param name="processedPending">Whether an earlier purchase that was interrupted has just been completed.</param>
    public delegate void OnInitialized(bool success, bool processedPending);

    /// <param name="purchasedData">The granted items, if the purchase was successful.</param>
    public delegate void OnPurchaseCompletion(PurchaseResultCode result, PurchasedData? purchasedData);

    static IPaymentProvider Store => App.Current.ServiceOrNull<IPaymentProvider>() ?? App.Current.Service<ToyMoneyStore>();

    public static bool IsConnected => Store.IsConnected;

    /// <summary>Connects to the store, and has the server grant the items of purchases that were interrupted.</summary>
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
                GrantPendingItems(new(Store.PaidPurchases), hasGranted: false, callback);
            else
                callback(false, false);
        });
    }

    /// <summary>Returns the store's data for each product, in the same order. Unknown products are left out.</summary>
    public static List<IAPProduct> RequestProductData(IEnumerable<string> productIds) =>
        [.. productIds.Select(Store.Find).OfType<IAPProduct>()];

    /// <summary>
    /// Buys a product. If the player has already paid for it in an interrupted purchase, the server grants the items without
    /// another payment.
    /// </summary>
    public static void PurchaseProduct(IAPProduct product, OnPurchaseCompletion callback)
    {
        if (Store.PaidPurchases.FirstOrDefault(purchase => purchase.ProductId == product.ProductId) is not { } paid)
        {
            Pay(product, callback);
            return;
        }
        GrantItems(paid, (result, receipt) =>
        {
            if (receipt is { Items: null }) // the paid items were already granted, so the player buys the product again
                Pay(product, callback);
            else
                callback(result, receipt);
        });
    }

    static void Pay(IAPProduct product, OnPurchaseCompletion callback) => Store.Buy(product, (outcome, purchase) =>
    {
        if (purchase is not null)
            GrantItems(purchase, callback);
        else
            callback(CodeOf(outcome), null);
    });

    static PurchaseResultCode CodeOf(PaymentResult outcome) => outcome switch
    {
        PaymentResult.Cancelled => PurchaseResultCode.PURCHASE_USER_CANCEL,
        PaymentResult.Deferred => PurchaseResultCode.PURCHASE_DEFERRED,
        _ => PurchaseResultCode.PURCHASE_FAIL,
    };

    /// <summary>
    /// Asks the server to grant the items of a purchase, and then marks the purchase as completed in the store. Orders that the
    /// server refuses are marked as well, so that they aren't sent again.
    /// </summary>
    /// <param name="isRepeated">Whether this is the second attempt, after the first one has failed.</param>
    static void GrantItems(StorePurchase purchase, OnPurchaseCompletion callback, bool isRepeated = false) => Web.Request(
        new SteamFinalizeTransactionReq { OrderId = purchase.OrderId },
        answer =>
        {
            var receipt = answer.IsSucceeded ? PurchasedData.Deserialize(answer.PurchasedData ?? []) : null;
            Store.Consume(purchase);
            callback(receipt is null ? PurchaseResultCode.PURCHASE_FAIL : PurchaseResultCode.PURCHASE_SUCCESS, receipt);
        },
        failed: () =>
        {
            if (isRepeated || Web.IsDataOutdated)
                callback(PurchaseResultCode.PURCHASE_INVALID_RECEIPT, null);
            else
                GrantItems(purchase, callback, isRepeated: true);
        });

    static void GrantPendingItems(Queue<StorePurchase> pending, bool hasGranted, OnInitialized callback)
    {
        if (!pending.TryDequeue(out var purchase))
        {
            callback(true, hasGranted);
            return;
        }
        GrantItems(purchase, (_, receipt) => GrantPendingItems(pending, hasGranted || receipt is not null, callback));
    }
}
