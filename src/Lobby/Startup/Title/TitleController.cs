using Engine;
using Tamrik;

/// <summary>
/// The first scene: from the maker's sign to a player in the lobby. Each step begins when the one before it has its answer, and
/// every answer that isn't the hoped-for one ends in a window with something to press.
/// </summary>
public sealed partial class TitleController : ControllerBase, ILogsIn
{
    TitleUI titleUI = null!;
    TamrikSplash? splash;
    MaintenancePopupUI? closedWindow;

    /// <summary>The question whether to leave the game.</summary>
    SceneObject? leaving;

    static Global State => Global.Instance;

    static UIManager Screens => UIManager.Instance;

    /// <summary>The maker's sign stands there once in a run.</summary>
    sealed class SplashShown;

    public override void ControlStart()
    {
        titleUI = Screens.Create<TitleUI>(UIPanelName.Default, TitleUI.Path)!;
        titleUI.HideProgress();
        if (App.ServiceOrNull<SplashShown>() is null)
        {
            App.SetService(new SplashShown());
            splash = Screens.Create<TamrikSplash>(UIPanelName.Effect, TamrikSplash.Path);
            splash!.Setting(static () => { });
        }
        // A cup's room may have been open, and the lobby would take the player for somebody in a match.
        MatchLines.Instance.AllDisconnect();
        LobbyAgenda.Instance.Clear();
        (State.UserDataLoad, State.IapInitFlag, State.IapInitSuccess) = (false, false, false);
        AudioManager.Instance.PlayBGM("Sound/BGM_Loading");
        StartRoutine(Begin(), isOnlyWay: true);
    }

    /// <summary>The back key closes what can be closed. Where that is nothing, it asks whether to leave the game.</summary>
    public override void OnClickBack()
    {
        var popup = Screens.GetCurrentPopup()?.Get<PopupBase>();
        if (popup is null or { BackKeyActionType: PopupBase.BackKeyAction.None })
        {
            Web.SetIndicator(false); // its cover would lie over the question
            leaving = State.AskToQuit();
        }
        else
        {
            base.OnClickBack();
        }
    }

    /// <summary>The servers didn't answer: the gate knows whether they are open at all.</summary>
    public void RetryLogin()
    {
        if (ControllerManager.Instance.Controller == this) // messages also close when the scene ends
            CheckServiceStatus();
    }

    /// <summary>One thing after the other: a window for the next step would lie over the question whether to leave.</summary>
    void AfterQuestion(Action open)
    {
        if (!leaving.Alive())
        {
            open();
            return;
        }
        leaving.Get<PopupBase>()!.SetDestroyCallback(() =>
        {
            if (ControllerManager.Instance.Controller == this)
                open();
        });
    }

    protected override void OnCreated()
    {
        ControllerManager.Instance.Cover = LoadingManager.Instance;
        base.OnCreated();
    }

    /// <summary>The picture comes first, the work after it.</summary>
    IEnumerator<Wait> Begin()
    {
        yield return Wait.Frame;
        yield return Wait.Frame;
        App.Assets.PrepareSprites();
        LoadFiles();
    }

    /// <summary>A damaged file, or servers that can't start, are reported to the player, who may mend it and try again.</summary>
    void LoadFiles()
    {
        try
        {
            if (GameConfig.ResourcesMode == ResourceMode.AssetBundle)
                LoadTexts(); // the rest may still have to come
            else
                Tables.LoadGameFiles();
            if (App.Service<OwnServers>().Open is { } open)
                GameConfig.SetGate(open());
        }
        catch (Exception trouble)
        {
            Log.Warn($"The game can't begin: {trouble}");
            StartTrouble.Tell(trouble, LoadFiles);
            return;
        }
        titleUI.SetStateLabel(TextOf(SysMessageType.Network_Connecting));
        titleUI.SetProgress(0.3f);
        if (App.ServiceOrNull<CrashReports>() is { } crashes)
            crashes.Ask(next: CheckServiceStatus);
        else
            CheckServiceStatus();
    }

    /// <summary>Damaged texts of a patch make way for those that came with the game, until the patch is mended.</summary>
    void LoadTexts()
    {
        try
        {
            Tables.LoadTexts();
        }
        catch (TableException damage) when (ResourceManager.Instance.Assetbundles.Count > 0)
        {
            Log.Warn($"The patched texts are damaged: {damage.Message}");
            AssetBundles.Unload();
            App.Assets.ForgetAll();
            Tables.LoadTexts();
        }
    }

    void CheckServiceStatus()
    {
        loading?.Stop();
        patcher?.Stop();
        Web.InitOnProcess();
        ServiceMaintenance.CheckStatus(
            State.MaintenanceUrl, GameConfig.ServerName, ShowServerMaintenanceWin, OnServerMaintenanceAction, TitleSetting);
    }

    void ShowServerMaintenanceWin(bool isError, string contents, string time, Action onRetry)
    {
        if (isError)
        {
            CloseServerMaintenanceWin();
            Screens.TellTrouble(App.Service<OwnServers>().WordsForSilence(StringTag.MaintenanceNetworkErrorMessage), onRetry);
            return;
        }
        closedWindow = MaintenancePopupUI.Open(contents, time, onRetry);
    }

    void OnServerMaintenanceAction(ServiceMaintenance.Action action, string contents, string time)
    {
        if (closedWindow.Alive())
            closedWindow.Follow(action, contents, time);
    }

    void CloseServerMaintenanceWin()
    {
        if (closedWindow.Alive())
            closedWindow.Owner.Destroy();
    }

    void TitleSetting(string serverUrl, string patchUrl)
    {
        CloseServerMaintenanceWin();
        (State.GameServerUrl, State.CdnUrl) = (serverUrl, patchUrl);
        Web.SetUrl(serverUrl);
        State.RequestKeyCount3("AppExecuted");
        titleUI.SetProgress(0.5f);
        VersionCheck();
    }

    void VersionCheck() => WebClient.GetInstance().RequestHandshake(
        GameConfig.ProtocolVersion, GameConfig.ClientVersion, TextManager.GetLanguageSetting(), (error, code, news) =>
        {
            if (error != WebClient.ErrorCode.SUCCESS)
                TryAgainSoon();
            else if (code == WebClient.VersionCheckCode.LATEST)
                OnFinishedVersionUp();
            else
                AskToUpdate(isOption: code == WebClient.VersionCheckCode.UPDATE_IF_YOU_WANT, news ?? "");
        });

    /// <summary>By itself, as long as it takes: the gate knows when the park is closed, or has moved.</summary>
    void TryAgainSoon()
    {
        titleUI.SetStateLabel(TextManager.GetString(StringTag.Network_FailNRetry));
        pause = After(seconds: 1, CheckServiceStatus);
    }

    void AskToUpdate(bool isOption, string news)
    {
        var popup = Screens.Create<UpdatePopupUI>(UIPanelName.Popup, UpdatePopupUI.Path)!;
        popup.Owner.Get<PopupBase>()!.SetBackKeyAction(PopupBase.BackKeyAction.None);
        popup.Setting(OnFinishedVersionUp, isOption, news);
    }

    void OnFinishedVersionUp()
    {
        titleUI.SetStateLabel(TextOf(SysMessageType.Common_Loading));
        titleUI.SetProgress(0.7f);
        State.RequestKeyCount3("LoadingStart");
        if (GameConfig.ResourcesMode != ResourceMode.AssetBundle)
            Login();
        else if (State.CdnUrl.Length > 0)
            Patch();
        else
            DoWithoutPatches();
    }
}
