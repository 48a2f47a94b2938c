using Engine;

/// <summary>A package that pays out every day. While it does, it rests, and tells when it can be bought again.</summary>
public sealed class ShopMonthlyPackageItemUI : PackageItemUI
{
    public const string Path = "UI/Prefabs/LobbyUI/ShopMonthlyPackageItemUI";

    public required Label TotalCount { get; init; }
    public required MonthlyShares Shares { get; init; }
    public required Label PaidDayLabel { get; init; }
    public required Label RemainTimeLabel { get; init; }

    /// <summary>Picture and name, which are dimmed while the package runs.</summary>
    public required Widget InfoObject { get; init; }

    public required Widget LockObject { get; init; }

    protected override void ShowContents(PackageData package)
    {
        TotalCount.Text = $"{package.Info.TotalCount:n0}";
        Shares.Set(package.Info);
        PaidDayLabel.Show(SysMessageType.Shop_DailyPayment, package.Info.CoolTimeDay);
    }

    protected override void ShowState(PackageData package, bool canBuy)
    {
        PaidDayLabel.SetActive(canBuy);
        LockObject.SetActive(!canBuy);
        TotalCount.SetActive(canBuy);
        InfoObject.TreeTint = canBuy ? Color.White : Palette.Stone;
        if (canBuy)
            return;
        Face.Stamp.Face.Hide();
        RemainTimeLabel.Text = Common.GetRemindTimeStr(package.PurchaseRemainTime.Time);
    }
}

static class ShopMonthlyPackageItemLayout
{
    [Template(ShopMonthlyPackageItemUI.Path)]
    static SceneObject Build()
    {
        const float width = ShopPackageItemLayout.Width;
        var item = new Widget("ShopMonthlyPackageItemUI", width: width, height: ShopRow.Height);
        var button = item.TileButton("Row", 0, 0, width, ShopRow.Height, "panel_white");
        var face = button.Content;
        var info = face.Group("Info");
        var image = info.Sprite("Picture", "", 0, 80, 380, 180);
        var band = info.PackageBand(190, width, tailX: -150);
        var lockObject = face.Group("Lock");
        const float tick = ShopPackageItemLayout.TickSize;
        lockObject.Sprite("Tick", "mark_used", 0, 74, tick, tick);
        var time = lockObject.Timer("Time", 0, -164, mostWidth: 280);
        time.Parent!.LocalScale = new(1.35f); // in the price's place
        item.Attach(new ShopMonthlyPackageItemUI
        {
            Button = button,
            InfoObject = info,
            LockObject = lockObject,
            TotalCount = info.Label("Total", 180, 28, 240, Style.Lined(46) with { Drop = 0.12f }, "", TextAlign.Right),
            Shares = face.MonthlyShares(-63),
            PaidDayLabel = face.Label("Days", -139, -187, 114, Style.Note with { SmallestShare = 0.6f }),
            RemainTimeLabel = time,
            Face = item.Attach(new PackageFace
            {
                Band = band,
                ItemImage = image,
                Stamp = info.Stamp("Stamp", 128, 148, 200),
                Price = face.OfferPrice("Price", 0, -167, 390, oldY: 15),
            }),
        });
        return item;
    }
}
