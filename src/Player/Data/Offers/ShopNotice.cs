using Swingvale;

/// <summary>
/// Knows which offers are new to the player. They have seen what was on sale when they last looked at a part of the shop.
/// </summary>
public sealed class ShopNotice
{
    readonly SeenItems[] seen =
    [
        .. Enum.GetValues<ShopItemType>().Where(static part => part < ShopItemType.End)
            .Select(static part => new SeenItems($"shop{part}", nameof(ShopNotice), $"{part}")),
    ];

    static ShopData Shop => Global.Instance.ShopData;

    /// <summary>The player has looked at all that this part sells.</summary>
    public void SaveData(ShopItemType part) => seen[(int)part].Save(IdsOf(part));

    /// <summary>A part at which the player has never looked is new even when it is empty.</summary>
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
