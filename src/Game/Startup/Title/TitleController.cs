using Engine;
using SwingvaleGame;
using Tamrik;

/// <summary>The first scene: it signs the player in as a guest, loads his data, and opens the lobby.</summary>
public sealed partial class TitleController : ControllerBase, IWebStart
{
    ProgressBar? progress;

    static SwingvaleWebClient Web => SwingvaleWebClient.Instance;

    public override void ControlStart()
    {
        progress = UIManager.Instance.Create<ProgressBar>(UIPanelName.Default, "UI/Prefabs/Title");
        AudioManager.Instance.PlayBGM("Sound/BGM/BGM_CommonMain");
        StartRoutine(Begin());
    }

    public void RetryVersionCheck() => CheckVersion();

    public void RetryLogin() => CheckMaintenance();

    protected override void OnCreated()
    {
        ControllerManager.Instance.Cover = LoadingManager.Instance;
        base.OnCreated();
    }

    protected override void GoBack() => Global.Instance.AppQuit();

    /// <summary>The picture comes first, the work after it.</summary>
    IEnumerator<Wait> Begin()
    {
        yield return Wait.Frame;
        yield return Wait.Frame;
        App.Assets.PrepareSprites();
        LoadFiles();
    }

    /// <summary>A damaged file, or servers that can't start, are told to the player, who may mend it and try again.</summary>
    void LoadFiles()
    {
        try
        {
            TableManager.Instance.LoadGameFiles();
            if (App.Service<OwnServers>().Open is { } open)
                GameConfig.SetGate(open());
        }
        catch (Exception trouble)
        {
            Log.Warn($"The game can't begin: {trouble}");
            Tell(trouble.Message, LoadFiles);
            return;
        }
        ShowProgress(0.3f);
        Web.InitOnProcess();
        CheckMaintenance();
    }

    void CheckMaintenance()
    {
        var askAgain = static () => { };
        ServiceMaintenance.CheckStatus(
            GameConfig.Settings.Addresses.Gate, GameConfig.ServerName,
            (isError, contents, window, retry) =>
            {
                askAgain = retry;
                Tell(isError ? TextManager.GetString(StringTag.Network_FailNRetry) : $"{contents}\n{window}", askAgain);
            },
            (action, contents, window) =>
            {
                if (action == ServiceMaintenance.Action.EnableInput)
                    Tell($"{contents}\n{window}", askAgain); // still closed
            },
            (serverUrl, _) =>
            {
                ShowProgress(0.5f);
                Web.SetUrl(serverUrl);
                CheckVersion();
            });
    }

    void CheckVersion() => WebClient.GetInstance().RequestHandshake(
        GameConfig.ProtocolVersion, GameConfig.ClientVersion, TextManager.GetLanguageSetting(), (error, code, _) =>
        {
            if (error != WebClient.ErrorCode.SUCCESS)
                Tell(TextManager.GetString(StringTag.Network_FailNRetry), RetryVersionCheck);
            else if (code == WebClient.VersionCheckCode.UPDATE_REQUIRED)
                Tell(TextManager.GetString(StringTag.RequiresAnUpdate1), Global.Instance.AppQuit);
            else
                LogIn();
        });

    void LogIn()
    {
        ShowProgress(0.7f);
        Account.LoginAccountGuest((result, code, _, _) =>
        {
            if (code == WebClient.AuthCode.FAILED_NotExist)
            {
                Tell(Text(SysMessageType.Login_AccountGone), BeginAnew);
                return;
            }
            if (!result)
            {
                Tell(Text(SysMessageType.Network_LoginFail), RetryLogin);
                return;
            }
            ShowProgress(0.85f);
            LoadData();
        });
    }

    /// <summary>Without this, a player whose servers have lost their file could never come in again.</summary>
    void BeginAnew()
    {
        Account.Delete();
        LogIn();
    }

    static string Text(SysMessageType type) => TableManager.Instance.SysMessageTable.GetText(type);

    /// <param name="share">Of the way, from 0 to 1.</param>
    void ShowProgress(float share) => progress?.Value = share;

    static void Tell(string text, Action then) =>
        UIManager.Instance.CreateDefaultPopup("", text, DefaultPopupUI.ButtonType.OK, destroyCallback: then);
}
