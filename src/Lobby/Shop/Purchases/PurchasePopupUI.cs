using Engine;
using Swingvale;

/// <summary>Asks whether gold or gems are to be bought.</summary>
public sealed class PurchasePopupUI : Component
{
    public const string Path = "UI/Prefabs/LobbyUI/PurchasePopupUI";

    public required Label Title { get; init; }
    public required Image Window { get; init; }
    public required Image ItemImage { get; init; }
    public required Label Amount { get; init; }

    /// <summary>A coin or a gem before the amount.</summary>
    public required Image Sign { get; init; }
    public required Label Explain { get; init; }

    /// <summary>What the purse lacks for it.</summary>
    public required Label Missing { get; init; }
    public required Stamp Stamp { get; init; }
    public required OfferPrice Price { get; init; }

    public static void Open(ProductData data) =>
        UIManager.Instance.Create<PurchasePopupUI>(UIPanelName.Popup, Path)!.Setting(data);

    public void Setting(ProductData data)
    {
        var product = data.Info;
        var name = product.ProductName ?? "";
        Title.Text = name;
        Window.SpriteName = "offer_window_" + Grades.SpriteOf(
            (int)(product.ProductType == ProductType.Gold ? GradeType.Allstar : GradeType.Major));
        ItemImage.SetPicture("Texture/ShopThumnail/" + product.ProductResource);
        Amount.Text = $"{product.ProductValue:n0}";
        Sign.SpriteName = product.ProductType == ProductType.Gold ? "ico_gold" : "ico_dia";
        Explain.Show(SysMessageType.Shop_Purchase, name);
        Stamp.Show(product);
        Price.Setting(data);
        ShowMissing(product.PriceType, (long)product.PriceValue);
        Price.Buy.Clicked = () => ShopPurchase.Buy(data, bought: Owner.Destroy);
        this.LeaveWithOffers();
    }

    /// <summary>The question makes room for the price and for what the purse lacks, and steps back behind them.</summary>
    void ShowMissing(PriceType type, long price)
    {
        var missing = type switch { PriceType.Gold => price - User.Gold, PriceType.Jewel => price - User.Jewel, _ => 0 };
        Missing.SetActive(missing > 0);
        Missing.Show(type == PriceType.Gold ? SysMessageType.Shop_GoldMissing : SysMessageType.Shop_GemsMissing, $"{missing:n0}");
        if (missing > 0)
            (Explain.LocalPosition, Explain.Style) = (new(0, -66, 0), Style.Text);
    }
}

static class PurchasePopupLayout
{
    [Template(PurchasePopupUI.Path)]
    static SceneObject Build()
    {
        var frame = new PopupFrame("PurchasePopupUI", 606, 738);
        var box = frame.Box;
        var window = box.Sprite("Window", "offer_window_allstar", 0, 167, 530, 296);
        var amount = box.Group("Amount", 0, 16, 530, 76);
        amount.Attach(new LineUp());
        frame.Root.Attach(new PurchasePopupUI
        {
            Title = frame.Title,
            Window = window,
            ItemImage = window.Sprite("Picture", "", 0, 12, 270, 270),
            Stamp = window.Stamp("Stamp", 190, 134),
            Sign = amount.Sprite("Sign", "", 0, 0, 76, 76),
            Amount = amount.Label("Value", 0, 0, 0, Style.Cheer with { Size = 64 }),
            Explain = box.Label("Explain", 0, -104, 520, Style.Message),
            Missing = box.Label("Missing", 0, -150, 520, Style.Heavy(26, Palette.Ink)),
            Price = box.OfferPrice("Price", 0, -250, 380, ButtonSize.L, above: 145),
        });
        return frame.Root;
    }
}
