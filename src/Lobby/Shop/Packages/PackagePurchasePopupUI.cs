using Engine;
using Swingvale;

/// <summary>The popup for buying a package. It shows the contents as pictures and as text.</summary>
public sealed class PackagePurchasePopupUI : Component
{
    public const string Path = "UI/Prefabs/LobbyUI/PackagePurchasePopupUI";

    const float WarningsHeight = 62;

    /// <summary>Y position of the texts, and the gap between them.</summary>
    const float TextY = -84, Gap = 24;

    public required PopupFrame Frame { get; init; }
    public required ShopPackageView View { get; init; }

    /// <summary>The contents of the package as text.</summary>
    public required Label ItemLabel { get; init; }

    /// <summary>Warnings, for example that the package contains more copies of a card than the player needs.</summary>
    public required Label BuyLimitLabel { get; init; }

    public static void Open(PackageData data) =>
        UIManager.Instance.Create<PackagePurchasePopupUI>(UIPanelName.Popup, Path)!.Setting(data);

    public void Setting(PackageData data)
    {
        View.Set(data);
        ItemLabel.Text = data.Info.Contents;
        if (data.Info.IsMonthly)
            ItemLabel.Style = ItemLabel.Style with { Size = 23 };
        BuyLimitLabel.Text = string.Join('\n', GetWarnings(data.Info).Select(static text => TextOf(text)));
        if (BuyLimitLabel.Text.Length == 0)
            Frame.ReduceHeight(BuyLimitLabel, WarningsHeight);
        else
            ArrangeTexts();
        View.Price.BuyButton.Clicked = () => ShopPurchase.Buy(data, bought: Owner.Destroy);
        this.CloseWhenOffersExpire();
    }

    void ArrangeTexts()
    {
        var (contents, warnings) = (ItemLabel.PrintedSize.Y, BuyLimitLabel.PrintedSize.Y);
        ItemLabel.LocalPosition = new(0, TextY + (warnings + Gap) / 2, 0);
        BuyLimitLabel.LocalPosition = new(0, TextY - (contents + Gap) / 2, 0);
    }

    static IEnumerable<SysMessageType> GetWarnings(PackageInfo package)
    {
        if (package.IsMonthly)
            yield return SysMessageType.Shop_MonthlyAmountPrecautions;
        else if (package.BuyLimit == 1)
            yield return SysMessageType.Shop_BeginnerPackagePrecautions;
        if (package.PackageItemInfos?.Exists(HasSurplus) == true)
            yield return SysMessageType.Shop_SpareCards;
    }

    static bool HasSurplus(PackageItemInfo item) =>
        User.FindCard((CardType)item.ItemType, item.ItemId)?.HasSurplusWith(item.ItemCount) == true;
}

static class PackagePurchaseLayout
{
    const float Width = 700, Height = 740, StageWidth = 620, StageHeight = 320, StageY = 164;

    [Template(PackagePurchasePopupUI.Path)]
    static SceneObject Build()
    {
        var frame = new PopupFrame("PackagePurchasePopupUI", Width, Height);
        var box = frame.Box;
        frame.Title.Parent!.Hide();
        var stage = box.Sprite("Stage", "", 0, StageY, StageWidth, StageHeight);
        var goods = box.ItemGrid("Things", 0, StageY - 14, StageWidth - 16, StageHeight - 84, letters: 34);
        var band = box.PackageRibbon(Height / 2 - 2, 500, tail: new(-246, -104), tailScale: 1.2f);
        frame.Close.MoveToFront();
        frame.Root.Attach(new PackagePurchasePopupUI
        {
            Frame = frame,
            ItemLabel = box.Label("Contents", 0, -46, 620, Style.Text with { Size = 21, LineHeight = 1.35f }, lines: 3),
            BuyLimitLabel = box.Label("Limit", 0, -116, 620, Style.Text with { LineHeight = 1.5f }, lines: 2),
            View = frame.Root.Attach(new ShopPackageView
            {
                Ribbon = band,
                ItemImage = stage,
                Contents = goods,
                Stamp = box.Stamp("Stamp", StageWidth / 2 - 10, 308, 0.9f, maxWidth: 220),
                Price = box.OfferPriceButton("Price", 0, -222, 540, ButtonSize.L, hasMedal: false),
            }),
        });
        return frame.Root;
    }
}
