using Engine;
using Swingvale;
using Tamrik;
using DialogType = Tamrik.Account.DialogType;

static class AccountScreenSamples
{
    static readonly AuthInfo pippa = new() { Nickname = "Pippa", Trophy = 2_360, Gold = 128_450, Cash = 1_260 };

    static readonly AuthInfo rocco = new()
    {
        AccountType = AccountType.GooglePlay,
        Nickname = SampleUserData.LongestName,
        Trophy = 9_999,
        Gold = 999_999_999,
        Cash = 9_999_999,
    };

    [ScreenSample("Account/choose between two accounts")]
    static void Two()
    {
        Ask(DialogType.Select, pippa);
        var choice = UIManager.Instance.GetPopupComponent<LoginSelectUI>()!;
        choice.SelectB.Button.Touch.Clicked!();
    }

    [ScreenSample("Account/sign out")]
    static void Another() => Ask(DialogType.Logout, new()
    {
        AccountType = AccountType.Facebook,
        Nickname = pippa.Nickname,
        Trophy = pippa.Trophy,
        Gold = pippa.Gold,
        Cash = pippa.Cash,
    });

    [ScreenSample("Account/link to a local player")]
    static void Link()
    {
        App.Current.SetService(LocalSignInService.MakeServices(new()));
        Ask(DialogType.Link, pippa);
    }

    [ScreenSample("Account/login in the lobby")]
    static void InLobby() => UIManager.Instance.Create(UIPanelName.Popup, LoginPopupUI.Path);

    [ScreenSample("Account/local players")]
    static void Book()
    {
        var localPlayers = new LocalPlayerList();
        foreach (var name in new[] { "Ann", "Bea", "Cleo", SampleUserData.LongestName, "Dot" })
            localPlayers.Add(name);
        LocalPlayerPopupUI.Open(localPlayers, SysMessageType.Settings_GameAccount, static _ => { });
    }

    [ScreenSample("Account/no local players")]
    static void EmptyBook() => LocalPlayerPopupUI.Open(new(), SysMessageType.Settings_FriendsAccount, static _ => { });

    [ScreenSample("Account/change the name")]
    static void Rename() => Rename(SampleUserData.LongestName);

    [ScreenSample("Account/name with unsupported letters")]
    static void ArabicName() => Rename("ليلى");

    [ScreenSample("Options/guest")]
    static void Options() => OpenOptions(new LocalPlayerList());

    [ScreenSample("Options/linked accounts, in Japan")]
    static void Linked()
    {
        (Global.Instance.IsJapanIP, User.Country) = (true, "JP");
        Account.SetAccountId("sample", TamrikAccountType.GooglePlayGameService);
        var localPlayers = new LocalPlayerList();
        App.Current.Options.Preferences.Set("FriendsPlayer", $"{localPlayers.Add("Ann").Id}");
        OpenOptions(localPlayers);
    }

    [ScreenSample("Options/controls")]
    static void Controls() => UIManager.Instance.Create(UIPanelName.Popup, OperationTypePopupUI.Path);

    [ScreenSample("Options/language")]
    static void Languages() => UIManager.Instance.Create(UIPanelName.Popup, LanguagePopupUI.Path);

    [ScreenSample("Options/credits")]
    static void Credits() => UIManager.Instance.Create(UIPanelName.Popup, CreditPopupUI.Path);

    static void Rename(string name) =>
        UIManager.Instance.Create<NicknamePopupUI>(UIPanelName.Popup, NicknamePopupUI.Path)!.InputField.Text = name;

    static void OpenOptions(LocalPlayerList localPlayers)
    {
        App.Current.SetService(LocalSignInService.MakeServices(localPlayers));
        UIManager.Instance.Create(UIPanelName.Popup, OptionPopupUI.Path);
    }

    [ScreenSample("Web page/help")]
    static void Help() => Read("");

    [ScreenSample("Web page/terms of service")]
    static void Rules() => Read("_ToS");

    [ScreenSample("Web page/privacy")]
    static void Privacy() => Read("_PP");

    [ScreenSample("Web page/purchases")]
    static void Purchases() => Read("_AP");

    [ScreenSample("Web page/news")]
    static void News() => Read("_Notice");

    [ScreenSample("Web page/community")]
    static void Community() => Read(TitleScreenSamples.ReadFile("Community"));

    [ScreenSample("Web page/not available")]
    static void NoAnswer() => WebPagePopupUI.Open().Load("file:///missing"); // fails, because only web addresses are loaded

    static void Read(string ending) => Read(TitleScreenSamples.ReadPage(ending));

    static void Read(Page page)
    {
        var window = WebPagePopupUI.Open();
        window.SupportMail = "mailto:";
        window.Show(page);
    }

    static void Ask(DialogType type, AuthInfo own) => SwingvaleDialogController.Instance.OpenSelectDialog(
        type, own.AccountType, own.Nickname!,
        $"{TextOf(SysMessageType.Settings_GameAccount)} Ann",
        MessageSerializer.Serialize(new AuthInfos { Local = own, Remote = rocco }), static _ => { });
}
