namespace Tamrik;

/// <summary>A store that accepts payments. It keeps each paid purchase until the game has completed it.</summary>
public interface IPaymentProvider
{
    bool IsConnected { get; }

    /// <summary>The paid purchases that the game hasn't completed yet.</summary>
    IReadOnlyList<StorePurchase> PaidPurchases { get; }

    void Connect(Action<bool> connected);

    /// <summary>Returns a product, or null if the store doesn't have it.</summary>
    IAPProduct? Find(string productId);

    /// <summary>Asks the player to pay for a product.</summary>
    void Buy(IAPProduct product, Action<PaymentResult, StorePurchase?> done);

    /// <summary>Completes a purchase, so that the product can be bought again.</summary>
    /// <returns>Returns false if the store can't save this at the moment.</returns>
    bool Consume(StorePurchase purchase);
}

/// <summary>The result of a payment. <c>Deferred</c> means that the payment will be completed later.</summary>
public enum PaymentResult { Paid, Refused, Cancelled, Deferred }

/// <param name="OrderId">The server's ID of the order. The items of each order are granted only once.</param>
public sealed record StorePurchase(long OrderId, string ProductId);
