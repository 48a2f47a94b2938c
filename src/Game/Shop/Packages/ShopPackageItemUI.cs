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

    /// <summary>Picture and name.</summary>
    public required Widget Head { get; init; }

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
        Head.TreeTint = canBuy ? Color.White : Palette.Stone;
        if (!canBuy)
        {
            Face.Stamp.Face.Hide();
            RemainTimeLabel.Parent!.Hide();
        }
        else if (package.Info.IsLimitTime)
        {
            RemainTimeLabel.Show(SysMessageType.Shop_SellTime, Common.GetRemindTimeStr(package.RemainTime.Time));
        }
    }
}

static class ShopPackageItemLayout
{
    public const float Width = 440, Step = 460, TickSize = 88;

    [Template(ShopPackageItemUI.Path)]
    static SceneObject Build()
    {
        var item = new Widget("ShopPackageItemUI", width: Width, height: ShopRow.Height);
        var button = item.TileButton("Row", 0, 0, Width, ShopRow.Height, "panel_white");
        var face = button.Content;
        var head = face.Group("Head");
        var image = head.Sprite("Picture", "", 0, 80, 380, 180);
        var band = head.PackageBand(190, Width, tailX: -146);
        var complete = face.Group("Complete");
        complete.Sprite("Tick", "mark_used", 0, 74, TickSize, TickSize);
        complete.Framed(
            "Words", 0, -164, 390, 74, "tile_stone", 330, 60, Style.Heavy(28, Palette.Ink), SysMessageType.Shop_SoldOut);
        item.Attach(new ShopPackageItemUI
        {
            Button = button,
            Things = face.PackageThings(-69, 380, 84),
            RemainTimeLabel = face.Timer("Time", 0, 8, mostWidth: 264),
            BuyLimitCount = face.Label("Limit", -139, -187, 114, Style.Note with { SmallestShare = 0.6f }),
            Complete = complete,
            Head = head,
            Face = item.Attach(new PackageFace
            {
                Band = band,
                ItemImage = image,
                Stamp = face.Stamp("Stamp", 128, 148, 190),
                Price = face.OfferPrice("Price", 0, -167, 390, oldY: 15),
            }),
        });
        return item;
    }
}
