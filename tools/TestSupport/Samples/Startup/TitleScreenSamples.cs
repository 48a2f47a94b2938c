using Engine;
using Tamrik;

static class TitleScreenSamples
{
    const string ManyNews = "Snowcap, a ballpark in the mountains|Three new batters|The daily challenge pays more gold|"
        + "Boxes open a little faster|Duels find a rival sooner, and he stays for another match more often|Fewer clouds";

    [SampleScreen("Title/loading")]
    static void Loading()
    {
        var title = Open();
        title.SetStateLabel(TextOf(SysMessageType.Common_Loading));
        title.SetProgress(0.42f, "(4.2MB/10MB)");
    }

    [SampleScreen("Title/server not responding")]
    static void NoAnswer() => Wait(StringTag.Network_FailNRetry);

    [SampleScreen("Title/no connection")]
    static void NoConnection() => Wait(StringTag.ErrorDownloadNotReachable);

    [SampleScreen("Title/terms of service")]
    static void Rules()
    {
        Open().LiftLogo(true);
        var documents = new[] { "_ToS", "_PP", "_News" }.Select(ending => ReadPage(ending))
            .Select((page, place) => new EULA.Document(page.Title, page.PlainText, IsRequired: place < 2, IsAccepted: false));
        SwingvaleDialogController.Instance.OpenEULADialog([.. documents], static _ => { });
    }

    [SampleScreen("Title/login")]
    static void Login()
    {
        Open().LiftLogo(true);
        UIManager.Instance.Create(UIPanelName.Popup, LoginPopupUI.Path, withBack: false);
    }

    [SampleScreen("Title/choose a name")]
    static void FirstName()
    {
        Open().SetStageHidden(true);
        var popup = UIManager.Instance.Create<NicknamePopupUI>(UIPanelName.Popup, NicknamePopupUI.Path, withBack: false)!;
        popup.InputField.Text = "Pippa";
    }

    [SampleScreen("Title/maintenance")]
    static void Closed() => Show<MaintenancePopupUI>(MaintenancePopupUI.Path).Setting(
        TextManager.GetString(StringTag.ServerMaintenanceTitle), "", "12/25/2026 14:00 ~ 12/25/2026 16:00", static () => { });

    [SampleScreen("Title/maintenance, checking again")]
    static void Asked()
    {
        Closed();
        UIManager.Instance.GetPopupComponent<MaintenancePopupUI>()!.SetOKButton(false);
    }

    [SampleScreen("Title/optional update")]
    static void Newer() => Show<UpdatePopupUI>(UpdatePopupUI.Path).Setting(static () => { }, isOption: true, ManyNews);

    [SampleScreen("Title/required update")]
    static void TooOld() =>
        Show<UpdatePopupUI>(UpdatePopupUI.Path).Setting(
            static () => { }, isOption: false,
            "Three new batters|The daily challenge pays more gold|Boxes open a little faster");

    [SampleScreen("Title/account blocked for hours")]
    static void BlockedForHours() => Show<AbusingPopupUI>(AbusingPopupUI.Path).Setting(
        WebClient.AuthCode.FAILED_Blocked_Abusing, new TimeSpan(3, 5, 0), SampleUserData.Suid);

    [SampleScreen("Title/account blocked permanently")]
    static void BlockedForGood() => Show<AbusingPopupUI>(AbusingPopupUI.Path).Setting(
        WebClient.AuthCode.FAILED_Blocked_MisusingSystemErrorsAndBugs, TimeSpan.MaxValue, SampleUserData.Suid);

    static void Wait(StringTag reason)
    {
        var title = Open();
        title.SetProgress(0.5f);
        title.SetStateLabel(TextManager.GetString(reason));
    }

    internal static TitleUI Open()
    {
        ControllerManager.Instance.ChangeState(GameState.Title);
        App.Current.Scenes.Enter(new SceneObject("Title")).Attach(new EmptyTitle());
        var title = UIManager.Instance.Create<TitleUI>(UIPanelName.Default, TitleUI.Path)!;
        title.HideProgress();
        return title;
    }

    static T Show<T>(string path) where T : Component
    {
        Open();
        return UIManager.Instance.Create<T>(UIPanelName.Popup, path)!;
    }

    internal static Page ReadPage(string ending) => ReadFile($"{LanguageSettings.Current}{ending}");

    internal static Page ReadFile(string name) => Page.Read(
        File.ReadAllText(Path.Combine(GameFiles.Folder, "Pages", $"{name}.html")),
        App.Current.Culture.TwoLetterISOLanguageName);

    sealed class EmptyTitle : ControllerBase;
}
