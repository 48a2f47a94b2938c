using Engine;

/// <summary>A package on sale: what is in it, how often and how long it can still be bought.</summary>
public sealed class ShopPackageItemUI : PackageItemUI
{
    public const string Path = "UI/Prefabs/LobbyUI/ShopPackageItemUI";

    public required PackageThing[] Things { get; init; }
    public required Label BuyLimitCount { get; init; }
    public required Label RemainTimeLabel { get; init; }

    /// <summary>With a tick on the picture and words in the price's place.</summary>
    public required Widget Complete { get; init; }

    protected override void ShowContents(PackageData package)
    {
        Things.Fill(package.Info.PackageItemInfos ?? []);
        BuyLimitCount.Show(SysMessageType.Shop_NumberOfPurchases, package.Info.BuyLimit - package.Info.BuyCount);
        RemainTimeLabel.Parent!.SetActive(package.Info.IsLimitTime);
    }

    protected override void ShowState(PackageData package, bool canBuy)
    {
        BuyLimitCount.SetActive(canBuy && package.Info.BuyLimit > 0);
        Complete.SetActive(!canBuy);
        if (!canBuy)
            RemainTimeLabel.Parent!.Hide();
        else if (package.Info.IsLimitTime)
            RemainTimeLabel.Show(SysMessageType.Shop_SellTime, Common.GetRemindTimeStr(package.RemainTime.Time));
    }
}

static class ShopPackageItemLayout
{
    public const float Width = 388, Step = 406;

    /// <summary>The ribbon hangs over the upper edge.</summary>
    public const float Height = 424, Lower = -12, RibbonY = Height / 2;

    const float PictureWidth = 352, PictureHeight = 167, PictureY = 94, PriceY = -155, TickSize = 66;

    [Template(ShopPackageItemUI.Path)]
    static SceneObject Build()
    {
        var item = new Widget("ShopPackageItemUI", width: Width, height: ShopRow.Height);
        var button = item.TileButton("Row", 0, Lower, Width, Height, "panel_white");
        var face = button.Content;
        var package = item.Attach(Face(face));
        var bought = Bought(face);
        bought.DoneWords("Words", 0, PriceY, PictureWidth);
        var time = face.Timer("Time", 0, PictureY - PictureHeight / 2 + 10, mostWidth: 264);
        time.Parent!.LocalScale = new(0.9f); // on the picture's lower edge, clear of the things below
        item.Attach(new ShopPackageItemUI
        {
            Button = button,
            Things = face.PackageThings(-49, PictureWidth, 80),
            RemainTimeLabel = time,
            BuyLimitCount = face.Label("Limit", -125, -175, 106, Style.Note with { SmallestShare = 0.6f }),
            Complete = bought,
            Face = package,
        });
        return item;
    }

    public static PackageFace Face(Widget face)
    {
        var image = face.Sprite("Picture", "", 0, PictureY, PictureWidth, PictureHeight);
        return new()
        {
            ItemImage = image,
            Band = face.PackageBand(RibbonY, Width, tailX: -132),
            Stamp = face.Stamp("Stamp", 108, 156, 190),
            Price = face.OfferPrice("Price", 0, PriceY, PictureWidth, oldY: 15),
        };
    }

    /// <summary>Ticks what the player has.</summary>
    public static Widget Bought(Widget face)
    {
        var bought = face.Group("Bought");
        bought.Sprite("Tick", "mark_used", 142, 134, TickSize, TickSize);
        return bought;
    }
}
