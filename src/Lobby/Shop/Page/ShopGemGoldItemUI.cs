using Engine;
using Swingvale;

/// <summary>An offer of gold or gems.</summary>
public sealed class ShopGemGoldItemUI : Component
{
    public const string Path = "UI/Prefabs/LobbyUI/ShopGemGoldItemUI";

    public required ShopItemView Row { get; init; }

    public void Setting(ProductData data)
    {
        var product = data.Info;
        Row.Set(
            product.ProductName, "Texture/ShopThumnail/" + product.ProductResource,
            Currency.Of(product.ProductType)!.Grade, $"{product.ProductBasicValue:n0}");
        Row.NoteLabel.SetActive(product.ProductBonus > 0);
        Row.NoteLabel.Show(SysMessageType.Shop_More, $"{product.ProductBonus:n0}");
        Row.Stamp.Show(product);
        Row.Price.Setting(data);
        Row.SetClicked(() => PurchasePopupUI.Open(data));
    }
}

static class ShopGemGoldItemLayout
{
    [Template(ShopGemGoldItemUI.Path)]
    static SceneObject Build()
    {
        var item = new Widget("ShopGemGoldItemUI", width: ShopItemView.Width, height: ShopItemView.Height);
        item.Attach(new ShopGemGoldItemUI { Row = item.ShopItemView() });
        return item;
    }
}
