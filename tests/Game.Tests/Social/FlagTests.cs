using Engine;
using SwingvaleGame;
using Tamrik;

public sealed class FlagTests : IDisposable
{
    readonly OnlinePlayer player = new();

    public FlagTests()
    {
        player.LogIn();
        UserData.Instance.SetUserData(player.Ask(new UserDataLoadReq()));
    }

    static UserData User => UserData.Instance;

    public void Dispose() => player.Dispose();

    [Fact]
    public void TheFirstFlagIsFreeAndTheNextOnesCostMoreEachTime()
    {
        BuyGems();
        var (gems, changes) = (User.Jewel, 0);
        foreach (var country in new[] { "NZ", "IS" })
        {
            Choose(country);
            player.Play(() => User.Country == country);
            gems -= 300 * changes++;
            Assert.Equal(gems, User.Jewel);
        }

        // The third is dearer than what is left.
        User.SetJewel(599, 0);
        Choose("FJ");
        player.App.Run(seconds: 0.5f);
        Assert.Equal("IS", User.Country);
        Assert.NotNull(UIManager.Instance.GetPopupComponent<DefaultPopupUI>());
    }

    [Fact]
    public void FlagsGoByTheirCodeInCapitals()
    {
        Assert.All(CountriesFlags.Codes, code => Assert.NotNull(CountriesFlags.LoadFlagTexture(code)));
        Assert.All([null, "", "XK", "kr"], code => Assert.Null(CountriesFlags.LoadFlagTexture(code)));
        Assert.Equal(CountriesFlags.Codes.Count, CountriesFlags.Codes.Select(CountriesFlags.NameOf).Distinct().Count());
    }

    void BuyGems()
    {
        var (before, most) = (User.Jewel, TableManager.Instance.ShopBasicTable.Container
            .Where(row => row.ProductType == (int)Swingvale.ProductType.Jewel).MaxBy(row => row.ProductValue)!);
        LocalStore.Buy(most.ProductCodeGoogle, receipt => User.TakeGrant(receipt));
        player.Play(() => User.Jewel > before);
    }

    static void Choose(string country)
    {
        var popup = UIManager.Instance.Create<FlagChangePopupUI>(UIPanelName.Popup, FlagChangePopupUI.Path)!;
        popup.Select(country);
        (popup.BtnFree.ActiveSelf ? popup.BtnFree : popup.BtnCharge).Clicked!();
    }
}
