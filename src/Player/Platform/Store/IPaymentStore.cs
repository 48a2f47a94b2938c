namespace Tamrik;

/// <summary>A store that accepts payments. It keeps each purchase until the game has granted the items.</summary>
public interface IPaymentStore
{
    bool IsConnected { get; }

    /// <summary>The purchases that are paid, but whose items haven't been granted yet.</summary>
    IReadOnlyList<StorePurchase> PaidPurchases { get; }

    void Connect(Action<bool> connected);

    /// <returns>The product, or null if the store doesn't have it.</returns>
    IAPProduct? Find(string productId);

    /// <summary>Asks the player to pay for a product.</summary>
    void Buy(IAPProduct product, Action<PaymentResult, StorePurchase?> done);

    /// <summary>Completes a purchase after its items were granted. The product can then be bought again.</summary>
    /// <returns>False if the store can't save this at the moment.</returns>
    bool Consume(StorePurchase purchase);
}

/// <summary>The result of a payment. <c>Deferred</c> means that it is still pending.</summary>
public enum PaymentResult { Paid, Refused, Cancelled, Deferred }

/// <param name="OrderId">The server's ID of the order. The items of each order are granted only once.</param>
public sealed record StorePurchase(long OrderId, string ProductId);
