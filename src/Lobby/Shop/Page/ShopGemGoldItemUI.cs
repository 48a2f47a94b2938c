using Engine;
using Swingvale;

public sealed class ShopGemGoldItemUI : Component
{
    public const string Path = "UI/Prefabs/LobbyUI/ShopGemGoldItemUI";

    public required ShopOfferView View { get; init; }

    public void Setting(ProductData data)
    {
        var product = data.Info;
        View.Set(
            product.ProductName, product.Picture, Currency.Of(product.ProductType)!.Grade, $"{product.ProductBasicValue:n0}");
        View.NoteLabel.SetActive(product.ProductBonus > 0);
        View.NoteLabel.Show(SysMessageType.Shop_More, $"{product.ProductBonus:n0}");
        View.Stamp.Show(product);
        View.Price.Setting(data);
        View.SetClicked(() => PurchasePopupUI.Open(data));
    }
}

static class ShopGemGoldItemLayout
{
    [Template(ShopGemGoldItemUI.Path)]
    static SceneObject Build()
    {
        var item = new Widget("ShopGemGoldItemUI", width: ShopOfferView.Width, height: ShopOfferView.Height);
        item.Attach(new ShopGemGoldItemUI { View = item.ShopItemView() });
        return item;
    }
}
