using Engine;
using Server;
using SwingvaleGame;

public sealed class CountryFlagTests : IDisposable
{
    readonly OnlinePlayer player = new();

    public CountryFlagTests()
    {
        player.LogIn();
        User.SetUserData(player.Ask(new UserDataLoadReq()));
    }

    public void Dispose() => player.Dispose();

    [Fact]
    public void FirstCountryFlag_IsFreeAndNextOneCostsGems()
    {
        Choose("NZ");
        player.Play(() => User.Country == "NZ");
        Assert.Equal(0, UIManager.Instance.GetPopupCount());

        Assert.True(User.Jewel < NicknameAndFlagRules.GetFlagPrice(1));
        var popup = Choose("IS");
        player.Run(seconds: 0.5f);
        Assert.Equal(
            (300, false, "NZ"),
            ((int)NicknameAndFlagRules.GetFlagPrice(1), popup.BtnCharge.PriceView.CanPay, User.Country));
        Assert.NotNull(UIManager.Instance.GetPopupComponent<DefaultPopupUI>());

        User.SetJewel(free: 300, charge: 0);
        popup.OnPlayerDataChanged();
        Assert.Equal(TextOf(SysMessageType.Userprofile_FlagRestart), popup.NoteLabel.Text);
    }

    [Fact]
    public void FlagChange_SucceedsDespiteLostResponse()
    {
        player.Servers.FaultToInject = static request => request is WorldFlagChangeReq ? new InjectedFault.ResponseLost() : null;
        var popup = Choose("NZ");
        player.Play(() => User.Country == "NZ", atMost: 60);
        Assert.Equal(1, User.CountryChangeCount);
        player.Play(() => popup.IsDestroyed);
    }

    [Fact]
    public void FlagPicture_ExistsForEveryCountryCode()
    {
        Assert.All(CountriesFlags.Codes, code => Assert.NotNull(CountriesFlags.LoadFlagTexture(code)));
        Assert.All([null, "", "XK", "kr"], code => Assert.Null(CountriesFlags.LoadFlagTexture(code)));
        Assert.Equal(CountriesFlags.Codes.Count, CountriesFlags.Codes.Select(CountriesFlags.GetName).Distinct().Count());
    }

    static FlagChangePopupUI Choose(string country)
    {
        var popup = UIManager.Instance.Create<FlagChangePopupUI>(UIPanelName.Popup, FlagChangePopupUI.Path)!;
        popup.Select(country);
        (popup.BtnFree.IsActiveSelf ? popup.BtnFree : popup.BtnCharge).Clicked!();
        return popup;
    }
}
