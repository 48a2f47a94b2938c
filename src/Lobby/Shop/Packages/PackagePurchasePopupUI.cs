using Engine;
using Swingvale;

/// <summary>All that a package holds, in pictures and words, and the button that buys it.</summary>
public sealed class PackagePurchasePopupUI : Component
{
    public const string Path = "UI/Prefabs/LobbyUI/PackagePurchasePopupUI";

    /// <summary>Height that the missing pictures of the things leave.</summary>
    const float SpareOfGems = 130;

    /// <summary>The middle between the things and the price.</summary>
    const float WordsAlone = -136;

    public required PopupFrame Frame { get; init; }
    public required PackageFace Face { get; init; }
    public required PackageThing[] Things { get; init; }

    /// <summary>All in one sentence. Where gems come day by day, it stands alone.</summary>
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
        ItemLabel.Text = package.Contents;
        if (isMonthly)
        {
            ItemLabel.Style = ItemLabel.Style with { Size = 28 };
            Frame.CloseUp(ItemLabel, SpareOfGems);
            ItemLabel.LocalPosition = ItemLabel.LocalPosition with { Y = -50 };
        }
        BuyLimitLabel.Text = string.Join('\n', Cautions(package).Select(static words => TextOf(words)));
        if (BuyLimitLabel.Text.Length == 0)
            ItemLabel.LocalPosition = ItemLabel.LocalPosition with { Y = WordsAlone };
        Face.Price.Buy.Clicked = () => ShopPurchase.Buy(data, bought: Owner.Destroy);
        this.LeaveWithOffers();
    }

    static IEnumerable<SysMessageType> Cautions(PackageInfo package)
    {
        if (package.PackageType == PackageType.MonthlyFixed)
            yield return SysMessageType.Shop_MonthlyAmountPrecautions;
        else if (package.BuyLimit == 1)
            yield return SysMessageType.Shop_BeginnerPackagePrecautions;
        if (package.PackageItemInfos?.Exists(IsTooMuch) == true)
            yield return SysMessageType.Shop_SpareCards;
    }

    static bool IsTooMuch(PackageItemInfo item) =>
        User.FindCard((CardType)item.ItemType, item.ItemId)?.HasNoUseFor(item.ItemCount) == true;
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
        (band.Tail.LocalPosition, band.Tail.LocalScale) = (new(-206, -74, 0), new(1.3f)); // it hangs on a larger picture
        frame.Close.MoveToFront();
        frame.Root.Attach(new PackagePurchasePopupUI
        {
            Frame = frame,
            Things = box.PackageThings(14, 584, 100),
            ItemLabel = box.Label("Contents", 0, -103, 620, Style.Text with { Size = 23, LineHeight = 1.3f }, lines: 3),
            BuyLimitLabel = box.Label("Limit", 0, -179, 600, Style.Text with { Size = 21 }, lines: 2),
            Face = frame.Root.Attach(new PackageFace
            {
                Band = band,
                ItemImage = image,
                Stamp = box.Stamp("Stamp", 186, 300, 220),
                Price = box.OfferPrice("Price", 0, -284, 480, ButtonSize.L),
            }),
        });
        return frame.Root;
    }
}
