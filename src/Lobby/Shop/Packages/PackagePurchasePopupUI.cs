using Engine;
using Swingvale;

/// <summary>Shows the contents of a package, as pictures and as text, and the button to buy it.</summary>
public sealed class PackagePurchasePopupUI : Component
{
    public const string Path = "UI/Prefabs/LobbyUI/PackagePurchasePopupUI";

    /// <summary>Height by which the popup shrinks if there are no warnings.</summary>
    const float Spare = 62;

    /// <summary>
    /// Y position of all texts, halfway between the pictures and the price, and the gap between contents and warnings.
    /// </summary>
    const float WordsY = -84, Between = 24;

    public required PopupFrame Frame { get; init; }
    public required PackageView Face { get; init; }

    /// <summary>The names of the items in the package.</summary>
    public required Label ItemLabel { get; init; }

    /// <summary>Warnings, for example that the player already has enough copies of a card.</summary>
    public required Label BuyLimitLabel { get; init; }

    public static void Open(PackageData data) =>
        UIManager.Instance.Create<PackagePurchasePopupUI>(UIPanelName.Popup, Path)!.Setting(data);

    public void Setting(PackageData data)
    {
        Face.Set(data);
        ItemLabel.Text = data.Info.Contents;
        if (data.Info.IsMonthly)
            ItemLabel.Style = ItemLabel.Style with { Size = 23 }; // the pictures don't show that gems are paid daily
        BuyLimitLabel.Text = string.Join('\n', Cautions(data.Info).Select(static words => TextOf(words)));
        if (BuyLimitLabel.Text.Length == 0)
            Frame.ReduceHeight(BuyLimitLabel, Spare);
        else
            PutTogether();
        Face.Price.Buy.Clicked = () => ShopPurchase.Buy(data, bought: Owner.Destroy);
        this.CloseWhenOffersExpire();
    }

    void PutTogether()
    {
        var (contents, caution) = (ItemLabel.PrintedSize.Y, BuyLimitLabel.PrintedSize.Y);
        ItemLabel.LocalPosition = new(0, WordsY + (caution + Between) / 2, 0);
        BuyLimitLabel.LocalPosition = new(0, WordsY - (contents + Between) / 2, 0);
    }

    static IEnumerable<SysMessageType> Cautions(PackageInfo package)
    {
        if (package.IsMonthly)
            yield return SysMessageType.Shop_MonthlyAmountPrecautions;
        else if (package.BuyLimit == 1)
            yield return SysMessageType.Shop_BeginnerPackagePrecautions;
        if (package.PackageItemInfos?.Exists(IsTooMuch) == true)
            yield return SysMessageType.Shop_SpareCards;
    }

    static bool IsTooMuch(PackageItemInfo item) =>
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
        var things = box.GoodsShelf("Things", 0, StageY - 14, StageWidth - 16, StageHeight - 84, letters: 34);
        var band = box.PackageBand(Height / 2 - 2, 500, tail: new(-246, -104), tailScale: 1.2f);
        frame.Close.MoveToFront();
        frame.Root.Attach(new PackagePurchasePopupUI
        {
            Frame = frame,
            ItemLabel = box.Label("Contents", 0, -46, 620, Style.Text with { Size = 21, LineHeight = 1.35f }, lines: 3),
            BuyLimitLabel = box.Label("Limit", 0, -116, 620, Style.Text with { LineHeight = 1.5f }, lines: 2),
            Face = frame.Root.Attach(new PackageView
            {
                Band = band,
                ItemImage = stage,
                Things = things,
                Stamp = box.Stamp("Stamp", StageWidth / 2 - 10, 308, 0.9f, mostWidth: 220),
                Price = box.OfferPrice("Price", 0, -222, 540, ButtonSize.L, hasMedal: false),
            }),
        });
        return frame.Root;
    }
}
