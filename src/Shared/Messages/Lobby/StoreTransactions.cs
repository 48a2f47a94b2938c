/*
 * Carries out a purchase through Steam in two steps. The first request starts the transaction and
 * returns an order ID and a page where the player confirms the payment. The second sends that
 * order ID back to complete the purchase, and only this one is marked as changing the account.
 */
using MessagePack;

namespace SwingvaleGame;

[MessagePackObject]
public class SteamInitTransactionReq() : Protocol(ProtocolId.SteamInitTransaction), IRequest<SteamInitTransactionRes>
{
    [Key(1)] public ulong SteamId { get; set; }
    [Key(2)] public string? Sku { get; set; } // product code
}

[MessagePackObject]
public class SteamInitTransactionRes() : ProtocolRes(ProtocolId.SteamInitTransaction)
{
    [Key(2)] public bool IsSucceeded { get; set; }
    /// <summary>
    /// Must be kept until the payment is confirmed, because SteamFinalizeTransactionReq identifies
    /// the purchase by it alone.
    /// </summary>
    [Key(3)] public long OrderId { get; set; }
    [Key(4)] public long TransId { get; set; }
    [Key(5)] public string? SteamUrl { get; set; } // page on which the player confirms the payment
    [Key(6)] public int ErrorCode { get; set; }
    [Key(7)] public string? ErrorDesc { get; set; }
}

[MessagePackObject]
public class SteamFinalizeTransactionReq()
    : Protocol(ProtocolId.SteamFinalizeTransaction), IAccountChangeRequest<SteamFinalizeTransactionRes>
{
    [Key(1)] public long OrderId { get; set; }
}

[MessagePackObject]
public class SteamFinalizeTransactionRes() : ProtocolRes(ProtocolId.SteamFinalizeTransaction)
{
    [Key(2)] public bool IsSucceeded { get; set; }
    [Key(3)] public int ErrorCode { get; set; }
    [Key(4)] public string? ErrorDesc { get; set; }
    /// <summary>
    /// Needs a second deserialization, since MessagePack treats it here as plain bytes.
    /// </summary>
    [Key(5)] public byte[]? PurchasedData { get; set; } // the bought items, as a serialized object of the class PurchasedData
}

/// <summary>An item on a store's receipt.</summary>
[MessagePackObject]
public class LineItem
{
    /// <summary>
    /// Keys start at 0 because this class has no message base class whose keys it must avoid.
    /// </summary>
    [Key(0)] public int ItemId { get; set; }
    [Key(1)] public int Quantity { get; set; }
    [Key(2)] public long Amount { get; set; }
    [Key(3)] public string? Description { get; set; }
    [Key(4)] public string? Category { get; set; }
}
