using Engine;
using Swingvale;

/// <summary>The popup that asks the player to confirm a purchase of gold or gems.</summary>
public sealed class PurchasePopupUI : Component
{
    public const string Path = "UI/Prefabs/LobbyUI/PurchasePopupUI";

    public required Label Title { get; init; }
    public required Image Window { get; init; }
    public required Image ItemImage { get; init; }
    public required CurrencyUI Amount { get; init; }

    public required Label Explain { get; init; }

    /// <summary>The missing gold or gems, shown if the player can't pay.</summary>
    public required Label MissingAmountLabel { get; init; }
    public required OfferBadge Stamp { get; init; }
    public required OfferPriceButton Price { get; init; }

    public static void Open(ProductData data) =>
        UIManager.Instance.Create<PurchasePopupUI>(UIPanelName.Popup, Path)!.Setting(data);

    public void Setting(ProductData data)
    {
        var product = data.Info;
        var (name, money) = (product.ProductName ?? "", Currency.Of(product.ProductType)!);
        Title.Text = name;
        Window.SpriteName = "offer_window_" + GradeTextsAndSprites.GetSpriteName((int)money.Grade);
        ItemImage.SetPicture(product.Picture);
        Amount.Setting(product.ProductValue, money.PriceType, noColor: true);
        Explain.Show(SysMessageType.Shop_Purchase, name);
        Stamp.Show(product);
        Price.BuyButton.PriceView.PayableChanged += ShowMissing;
        Price.Setting(data);
        Price.BuyButton.Clicked = () => ShopPurchase.Buy(data, bought: Owner.Destroy);
        this.CloseWhenOffersExpire();
    }

    void ShowMissing(bool canPay)
    {
        Explain.SetActive(canPay);
        MissingAmountLabel.SetActive(!canPay);
        var price = Price.BuyButton.PriceView;
        if (Currency.Of(price.PriceType) is { } money)
            MissingAmountLabel.Show(money.MissingText, $"{price.MissingAmount:n0}");
    }
}

static class PurchasePopupLayout
{
    [Template(PurchasePopupUI.Path)]
    static SceneObject Build()
    {
        var frame = new PopupFrame("PurchasePopupUI", 606, 738);
        var box = frame.Box;
        box.LocalPosition = new(0, -34, 0);
        var window = box.Sprite("Window", "offer_window_allstar", 0, 167, 530, 296);
        var amount = box.Price("Amount", 0, 16, 530, Style.Celebration with { Size = 64 });
        amount.PurchaseIcon.Size = new(76);
        frame.Root.Attach(new PurchasePopupUI
        {
            Title = frame.Title,
            Window = window,
            ItemImage = window.Sprite("Picture", "", 0, 12, 270, 270),
            Stamp = window.Stamp("Stamp", 256, 126, 0.9f),
            Amount = amount,
            Explain = box.Label("Explain", 0, -104, 520, Style.Message),
            MissingAmountLabel = box.Label("Missing", 0, -140, 520, Style.Bold(27, Palette.Ink)),
            Price = box.OfferPriceButton("Price", 0, -242, 380, ButtonSize.L, above: 148),
        });
        return frame.Root;
    }
}
