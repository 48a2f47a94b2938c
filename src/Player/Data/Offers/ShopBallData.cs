using Swingvale;

/// <summary>An offer of one or more packs of the same ball.</summary>
public sealed class ShopBallData(ShopBallInfo info) : IComparable<ShopBallData>
{
    public int ProductId { get; } = info.ProductId;

    public int BasicId { get; } = info.BasicId;

    /// <summary>The number of balls per purchase.</summary>
    public int ProductValue { get; } = info.ProductValue;

    public PriceType PriceType { get; } = info.PriceType;

    public int PriceValue { get; } = info.PriceValue;

    /// <summary>The price before the discount.</summary>
    public int PriceBasicValue { get; } = info.PriceBasicValue;

    public int PriceDiscountRatio { get; } = info.PriceDiscountRatio;

    public int PreviousNationalRank { get; } = info.PreviousNationalRank;

    public StampType StampType { get; } = info.StampType;

    public int Position { get; } = info.Position;

    /// <summary>The time until the offer ends.</summary>
    public RemainTime RemainTime { get; } = new(info.RemainTime);

    public int CompareTo(ShopBallData? other) =>
        (Position, PriceValue).CompareTo((other?.Position ?? 0, other?.PriceValue ?? 0));
}
