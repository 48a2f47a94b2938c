using Engine;
using Layout = ShopPackageItemLayout;

/// <summary>A package that pays out every day. While it does, it rests, and tells when it can be bought again.</summary>
public sealed class ShopMonthlyPackageItemUI : PackageItemUI
{
    public const string Path = "UI/Prefabs/LobbyUI/ShopMonthlyPackageItemUI";

    public required MonthlyShares Shares { get; init; }
    public required Label PaidDayLabel { get; init; }
    public required Label RemainTimeLabel { get; init; }

    /// <summary>What the package brings. It pales while the package runs.</summary>
    public required Widget InfoObject { get; init; }

    /// <summary>While the package runs.</summary>
    public required Widget LockObject { get; init; }

    protected override void ShowContents(PackageData package)
    {
        Shares.Set(package.Info);
        PaidDayLabel.Show(SysMessageType.Shop_DailyPayment, package.Info.CoolTimeDay);
    }

    protected override void ShowState(PackageData package, bool canBuy)
    {
        LockObject.SetActive(!canBuy);
        InfoObject.TreeTint = canBuy ? Color.White : Palette.Stone;
        if (!canBuy)
            RemainTimeLabel.Text = Common.GetRemindTimeStr(package.PurchaseRemainTime.Time);
    }
}

static class ShopMonthlyPackageItemLayout
{
    [Template(ShopMonthlyPackageItemUI.Path)]
    static SceneObject Build()
    {
        var item = new Widget("ShopMonthlyPackageItemUI", width: Layout.Width, height: ShopRow.Height);
        var button = item.TileButton("Row", 0, Layout.Lower, Layout.Width, Layout.Height, "panel_white");
        var face = button.Content;
        var info = face.Group("Info");
        var package = item.Attach(Layout.Face(info, face, height: 168, y: 102, wordSize: 29));
        var running = face.Group("Running");
        running.Sprite("Tick", "mark_used", -152, Layout.PriceY - 17, 44, 44);
        running.Label("Again", 0, Layout.PriceY + 23, 340, Style.Note, SysMessageType.Shop_BuyAgain);
        var time = running.Timer("Time", 0, Layout.PriceY - 17, mostWidth: 280);
        time.Parent!.LocalScale = new(1.3f);
        item.Attach(new ShopMonthlyPackageItemUI
        {
            Button = button,
            LockObject = running,
            InfoObject = info,
            Shares = info.MonthlyShares(-38),
            PaidDayLabel = Layout.Terms(info).Label("Days", 0, 0, 0, Style.Note),
            RemainTimeLabel = time,
            Face = package,
        });
        return item;
    }
}
