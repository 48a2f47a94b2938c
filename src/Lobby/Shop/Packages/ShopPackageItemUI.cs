using Engine;
using Layout = ShopPackageItemLayout;

/// <summary>A package in the shop, with its contents, the number of remaining purchases and the remaining time.</summary>
public sealed class ShopPackageItemUI : ShopPackageTile
{
    public const string Path = "UI/Prefabs/LobbyUI/ShopPackageItemUI";

    /// <summary>A description below the pictures, if the package has one.</summary>
    public required Label ItemLabel { get; init; }
    public required Label BuyLimitCount { get; init; }
    public required Label RemainTimeLabel { get; init; }

    /// <summary>The "sold out" note, shown instead of the price if the package can't be bought any more.</summary>
    public required Widget Complete { get; init; }

    protected override void ShowContents(PackageData package)
    {
        ItemLabel.Text = package.Info.ProductInfo ?? "";
        var infoHeight = ItemLabel.Text.Length == 0 ? 0 : Layout.InfoHeight;
        var contents = (Widget)View.Contents.Owner;
        contents.Height = Layout.ContentsHeight - infoHeight;
        contents.LocalPosition = new(0, Layout.ContentsY + infoHeight / 2, 0);
        BuyLimitCount.Show(SysMessageType.Shop_NumberOfPurchases, package.Info.BuyLimit - package.Info.BuyCount);
    }

    protected override void ShowState(PackageData package, bool canBuy)
    {
        Complete.SetActive(!canBuy);
        BuyLimitCount.SetActive(canBuy && package.Info.BuyLimit > 0);
        RemainTimeLabel.SetActive(canBuy && package.Info.IsLimitTime);
        if (RemainTimeLabel.IsActiveSelf)
            RemainTimeLabel.Show(SysMessageType.Shop_SellTime, Common.GetRemindTimeStr(package.RemainTime.Time));
    }
}

static class ShopPackageItemLayout
{
    /// <summary>Width of a package, and distance between the centres of two packages.</summary>
    public const float Width = 362, Step = 394;

    /// <summary>Height of a package and Y positions of its parts. The ribbon extends beyond the upper edge.</summary>
    public const float Height = 456, TileY = -14, RibbonY = Height / 2, PriceY = -166;

    public const float StageWidth = 328, StageHeight = 284, StageY = 60;

    public const float ContentsHeight = 240, ContentsY = 45, InfoHeight = 26;

    /// <summary>Y position of the gems in a monthly package that can be bought now.</summary>
    public const float GemsY = 102;

    const float TermsY = -104;

    [Template(ShopPackageItemUI.Path)]
    static SceneObject Build()
    {
        var item = new Widget("ShopPackageItemUI", width: Width, height: ShopOfferView.Height);
        var button = item.TileButton("Row", 0, TileY, Width, Height, "panel_white");
        var face = button.Content;
        var info = face.Group("Contents");
        var package = item.Attach(AddPackageView(info, face, ContentsHeight, ContentsY, letters: 26));
        var bought = AddSoldLine(face, "Bought");
        bought.Label("Words", 0, 0, 0, ShopOfferView.SoldTextStyle, SysMessageType.Shop_SoldOut);
        var terms = AddTermsLine(face);
        item.Attach(new ShopPackageItemUI
        {
            Button = button,
            InfoObject = info,
            ItemLabel = info.Label("Info", 0, -66, StageWidth - 24, Style.Outlined(18) with { MinScale = 0.7f }),
            RemainTimeLabel = terms.Label("Time", 0, 0, 0, Style.Note),
            BuyLimitCount = terms.Label("Limit", 0, 0, 0, Style.Note),
            Complete = bought,
            View = package,
        });
        return item;
    }

    /// <summary>Adds the parts that all packages in the shop have.</summary>
    public static ShopPackageView AddPackageView(Widget info, Widget face, float height, float y, float letters)
    {
        var stage = info.Sprite("Stage", "", 0, StageY, StageWidth, StageHeight);
        var contents = info.ItemGrid("Things", 0, y, StageWidth - 28, height, letters);
        var band = info.PackageRibbon(RibbonY, Width - 8, tail: new(Width / 2 - 38, -62), tailScale: 0.85f);
        return new()
        {
            ItemImage = stage,
            Contents = contents,
            Ribbon = band,
            Stamp = info.Stamp("Stamp", 8 - StageWidth / 2, 181, 0.66f, maxWidth: 190, side: -1),
            Price = face.OfferPriceButton("Price", 0, PriceY, StageWidth),
        };
    }

    /// <summary>Adds a line with a tick, which replaces the price while the package can't be bought.</summary>
    public static Widget AddSoldLine(Widget face, string name)
    {
        var line = face.Group(name, 0, PriceY, StageWidth, 52);
        line.Attach(new HorizontalStack { Gap = 10 });
        line.Sprite("Tick", "mark_used", 0, 0, 48, 48);
        return line;
    }

    /// <summary>Adds the line above the price, for conditions such as the remaining time.</summary>
    public static Widget AddTermsLine(Widget face)
    {
        var terms = face.Group("Terms", 0, TermsY, StageWidth, 30);
        terms.Attach(new HorizontalStack { Gap = 32 });
        return terms;
    }
}
