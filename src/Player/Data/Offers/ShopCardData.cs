using Swingvale;

/// <summary>A daily offer of copies of one card.</summary>
public sealed class ShopCardData(ShopCardInfo info, int position) : IComparable<ShopCardData>
{
    /// <summary>The card's ID.</summary>
    public int BesBasicId { get; } = info.BesBasicId;

    public CardType CardType { get; } = info.CardType;

    /// <summary>The number of cards per purchase.</summary>
    public int CardCount { get; } = info.CardCount;

    public PriceType PriceType { get; } = info.PriceType;

    public int PriceValue { get; } = info.PriceValue;

    /// <summary>The price before the discount.</summary>
    public int PriceBasicValue { get; } = info.PriceBasicValue;

    public int PriceDiscountRatio { get; } = info.PriceDiscountRatio;

    public int PreviousNationalRank { get; } = info.PreviousNationalRank;

    public int BuyCount { get; set; } = info.BuyCount;

    public int BuyLimit { get; } = info.BuyLimit;

    public int UIPosition { get; } = position;

    /// <summary>The player's card of the offered kind, which is locked if the player doesn't own it.</summary>
    public UserCardData? Card => User.FindCard(CardType, BesBasicId);

    public bool BuyAble() => BuyCount < BuyLimit;

    /// <summary>Returns whether another purchase would contain more copies than the player needs.</summary>
    public bool IncludesSurplus() => Card?.HasSurplusWith(CardCount) == true;

    /// <summary>Sorts offers by their position in the shop. Sold-out offers come last.</summary>
    public int CompareTo(ShopCardData? other) =>
        (!BuyAble(), UIPosition).CompareTo(other is null ? default : (!other.BuyAble(), other.UIPosition));
}
