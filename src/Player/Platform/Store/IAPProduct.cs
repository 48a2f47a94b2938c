namespace Tamrik;

/// <summary>A product in the real-money store.</summary>
/// <param name="Price">The formatted price in the player's currency.</param>
public sealed record IAPProduct(string ProductId, string Title, string Price, string Description, string CurrencyCode);
