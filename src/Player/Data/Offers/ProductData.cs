using Swingvale;
using Tamrik;

/// <summary>An offer of gold, gems or a chest.</summary>
public sealed class ProductData(ProductInfo info) : IComparable<ProductData>
{
    public ProductInfo Info { get; } = info;

    /// <summary>The product's data from the real-money store, or null if it isn't available there.</summary>
    public IAPProduct? Iap { get; set; }

    public int CompareTo(ProductData? other) => Info.PriceValue.CompareTo(other?.Info.PriceValue ?? 0);
}
