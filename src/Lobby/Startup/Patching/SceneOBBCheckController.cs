using System.Globalization;
using Engine;
using G.Network;
using Tamrik;

/// <summary>
/// The first scene of builds that need an additional file with the game's data. Downloads the file if it is missing.
/// </summary>
public sealed class SceneOBBCheckController : ControllerBase
{
    public const string Scene = "OBBCheck";
    const string Title = "Title";

    const int MaxInformationBytes = 4096;

    const int CurrentVersion = -1;

    public required Gauge Progressbar { get; init; }
    public required Label Progresstext { get; init; }

    public static string FirstScene => GameConfig.ResourcesMode == ResourceMode.OBB ? Scene : Title;

    public override void ControlStart()
    {
        TextManager.Initialize(LanguageSettings.Current.ToString());
        Progressbar.Fill(0, animated: false);
        Progresstext.Text = TextManager.GetString(StringTag.CheckDownloadFiles);
        if (File.Exists(BGWebClient.GetOBBFilePath(CurrentVersion)))
        {
            OnAllCompleted(0);
            return;
        }
        if (FindFolder() is not { } folder)
        {
            OnErrorOccurred();
            return;
        }
        var patcher = new PatcherAsyncBG(folder.AbsoluteUri);
        patcher.AllCompleted += OnAllCompleted;
        patcher.ErrorOccurred += (_, _) => OnErrorOccurred();
        patcher.TotalProgressed += OnTotalProgressed;
        patcher.ReachabilityChanged += OnReachabilityChanged;
        StartCoroutine(FindExpansion(patcher, folder));
    }

    protected override void GoBack() => Global.Instance.AskToQuit();

    /// <summary>Returns the address of the folder with the game's data file, or null if it can't be determined.</summary>
    Uri? FindFolder()
    {
        try
        {
            if (App.Service<PlayerHostedServers>().Start is { } open)
                GameConfig.SetGate(open());
            var addresses = GameConfig.Settings.Addresses;
            return new(addresses.ToAbsoluteUrl($"{addresses.Expansion}{GameConfig.BuildType}/"));
        }
        catch (Exception error)
        {
            Log.Warn($"The address of the expansion file can't be determined: {error.Message}");
            return null;
        }
    }

    /// <summary>Requests the name and the size of the game's data file, and then downloads the file.</summary>
    IEnumerator<Wait> FindExpansion(PatcherAsyncBG patcher, Uri folder)
    {
        var asking = BackgroundDownloader.Read(new(folder, "fileInfo.txt"), MaxInformationBytes, CancellationToken.None);
        yield return Wait.Until(() => asking.IsCompleted);
        if (asking.IsCompletedSuccessfully
            && System.Text.Encoding.UTF8.GetString(asking.Result).Split('\n') is [var name, var size, ..]
            && long.TryParse(size, CultureInfo.InvariantCulture, out var bytes))
        {
            var address = new Uri(folder, name.Trim().Replace("{v}", string.Join('.', GameConfig.ClientVersion)));
            patcher.DownloadOBB(OpenConfirmDialog, CurrentVersion, address.AbsoluteUri, bytes);
        }
        else
        {
            OnErrorOccurred();
        }
    }

    static void OpenConfirmDialog(long fileSize, PatcherAsyncBG.OnConfirm callback) => Ask(
        string.Format(
            CultureInfo.InvariantCulture, TextManager.GetString(StringTag.OBBFileDownloadMessage), fileSize / (1024 * 1024)),
        () => callback());

    static void OnErrorOccurred() => Ask(TextManager.GetString(StringTag.OBBFileErrorMessage), Global.Instance.AppQuit);

    void OnTotalProgressed(long received, long total, int count, int totalCount)
    {
        Progressbar.Fill(total == 0 ? 0 : (float)received / total, animated: false);
        Progresstext.Text = $"{received}/{total}  [{count}/{totalCount}]";
    }

    void OnReachabilityChanged(bool reachable)
    {
        if (!reachable)
            Progresstext.Text = TextManager.GetString(StringTag.ErrorDownloadNotReachable);
    }

    /// <summary>Loads the game's data file and opens the title screen. If the file can't be read, it is deleted.</summary>
    void OnAllCompleted(int count)
    {
        Progresstext.Text = TextManager.GetString(StringTag.CompleteDownloadFiles);
        var path = BGWebClient.GetOBBFilePath(CurrentVersion);
        if (AssetBundles.LoadExpansion(path))
        {
            App.Scenes.Load(Title);
            return;
        }
        File.Delete(path);
        OnErrorOccurred();
    }

    static void Ask(string text, Action then)
    {
        var box = UIManager.Instance.CreateDefaultPopup(
            TextManager.GetString(StringTag.OBBFileError), text, DefaultPopupUI.ButtonType.OK);
        box.Get<PopupBase>()!.SetDestroyCallback(then);
        box.Get<DefaultPopupUI>()!.DisableClose();
    }
}

static class SceneOBBCheckLayout
{
    [Scene(SceneOBBCheckController.Scene)]
    static SceneObject Build()
    {
        var root = new SceneObject(SceneOBBCheckController.Scene);
        var screen = root.AddChild(new Panel("Progress"));
        root.Attach(new SceneOBBCheckController
        {
            Progressbar = screen.Gauge("ProgressBar", 0, -280, 560, "L", "sun", hasFigures: false),
            Progresstext = screen.Label("ProgressBarText", 0, -340, 900, Style.LabelLight),
        });
        return root;
    }
}
