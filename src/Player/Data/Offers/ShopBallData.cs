using Swingvale;

/// <summary>An offer of a pack of balls.</summary>
public sealed class ShopBallData(ShopBallInfo info) : IComparable<ShopBallData>
{
    public int ProductId { get; } = info.ProductId;

    /// <summary>The ball's ID.</summary>
    public int BasicId { get; } = info.BasicId;

    /// <summary>The number of balls in the pack.</summary>
    public int ProductValue { get; } = info.ProductValue;

    public PriceType PriceType { get; } = info.PriceType;

    public int PriceValue { get; } = info.PriceValue;

    /// <summary>The price before the discount.</summary>
    public int PriceBasicValue { get; } = info.PriceBasicValue;

    public int PriceDiscountRatio { get; } = info.PriceDiscountRatio;

    public int PreviousNationalRank { get; } = info.PreviousNationalRank;

    public StampType StampType { get; } = info.StampType;

    public int Position { get; } = info.Position;

    /// <summary>The time until the pack goes off sale.</summary>
    public RemainTime RemainTime { get; } = new(info.RemainTime);

    public int CompareTo(ShopBallData? other) =>
        (Position, PriceValue).CompareTo((other?.Position ?? 0, other?.PriceValue ?? 0));
}
