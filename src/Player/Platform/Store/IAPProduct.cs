namespace Tamrik;

/// <summary>A product that players pay for with money instead of gold or gems.</summary>
/// <param name="Price">The price with its currency, as formatted by the store.</param>
public sealed record IAPProduct(string ProductId, string Title, string Price, string Description, string CurrencyCode);
