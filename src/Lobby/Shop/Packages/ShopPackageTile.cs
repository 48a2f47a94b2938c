using Engine;

/// <summary>Base class for packages in the shop. Once a second, it checks whether the package can be bought.</summary>
public abstract class ShopPackageTile : Component
{
    PackageData? data;

    public required Button Button { get; init; }
    public required ShopPackageView View { get; init; }

    /// <summary>The contents of the package, dimmed while the package can't be bought.</summary>
    public required Widget InfoObject { get; init; }

    public void Setting(PackageData package)
    {
        data = package;
        Button.Clicked = View.Price.BuyButton.Clicked = () => PackagePurchasePopupUI.Open(package);
        ShowContents(package);
        View.Set(package);
        ShowState();
    }

    protected override void OnShown() => StartCoroutine(Watch());

    protected abstract void ShowContents(PackageData package);

    /// <summary>Updates the parts that change with time, such as the remaining time of the offer.</summary>
    protected abstract void ShowState(PackageData package, bool canBuy);

    IEnumerator<Wait> Watch()
    {
        while (true)
        {
            ShowState();
            yield return Wait.Seconds(1);
        }
    }

    void ShowState()
    {
        if (data is null)
            return;
        var canBuy = data.BuyAble();
        Button.IsEnabled = canBuy;
        InfoObject.TreeTint = canBuy ? Color.White : Palette.Stone;
        View.Price.Owner.SetActive(canBuy);
        View.ShowStamp(data.Info, canBuy);
        ShowState(data, canBuy);
    }
}
