using Engine;
using Swingvale;

/// <summary>All that a package holds, in pictures and words, and the button that buys it.</summary>
public sealed class PackagePurchasePopupUI : Component
{
    public const string Path = "UI/Prefabs/LobbyUI/PackagePurchasePopupUI";

    public required PackageFace Face { get; init; }
    public required PackageThing[] Things { get; init; }

    /// <summary>In their place, when they are gems alone.</summary>
    public required MonthlyShares Shares { get; init; }

    /// <summary>The contents in words.</summary>
    public required Label ItemLabel { get; init; }

    /// <summary>What to mind before buying.</summary>
    public required Label BuyLimitLabel { get; init; }

    public static void Open(PackageData data) =>
        UIManager.Instance.Create<PackagePurchasePopupUI>(UIPanelName.Popup, Path)!.Setting(data);

    public void Setting(PackageData data)
    {
        var package = data.Info;
        Face.Set(data);
        var isMonthly = package.PackageType == PackageType.MonthlyFixed;
        Things.Fill(isMonthly ? [] : package.PackageItemInfos ?? []);
        Shares.Owner.SetActive(isMonthly);
        Shares.Set(package);
        ItemLabel.Text = package.Contents;
        BuyLimitLabel.SetActive(isMonthly || package.BuyLimit == 1);
        BuyLimitLabel.Show(
            isMonthly ? SysMessageType.Shop_MonthlyAmountPrecautions : SysMessageType.Shop_BeginnerPackagePrecautions);
        Face.Price.Buy.Clicked = () => ShopPurchase.Buy(data, bought: Owner.Destroy);
    }
}

static class PackagePurchaseLayout
{
    const float Width = 700, Height = 764;

    [Template(PackagePurchasePopupUI.Path)]
    static SceneObject Build()
    {
        var frame = new PopupFrame("PackagePurchasePopupUI", Width, Height);
        var box = frame.Box;
        frame.Title.Parent!.Hide();
        var image = box.Sprite("Picture", "", 0, 210, 516, 245);
        var band = box.PackageBand(Height / 2 - 2, 500, tailX: -214);
        var shares = box.MonthlyShares(2);
        shares.Owner.LocalScale = new(1.24f);
        frame.Close.MoveToFront();
        frame.Root.Attach(new PackagePurchasePopupUI
        {
            Things = box.PackageThings(4, 584, 128),
            Shares = shares,
            ItemLabel = box.Label("Contents", 0, -118, 620, Style.Message with { LineHeight = 1.35f }, lines: 3),
            BuyLimitLabel = box.Label("Limit", 0, -190, 600, Style.Heavy(22, Palette.RivalShade)),
            Face = frame.Root.Attach(new PackageFace
            {
                Band = band,
                ItemImage = image,
                Stamp = box.Stamp("Stamp", 192, 100, 220),
                Price = box.OfferPrice("Price", 0, -276, 480, ButtonSize.L),
            }),
        });
        return frame.Root;
    }
}
