using Engine;

/// <summary>A package that pays out every day. While it does, it rests, and tells when it can be bought again.</summary>
public sealed class ShopMonthlyPackageItemUI : PackageItemUI
{
    public const string Path = "UI/Prefabs/LobbyUI/ShopMonthlyPackageItemUI";

    public required Label TotalCount { get; init; }
    public required MonthlyShares Shares { get; init; }
    public required Label PaidDayLabel { get; init; }
    public required Label RemainTimeLabel { get; init; }

    /// <summary>While the package runs.</summary>
    public required Widget LockObject { get; init; }

    protected override void ShowContents(PackageData package)
    {
        TotalCount.Text = $"{package.Info.TotalCount:n0}";
        Shares.Set(package.Info);
        PaidDayLabel.Show(SysMessageType.Shop_DailyPayment, package.Info.CoolTimeDay);
    }

    protected override void ShowState(PackageData package, bool canBuy)
    {
        PaidDayLabel.Parent!.SetActive(canBuy);
        LockObject.SetActive(!canBuy);
        TotalCount.SetActive(canBuy);
        Shares.ShowRunning(!canBuy);
        if (!canBuy)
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
        var button = item.TileButton(
            "Row", 0, ShopPackageItemLayout.Lower, width, ShopPackageItemLayout.Height, "panel_white");
        var face = button.Content;
        var package = item.Attach(ShopPackageItemLayout.Face(face));
        var running = ShopPackageItemLayout.Bought(face);
        running.Label("Again", 0, ShopPackageItemLayout.PriceY + 29, 340, Style.Note, SysMessageType.Shop_BuyAgain);
        var time = running.Timer("Time", 0, ShopPackageItemLayout.PriceY - 11, mostWidth: 280);
        time.Parent!.LocalScale = new(1.3f);
        var days = ShopPackageItemLayout.Term(ShopPackageItemLayout.Terms(face, x: -96), "Days");
        item.Attach(new ShopMonthlyPackageItemUI
        {
            Button = button,
            LockObject = running,
            TotalCount = face.Label("Total", 162, 64, 240, Style.Lined(46) with { Drop = 0.12f }, "", TextAlign.Right),
            Shares = face.MonthlyShares(-48),
            PaidDayLabel = days,
            RemainTimeLabel = time,
            Face = package,
        });
        return item;
    }
}
