using Engine;
using Layout = ShopPackageItemLayout;

/// <summary>A package that pays out every day. While it does, it rests, and tells when it can be bought again.</summary>
public sealed class ShopMonthlyPackageItemUI : PackageItemUI
{
    public const string Path = "UI/Prefabs/LobbyUI/ShopMonthlyPackageItemUI";

    public required MonthlyShares Shares { get; init; }
    public required Label PaidDayLabel { get; init; }
    public required Label RemainTimeLabel { get; init; }

    /// <summary>While the package runs.</summary>
    public required Widget LockObject { get; init; }

    protected override void ShowContents(PackageData package)
    {
        Face.Set(package, package.Info.Names);
        Shares.Set(package.Info);
        PaidDayLabel.Show(SysMessageType.Shop_DailyPayment, package.Info.CoolTimeDay);
    }

    protected override void ShowState(PackageData package, bool canBuy)
    {
        PaidDayLabel.SetActive(canBuy);
        LockObject.SetActive(!canBuy);
        Face.Things.Words[0].SetActive(canBuy); // a part of them has come already
        Shares.ShowRunning(!canBuy);
        if (!canBuy)
            RemainTimeLabel.Text = Common.GetRemindTimeStr(package.PurchaseRemainTime.Time);
    }
}

static class ShopMonthlyPackageItemLayout
{
    const float TickSize = 66;

    [Template(ShopMonthlyPackageItemUI.Path)]
    static SceneObject Build()
    {
        var item = new Widget("ShopMonthlyPackageItemUI", width: Layout.Width, height: ShopRow.Height);
        var button = item.TileButton("Row", 0, Layout.Lower, Layout.Width, Layout.Height, "panel_white");
        var face = button.Content;
        var package = item.Attach(Layout.Face(face, height: 168, y: 102, wordSize: 29));
        var shares = face.MonthlyShares(-38);
        var running = face.Group("Running");
        running.Sprite(
            "Tick", "mark_used", Layout.StageWidth / 2 - 26, Layout.StageY - Layout.StageHeight / 2 + 12, TickSize, TickSize);
        running.Label("Again", 0, Layout.PriceY + 29, 340, Style.Note, SysMessageType.Shop_BuyAgain);
        var time = running.Timer("Time", 0, Layout.PriceY - 11, mostWidth: 280);
        time.Parent!.LocalScale = new(1.3f);
        item.Attach(new ShopMonthlyPackageItemUI
        {
            Button = button,
            LockObject = running,
            Shares = shares,
            PaidDayLabel = Layout.Terms(face).Label("Days", 0, 0, 0, Style.Note),
            RemainTimeLabel = time,
            Face = package,
        });
        return item;
    }
}
