using Engine;
using Layout = ShopPackageItemLayout;

/// <summary>A package in the shop that pays gems every day. It can be bought again on its last day.</summary>
public sealed class ShopMonthlyPackageItemUI : ShopPackageTile
{
    public const string Path = "UI/Prefabs/LobbyUI/ShopMonthlyPackageItemUI";

    public required MonthlyPackageGemLabels Payouts { get; init; }
    public required Label PaidDayLabel { get; init; }
    public required Label RemainTimeLabel { get; init; }

    /// <summary>The note that the package is active.</summary>
    public required Widget LockObject { get; init; }
    public required Widget BuyAgain { get; init; }

    protected override void ShowContents(PackageData package)
    {
        Payouts.Set(package.Info);
        PaidDayLabel.Show(SysMessageType.Shop_DailyPayment, package.Info.CoolTimeDay);
    }

    protected override void ShowState(PackageData package, bool canBuy)
    {
        LockObject.SetActive(!canBuy);
        BuyAgain.SetActive(!canBuy);
        PaidDayLabel.SetActive(canBuy);
        Payouts.Owner.SetActive(canBuy);
        View.Contents.Owner.LocalPosition = new(0, canBuy ? Layout.GemsY : Layout.StageY, 0);
        if (!canBuy)
            RemainTimeLabel.Text = Common.GetRemindTimeStr(package.PurchaseRemainTime.Time);
    }
}

static class ShopMonthlyPackageItemLayout
{
    [Template(ShopMonthlyPackageItemUI.Path)]
    static SceneObject Build()
    {
        var item = new Widget("ShopMonthlyPackageItemUI", width: Layout.Width, height: ShopOfferView.Height);
        var button = item.TileButton("Row", 0, Layout.TileY, Layout.Width, Layout.Height, "panel_white");
        var face = button.Content;
        var info = face.Group("Info");
        var package = item.Attach(Layout.AddPackageView(info, face, height: 152, Layout.GemsY, letters: 23));
        var running = Layout.AddSoldLine(face, "Running");
        var time = running.Timer("Time", 0, 0);
        var terms = Layout.AddTermsLine(face);
        item.Attach(new ShopMonthlyPackageItemUI
        {
            Button = button,
            LockObject = running,
            BuyAgain = terms.Label("Again", 0, 0, 0, Style.Bold(20, Palette.WallGreen), SysMessageType.Shop_BuyAgain),
            InfoObject = info,
            Payouts = info.MonthlyPackageAmounts(-24),
            PaidDayLabel = terms.Label("Days", 0, 0, 0, Style.Note),
            RemainTimeLabel = time,
            View = package,
        });
        return item;
    }
}
