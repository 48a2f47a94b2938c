using Engine;
using Tamrik;

/// <summary>
/// The scene of the title screen, which leads the player from the splash screen to the lobby. Each step waits for the response to
/// the previous one. Failed steps are repeated, either automatically or after a message.
/// </summary>
public sealed partial class TitleController : ControllerBase, ILoginScene
{
    TitleUI titleUI = null!;
    TamrikSplash? splash;
    MaintenancePopupUI? maintenancePopup;

    /// <summary>The popup that asks whether to quit the game. It may have been closed already.</summary>
    SceneObject? quitQuestion;

    static Global State => Global.Instance;

    static UIManager Screens => UIManager.Instance;

    /// <summary>Registered as a service when the splash screen opens, so that the splash screen is only shown once.</summary>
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
        // Closes old match connections. Otherwise, the lobby would treat the player as being in a match.
        MatchServerConnections.Instance.AllDisconnect();
        LobbyPopupQueue.Instance.Clear();
        (State.UserDataLoad, State.IapInitFlag, State.IapInitSuccess) = (false, false, false);
        AudioManager.Instance.PlayBGM("Sound/BGM_Loading");
        StartCoroutine(Begin(), isCritical: true);
    }

    /// <summary>
    /// Handles the back key. If there is no popup, or if the current popup ignores this key, the player is asked whether to quit
    /// the game.
    /// </summary>
    public override void OnClickBack()
    {
        var popup = Screens.GetCurrentPopup()?.Get<PopupBase>();
        if (popup is null or { BackKeyActionType: PopupBase.BackKeyAction.None })
        {
            Web.SetIndicator(false); // the waiting indicator would cover the question
            quitQuestion = State.AskToQuit();
        }
        else
        {
            base.OnClickBack();
        }
    }

    /// <summary>Starts the login again after a failed request, beginning with a check of the servers.</summary>
    public void RetryLogin()
    {
        if (ControllerManager.Instance.Controller == this) // ignores the call if the title screen has been closed in the meantime
            CheckServiceStatus();
    }

    /// <summary>Opens a popup. If the player is being asked whether to quit the game, the popup waits for the answer.</summary>
    void AfterQuestion(Action open)
    {
        if (!quitQuestion.Alive())
        {
            open();
            return;
        }
        quitQuestion.Get<PopupBase>()!.SetDestroyCallback(() =>
        {
            if (ControllerManager.Instance.Controller == this)
                open();
        });
    }

    protected override void OnCreated()
    {
        ControllerManager.Instance.Transition = LoadingManager.Instance;
        base.OnCreated();
    }

    /// <summary>Shows the title screen before it starts to load files.</summary>
    IEnumerator<Wait> Begin()
    {
        yield return Wait.Frame;
        yield return Wait.Frame;
        App.Assets.PrepareSprites();
        LoadFiles();
    }

    /// <summary>Loads files and starts the servers. If this fails, the player gets a message.</summary>
    void LoadFiles()
    {
        try
        {
            if (GameConfig.ResourcesMode == ResourceMode.AssetBundle)
                LoadTexts(); // only loads the texts, because the other files may have to be downloaded first
            else
                Tables.LoadGameFiles();
            if (App.Service<PlayerHostedServers>().Start is { } open)
                GameConfig.SetGate(open());
        }
        catch (Exception error)
        {
            Log.Warn($"The game can't start: {error}");
            StartupErrorPopup.Show(error, LoadFiles);
            return;
        }
        titleUI.SetStateLabel(TextOf(SysMessageType.Network_Connecting));
        titleUI.SetProgress(0.3f);
        if (App.ServiceOrNull<CrashReportWriter>() is { } crashes)
            crashes.AskToSend(next: CheckServiceStatus);
        else
            CheckServiceStatus();
    }

    /// <summary>Loads the texts. If a patch has damaged them, the texts that shipped with the game are used.</summary>
    void LoadTexts()
    {
        try
        {
            Tables.LoadTexts();
        }
        catch (TableException error) when (ResourceManager.Instance.Assetbundles.Count > 0)
        {
            Log.Warn($"The patched texts are damaged: {error.Message}");
            AssetBundles.Unload();
            App.Assets.ClearCache();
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
            Screens.ShowError(
                App.Service<PlayerHostedServers>().GetNoResponseMessage(StringTag.MaintenanceNetworkErrorMessage), onRetry);
            return;
        }
        maintenancePopup = MaintenancePopupUI.Open(contents, time, onRetry);
    }

    void OnServerMaintenanceAction(ServiceMaintenance.Action action, string contents, string time)
    {
        if (maintenancePopup.Alive())
            maintenancePopup.Follow(action, contents, time);
    }

    void CloseServerMaintenanceWin()
    {
        if (maintenancePopup.Alive())
            maintenancePopup.Owner.Destroy();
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
        GameConfig.ProtocolVersion, GameConfig.ClientVersion, TextManager.GetLanguageSetting(), (error, code, changes) =>
        {
            if (error != WebClient.ErrorCode.SUCCESS)
                TryAgainSoon();
            else if (code == WebClient.VersionCheckCode.LATEST)
                OnFinishedVersionUp();
            else
                AskToUpdate(isOption: code == WebClient.VersionCheckCode.UPDATE_IF_YOU_WANT, changes ?? "");
        });

    /// <summary>Checks the servers again after one second. They may be under maintenance or have a new address.</summary>
    void TryAgainSoon()
    {
        titleUI.SetStateLabel(TextManager.GetString(StringTag.Network_FailNRetry));
        retryDelay = After(seconds: 1, CheckServiceStatus);
    }

    void AskToUpdate(bool isOption, string changes)
    {
        var popup = Screens.Create<UpdatePopupUI>(UIPanelName.Popup, UpdatePopupUI.Path)!;
        popup.Owner.Get<PopupBase>()!.SetBackKeyAction(PopupBase.BackKeyAction.None);
        popup.Setting(OnFinishedVersionUp, isOption, changes);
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
            ContinueWithoutPatches();
    }
}
