using Swingvale;
using Tamrik;

/// <summary>An offer of gold, gems or a chest.</summary>
public sealed class ProductData(ProductInfo info) : IComparable<ProductData>
{
    public ProductInfo Info { get; } = info;

    /// <summary>The data for a purchase with the game's free toy money, or null if that isn't possible.</summary>
    public IAPProduct? Iap { get; set; }

    public int CompareTo(ProductData? other) => Info.PriceValue.CompareTo(other?.Info.PriceValue ?? 0);
}
