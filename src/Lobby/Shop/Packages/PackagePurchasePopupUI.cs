using Engine;
using Swingvale;

/// <summary>All that a package holds, by name, and the button that buys it.</summary>
public sealed class PackagePurchasePopupUI : Component
{
    public const string Path = "UI/Prefabs/LobbyUI/PackagePurchasePopupUI";

    /// <summary>Height of the words that most packages don't need.</summary>
    const float Spare = 64;

    public required PopupFrame Frame { get; init; }
    public required PackageFace Face { get; init; }

    /// <summary>What to mind before buying.</summary>
    public required Label BuyLimitLabel { get; init; }

    public static void Open(PackageData data) =>
        UIManager.Instance.Create<PackagePurchasePopupUI>(UIPanelName.Popup, Path)!.Setting(data);

    public void Setting(PackageData data)
    {
        Face.Set(data, data.Info.Names);
        BuyLimitLabel.Text = string.Join('\n', Cautions(data.Info));
        if (BuyLimitLabel.Text.Length == 0)
            Frame.CloseUp(BuyLimitLabel, Spare);
        Face.Price.Buy.Clicked = () => ShopPurchase.Buy(data, bought: Owner.Destroy);
        this.LeaveWithOffers();
    }

    static IEnumerable<string> Cautions(PackageInfo package)
    {
        if (package.IsMonthly)
        {
            yield return package.Schedule;
            yield return TextOf(SysMessageType.Shop_MonthlyAmountPrecautions);
        }
        else if (package.BuyLimit == 1)
        {
            yield return TextOf(SysMessageType.Shop_BeginnerPackagePrecautions);
        }
        if (package.PackageItemInfos?.Exists(IsTooMuch) == true)
            yield return TextOf(SysMessageType.Shop_SpareCards);
    }

    static bool IsTooMuch(PackageItemInfo item) =>
        User.FindCard((CardType)item.ItemType, item.ItemId)?.HasNoUseFor(item.ItemCount) == true;
}

static class PackagePurchaseLayout
{
    const float Width = 700, Height = 740, StageWidth = 530, StageHeight = 408, StageY = 130;

    [Template(PackagePurchasePopupUI.Path)]
    static SceneObject Build()
    {
        var frame = new PopupFrame("PackagePurchasePopupUI", Width, Height);
        var box = frame.Box;
        frame.Title.Parent!.Hide();
        var stage = box.Sprite("Stage", "", 0, StageY, StageWidth, StageHeight);
        var words = Style.Lined(25) with { Drop = 0.12f, SmallestShare = 0.6f };
        var things = box.GoodsShelf("Things", 0, StageY - 4, StageWidth - 24, StageHeight - 56, words);
        var band = box.PackageBand(Height / 2 - 2, 500, tailX: -221);
        (band.Tail.LocalPosition, band.Tail.LocalScale) = (new(-221, -70, 0), new(1.2f)); // it hangs on a larger picture
        frame.Close.MoveToFront();
        frame.Root.Attach(new PackagePurchasePopupUI
        {
            Frame = frame,
            BuyLimitLabel = box.Label("Limit", 0, -132, 620, Style.Text with { Size = 22, LineHeight = 1.6f }, lines: 3),
            Face = frame.Root.Attach(new PackageFace
            {
                Band = band,
                ItemImage = stage,
                Things = things,
                Stamp = box.Stamp("Stamp", 186, 300, 220),
                Price = box.OfferPrice("Price", 0, -250, 480, ButtonSize.L, hasMedal: false),
            }),
        });
        return frame.Root;
    }
}
