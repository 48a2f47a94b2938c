using SwingvaleTable;

/// <summary>The products of the shop. The server uses them to create the list of offers that the game displays.</summary>
public sealed class ShopBasicTable : ListDataBase<ShopBasic>
{
    public ShopBasic? Get(int productId) => First(row => row.ProductId == productId);

    /// <summary>The reward for watching a video in the shop.</summary>
    public ShopBasic? VideoReward => First(row => row.PriceType == (int)Swingvale.PriceType.AD);
}

/// <summary>How many copies of a card the shop offers at once, by the type and grade of the card.</summary>
public sealed class ShopItemTable : ListDataBase<ShopItem>;

/// <summary>The maximum number of different cards that the shop offers on a day, by the player's best ballpark.</summary>
public sealed class SingleGoodsBasicTable : ListDataBase<SingleGoodsBasic>
{
    public SingleGoodsBasic? Get(int stadiumId) => First(row => row.StadiumId == stadiumId);
}

/// <summary>The packages that the shop sells. Their contents are rows of type <see cref="PackageContent"/>.</summary>
public sealed class PackageBasicTable : ListDataBase<PackageBasic>;

// ShopTabTable, ConsumableBallGoodsTable and PackageItemTable are unused. The game has no files for them.

public sealed class ShopTabTable : ListDataBase<SwingvaleTable.ShopTab>;

public sealed class ConsumableBallGoodsTable : ListDataBase<ConsumableBallGoods>;

public sealed class PackageItemTable : ListDataBase<PackageItem>;
