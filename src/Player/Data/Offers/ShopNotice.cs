using Swingvale;

/// <summary>Tracks which offers the player has seen in each section of the shop.</summary>
public sealed class ShopNotice
{
    readonly SeenItemStore[] seen =
    [
        .. Enum.GetValues<ShopItemType>().Where(static section => section < ShopItemType.End)
            .Select(static section => new SeenItemStore($"shop{section}", nameof(ShopNotice), $"{section}")),
    ];

    /// <summary>Marks all current offers of a section as seen.</summary>
    public void SaveData(ShopItemType section) => seen[(int)section].Save(IdsOf(section));

    /// <summary>Returns whether a section has new offers or was never opened by the player.</summary>
    public bool GetNotice(ShopItemType section) =>
        section < ShopItemType.End
        && (seen[(int)section].Ids is not { } known || IdsOf(section).Any(id => !known.Contains(id)));

    static IEnumerable<int> IdsOf(ShopItemType section) => section switch
    {
        ShopItemType.Daily => Shop.Cards.Select(offer => offer.BesBasicId),
        ShopItemType.Chest => ProductsOf(ProductType.Chest),
        ShopItemType.Ball => Shop.Balls.Select(offer => offer.BasicId),
        ShopItemType.Gem => ProductsOf(ProductType.Jewel),
        ShopItemType.Gold => ProductsOf(ProductType.Gold),
        _ => Shop.Packages.Where(package => package.ViewAble()).Select(package => package.Info.ProductId),
    };

    static IEnumerable<int> ProductsOf(ProductType type) =>
        Shop.GetProducts(type).Select(product => product.Info.ProductId);
}
