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
        BuyLimitCount.Parent!.SetActive(canBuy && package.Info.BuyLimit > 0);
        Complete.SetActive(!canBuy);
        if (!canBuy)
            RemainTimeLabel.Parent!.Hide();
        else if (package.Info.IsLimitTime)
            RemainTimeLabel.Show(SysMessageType.Shop_SellTime, Common.GetRemindTimeStr(package.RemainTime.Time));
    }
}

static class ShopPackageItemLayout
{
    /// <summary>Three fill the counter.</summary>
    public const float Width = 393, Step = 411;

    /// <summary>The ribbon hangs over the upper edge.</summary>
    public const float Height = 440, Lower = -20, RibbonY = Height / 2, PriceY = -168;

    const float PictureWidth = 357, PictureHeight = 169, PictureY = 119, TickSize = 66;

    [Template(ShopPackageItemUI.Path)]
    static SceneObject Build()
    {
        var item = new Widget("ShopPackageItemUI", width: Width, height: ShopRow.Height);
        var button = item.TileButton("Row", 0, Lower, Width, Height, "panel_white");
        var face = button.Content;
        var package = item.Attach(Face(face));
        var bought = Bought(face);
        bought.Label("Words", 0, PriceY, PictureWidth, ShopRow.TakenWords, SysMessageType.Shop_SoldOut);
        var terms = Terms(face);
        item.Attach(new ShopPackageItemUI
        {
            Button = button,
            Things = face.PackageThings(-52, PictureWidth, 88),
            RemainTimeLabel = terms.Timer("Time", 0, 0, mostWidth: 230),
            BuyLimitCount = Term(terms, "Limit"),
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
            Stamp = face.Stamp("Stamp", 108, 164, 190),
            Price = face.OfferPrice("Price", 0, PriceY, PictureWidth),
        };
    }

    /// <summary>On the picture's lower edge, clear of the things below: how long and how often it can be bought.</summary>
    public static Widget Terms(Widget face, float x = 0)
    {
        var terms = face.Group("Terms", x, PictureY - PictureHeight / 2 + 8, PictureWidth, 36);
        terms.Attach(new LineUp { Gap = 12 });
        terms.LocalScale = new(0.9f);
        return terms;
    }

    public static Label Term(Widget terms, string name) =>
        terms.Framed(name, 0, 0, 0, 36, "timer_night", 160, 32, Style.Heavy(19, Color.White));

    /// <summary>Ticks what the player has.</summary>
    public static Widget Bought(Widget face)
    {
        var bought = face.Group("Bought");
        bought.Sprite("Tick", "mark_used", 142, 142, TickSize, TickSize);
        return bought;
    }
}
