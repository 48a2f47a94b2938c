namespace Tamrik;

/// <summary>
/// A store that takes money for what the game sells. It keeps what was paid for until the game has handed it out.
/// </summary>
public interface IBilling
{
    bool IsConnected { get; }

    /// <summary>Paid, and not yet handed out.</summary>
    IReadOnlyList<StorePurchase> Held { get; }

    void Connect(Action<bool> connected);

    /// <returns>None for a thing that the store doesn't know.</returns>
    IAPProduct? Find(string productId);

    /// <summary>Asks the player to pay.</summary>
    void Buy(IAPProduct product, Action<StoreOutcome, StorePurchase?> done);

    /// <summary>The purchase was handed out: it can be made again.</summary>
    /// <returns>False when the store can't note that now.</returns>
    bool Consume(StorePurchase purchase);
}

/// <summary>How a visit to the store ended. A deferred payment is still on its way.</summary>
public enum StoreOutcome { Paid, Refused, Cancelled, Deferred }

/// <param name="OrderId">The servers' number for it: they hand out each order once.</param>
public sealed record StorePurchase(long OrderId, string ProductId);
