using SwingvaleTable;

/// <summary>The goods of the shop. The game shows the server's list, which is made from these rows.</summary>
public sealed class ShopBasicTable : ListDataBase<ShopBasic>;

/// <summary>The cards that the shop's goods can hold.</summary>
public sealed class ShopItemTable : ListDataBase<ShopItem>;

/// <summary>How many single cards the shop offers, by the highest ballpark that a player owns.</summary>
public sealed class SingleGoodsBasicTable : ListDataBase<SingleGoodsBasic>
{
    public SingleGoodsBasic? Get(int stadiumId) => First(row => row.StadiumId == stadiumId);
}
