using Swingvale;

/// <summary>Cards of one kind among the offers of the day.</summary>
public sealed class ShopCardData(ShopCardInfo info, int position) : IComparable<ShopCardData>
{
    /// <summary>The card's id.</summary>
    public int BesBasicId { get; } = info.BesBasicId;

    public CardType CardType { get; } = info.CardType;

    /// <summary>Cards that one purchase brings.</summary>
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

    /// <summary>The player's card of this kind, which may still be locked.</summary>
    public UserCardData? Card => User.FindCard(CardType, BesBasicId);

    public bool BuyAble() => BuyCount < BuyLimit;

    /// <summary>Another purchase would bring cards that the player has no use for.</summary>
    public bool IsTooMuch() => Card?.HasNoUseFor(CardCount) == true;

    /// <summary>What is sold out comes last.</summary>
    public int CompareTo(ShopCardData? other) =>
        (!BuyAble(), UIPosition).CompareTo(other is null ? default : (!other.BuyAble(), other.UIPosition));
}
