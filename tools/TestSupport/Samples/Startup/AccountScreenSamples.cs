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

    [SampleScreen("Account/choose between two accounts")]
    static void Two()
    {
        Ask(DialogType.Select, pippa);
        var choice = UIManager.Instance.GetPopupComponent<LoginSelectUI>()!;
        choice.SelectB.Button.Touch.Clicked!();
    }

    [SampleScreen("Account/sign out")]
    static void Another() => Ask(DialogType.Logout, new()
    {
        AccountType = AccountType.Facebook,
        Nickname = pippa.Nickname,
        Trophy = pippa.Trophy,
        Gold = pippa.Gold,
        Cash = pippa.Cash,
    });

    [SampleScreen("Account/link to a local player")]
    static void Link()
    {
        App.Current.SetService(LocalSignInService.MakeServices(new()));
        Ask(DialogType.Link, pippa);
    }

    [SampleScreen("Account/login in the lobby")]
    static void InLobby() => UIManager.Instance.Create(UIPanelName.Popup, LoginPopupUI.Path);

    [SampleScreen("Account/local players")]
    static void Book()
    {
        var localPlayers = new LocalProfileList();
        foreach (var name in new[] { "Ann", "Bea", "Cleo", SampleUserData.LongestName, "Dot" })
            localPlayers.Add(name);
        PlayerSelectionPopupUI.Open(localPlayers, SysMessageType.Settings_GameAccount, static _ => { });
    }

    [SampleScreen("Account/no local players")]
    static void EmptyBook() => PlayerSelectionPopupUI.Open(new(), SysMessageType.Settings_FriendsAccount, static _ => { });

    [SampleScreen("Account/change the name")]
    static void Rename() => Rename(SampleUserData.LongestName);

    [SampleScreen("Account/name with unsupported letters")]
    static void ArabicName() => Rename("ليلى");

    [SampleScreen("Options/guest")]
    static void Options() => OpenOptions(new LocalProfileList());

    [SampleScreen("Options/linked accounts, in Japan")]
    static void Linked()
    {
        (Global.Instance.IsJapanIP, User.Country) = (true, "JP");
        Account.SetAccountId("sample", TamrikAccountType.GooglePlayGameService);
        var localPlayers = new LocalProfileList();
        App.Current.Options.Preferences.Set("FriendsPlayer", $"{localPlayers.Add("Ann").Id}");
        OpenOptions(localPlayers);
    }

    [SampleScreen("Options/controls")]
    static void Controls() => UIManager.Instance.Create(UIPanelName.Popup, OperationTypePopupUI.Path);

    [SampleScreen("Options/language")]
    static void Languages() => UIManager.Instance.Create(UIPanelName.Popup, LanguagePopupUI.Path);

    [SampleScreen("Options/credits")]
    static void Credits() => UIManager.Instance.Create(UIPanelName.Popup, CreditPopupUI.Path);

    static void Rename(string name) =>
        UIManager.Instance.Create<NicknamePopupUI>(UIPanelName.Popup, NicknamePopupUI.Path)!.InputField.Text = name;

    static void OpenOptions(LocalProfileList localPlayers)
    {
        App.Current.SetService(LocalSignInService.MakeServices(localPlayers));
        UIManager.Instance.Create(UIPanelName.Popup, OptionPopupUI.Path);
    }

    [SampleScreen("Web page/help")]
    static void Help() => Read("");

    [SampleScreen("Web page/terms of service")]
    static void Rules() => Read("_ToS");

    [SampleScreen("Web page/privacy")]
    static void Privacy() => Read("_PP");

    [SampleScreen("Web page/purchases")]
    static void Purchases() => Read("_AP");

    [SampleScreen("Web page/news")]
    static void News() => Read("_Notice");

    [SampleScreen("Web page/community")]
    static void Community() => Read(TitleScreenSamples.ReadFile("Community"));

    [SampleScreen("Web page/not available")]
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
