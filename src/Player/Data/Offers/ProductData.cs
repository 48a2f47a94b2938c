using Swingvale;
using Tamrik;

/// <summary>Gold, gems or a chest on sale.</summary>
public sealed class ProductData(ProductInfo info) : IComparable<ProductData>
{
    public ProductInfo Info { get; } = info;

    /// <summary>What the store for real money says of it; none while the store doesn't know it.</summary>
    public IAPProduct? Iap { get; set; }

    /// <summary>The cheapest comes first.</summary>
    public int CompareTo(ProductData? other) => Info.PriceValue.CompareTo(other?.Info.PriceValue ?? 0);
}
