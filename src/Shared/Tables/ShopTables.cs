using SwingvaleTable;

/// <summary>The products of the shop. The server uses them to create the list of offers that the game displays.</summary>
public sealed class ShopBasicTable : ListDataBase<ShopBasic>
{
    public ShopBasic? Get(int productId) => First(row => row.ProductId == productId);

    /// <summary>The reward for watching a video in the shop.</summary>
    public ShopBasic? VideoReward => First(row => row.PriceType == (int)Swingvale.PriceType.AD);
}

/// <summary>The number of cards in an offer of single cards, by type and grade of the card.</summary>
public sealed class ShopItemTable : ListDataBase<ShopItem>;

/// <summary>The number of single cards that the shop offers, by the player's best ballpark.</summary>
public sealed class SingleGoodsBasicTable : ListDataBase<SingleGoodsBasic>
{
    public SingleGoodsBasic? Get(int stadiumId) => First(row => row.StadiumId == stadiumId);
}

/// <summary>The packages that the shop sells. Their contents are rows of type <see cref="PackageContent"/>.</summary>
public sealed class PackageBasicTable : ListDataBase<PackageBasic>;

// Unused. The game has no files for this table and the ones below.

public sealed class ShopTabTable : ListDataBase<SwingvaleTable.ShopTab>;

public sealed class ConsumableBallGoodsTable : ListDataBase<ConsumableBallGoods>;

public sealed class PackageItemTable : ListDataBase<PackageItem>;
