using SwingvaleTable;

/// <summary>The goods of the shop. The game shows the server's list, which is made from these rows.</summary>
public sealed class ShopBasicTable : ListDataBase<ShopBasic>
{
    public ShopBasic? Get(int productId) => First(row => row.ProductId == productId);

    /// <summary>What a video in the shop brings.</summary>
    public ShopBasic? ForVideo => First(row => row.PriceType == (int)Swingvale.PriceType.AD);
}

/// <summary>The cards that the shop's goods can hold.</summary>
public sealed class ShopItemTable : ListDataBase<ShopItem>;

/// <summary>How many single cards the shop offers, by the highest ballpark that a player owns.</summary>
public sealed class SingleGoodsBasicTable : ListDataBase<SingleGoodsBasic>
{
    public SingleGoodsBasic? Get(int stadiumId) => First(row => row.StadiumId == stadiumId);
}

/// <summary>The packages that the shop sells; what they hold stands in the rows of <see cref="PackageContent"/>.</summary>
public sealed class PackageBasicTable : ListDataBase<PackageBasic>;

// The shop's tabs and stamps follow from its goods, so no file holds rows for these tables yet.

public sealed class ShopTabTable : ListDataBase<SwingvaleTable.ShopTab>;

public sealed class ConsumableBallGoodsTable : ListDataBase<ConsumableBallGoods>;

public sealed class PackageItemTable : ListDataBase<PackageItem>;
