using Swingvale;

/// <summary>Tracks which offers the player has seen in each section of the shop.</summary>
public sealed class ShopNotice
{
    readonly SeenItems[] seen =
    [
        .. Enum.GetValues<ShopItemType>().Where(static part => part < ShopItemType.End)
            .Select(static part => new SeenItems($"shop{part}", nameof(ShopNotice), $"{part}")),
    ];

    static ShopData Shop => Global.Instance.ShopData;

    /// <summary>Marks all current offers of a section as seen.</summary>
    public void SaveData(ShopItemType part) => seen[(int)part].Save(IdsOf(part));

    /// <summary>
    /// Returns whether a section has new offers. A section that the player has never opened counts as new, even if it is empty.
    /// </summary>
    public bool GetNotice(ShopItemType part) =>
        part < ShopItemType.End
        && (seen[(int)part].Ids is not { } known || IdsOf(part).Any(id => !known.Contains(id)));

    static IEnumerable<int> IdsOf(ShopItemType part) => part switch
    {
        ShopItemType.Daily => Shop.Cards.Select(offer => offer.BesBasicId),
        ShopItemType.Chest => ProductsOf(ProductType.Chest),
        ShopItemType.Ball => Shop.Balls.Select(offer => offer.BasicId),
        ShopItemType.Gem => ProductsOf(ProductType.Jewel),
        ShopItemType.Gold => ProductsOf(ProductType.Gold),
        _ => Shop.Packages.Where(package => package.ViewAble()).Select(package => package.Info.ProductId),
    };

    static IEnumerable<int> ProductsOf(ProductType type) =>
        Shop.Products.Where(product => product.Info.ProductType == type).Select(product => product.Info.ProductId);
}
