namespace Tamrik;

/// <summary>What the store for real money says of a thing that it sells.</summary>
/// <param name="Price">As the player reads it, with the sign of their currency.</param>
public sealed record IAPProduct(string ProductId, string Title, string Price, string Description, string CurrencyCode);
