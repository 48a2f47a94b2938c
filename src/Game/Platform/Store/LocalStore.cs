using Swingvale;
using SwingvaleGame;

namespace Tamrik;

/// <summary>The store for real money. On a desktop the game's own servers stand in for it: they approve everything.</summary>
public static class LocalStore
{
    /// <summary>Orders a thing and takes it. The servers hand out each order once, however often the game asks.</summary>
    /// <param name="productCode">The store's name for the thing.</param>
    /// <param name="bought">Takes what has come; packages come by mail.</param>
    public static void Buy(string productCode, Action<PurchasedData> bought, Action? failed = null) =>
        SwingvaleWebClient.Instance.Request(
            new SteamInitTransactionReq { Sku = productCode }, order => Take(order.OrderId, bought, failed), failed);

    static void Take(long order, Action<PurchasedData> bought, Action? failed) =>
        SwingvaleWebClient.Instance.Request(
            new SteamFinalizeTransactionReq { OrderId = order },
            receipt => bought(PurchasedData.Deserialize(receipt.PurchasedData ?? []) ?? new()), failed);
}
