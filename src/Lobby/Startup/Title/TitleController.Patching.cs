using Engine;
using G.Network;
using Tamrik;

/// <summary>
/// The part of the title screen that downloads missing and updated files before the login. Only used by builds in the mode
/// <see cref="ResourceMode.AssetBundle"/>.
/// </summary>
public sealed partial class TitleController
{
    const int MaxFailures = 5, MaxPasses = 5;
    const float MinRetryDelay = 1, MaxRetryDelay = 30, ShareOfBundles = 0.8f;

    PatcherAsyncBG? patcher;
    PatcherAsyncBG.OnOpenConfirmDialog? question;
    int failures, passes;

    void Patch()
    {
        patcher = new(State.CdnUrl);
        patcher.Replacing += AssetBundles.Unload;
        patcher.AllCompleted += OnAllCompleted;
        patcher.ErrorOccurred += OnErrorOccurred;
        patcher.TotalProgressed += OnTotalProgressed;
        patcher.ReachabilityChanged += OnReachabilityChanged;
        (failures, passes) = (0, 0);
        titleUI.SetStateLabel(TextManager.GetString(StringTag.CheckDownloadFiles));
        question = OpenConfirmDialog;
        BeginPass();
    }

    void BeginPass() => patcher!.Patch(
        PatchWriter.SetName, AssetBundleUtility.GetAssetBundlesPath(), GameConfig.Settings.Keys.Downloads, question,
        PatchFileList.FileName, versionCode: -1, deleteObb: false);

    /// <summary>Asks the player to confirm the download. If it fails, automatic retries start without a question.</summary>
    void OpenConfirmDialog(long fileSize, PatcherAsyncBG.OnConfirm callback) => AfterQuestion(() =>
    {
        var popup = Screens.Create<DownloadPopupUI>(UIPanelName.Popup, DownloadPopupUI.Path)!;
        popup.Owner.Get<PopupBase>()!.SetBackKeyAction(PopupBase.BackKeyAction.None);
        popup.Setting(fileSize, () =>
        {
            question = null;
            callback();
        });
    });

    void OnTotalProgressed(long received, long total, int count, int totalCount)
    {
        titleUI.SetStateLabel("Patch Download...");
        titleUI.SetProgress(total == 0 ? 0 : (float)received / total, $"({MegaBytes(received)}MB/{MegaBytes(total)}MB)");

        static float MegaBytes(long bytes) => Common.Floor(bytes / (1024f * 1024), 1);
    }

    void OnReachabilityChanged(bool reachable)
    {
        if (reachable)
            return;
        titleUI.HideProgress();
        titleUI.SetStateLabel(TextManager.GetString(StringTag.ErrorDownloadNotReachable));
    }

    /// <summary>Starts another update to check the new files, or loads the files if everything is up to date.</summary>
    void OnAllCompleted(int totalFileCount)
    {
        if (totalFileCount == 0)
        {
            State.RequestKeyCount3("Downloaded");
            StartCoroutine(LoadResourceData(), isCritical: true);
        }
        else if (++passes < MaxPasses)
        {
            BeginPass();
        }
        else
        {
            OnErrorOccurred(PatchFileList.FileName, "files are still outdated after several attempts.");
        }
    }

    /// <summary>
    /// Tries again with growing delays. After too many failures, or if the disk is full or write-protected, a message is shown
    /// instead. Closing the message repeats the download if the disk was the problem. Otherwise, it repeats the whole login,
    /// because the servers may be down.
    /// </summary>
    void OnErrorOccurred(string fileName, string message)
    {
        Log.Info($"{fileName} can't be patched: {message}");
        var text = patcher!.IsDiskFull
            ? TextOf(SysMessageType.Operation_SaveFails)
            : TextManager.GetString(StringTag.ErrorDownloadFiles);
        titleUI.SetProgress(0);
        titleUI.SetStateLabel(text);
        if (patcher.IsDiskFull || ++failures > MaxFailures)
        {
            Screens.ShowError(text, patcher.IsDiskFull ? Patch : RetryLogin);
            return;
        }
        retryDelay = After(MathF.Min(MaxRetryDelay, MinRetryDelay * MathF.Pow(2, failures - 1)), BeginPass);
    }

    /// <summary>
    /// Continues without patches if the servers have none, for example those in a friend's game. Complete builds use the files
    /// that they contain. Other builds can only use the patches that they have already downloaded.
    /// </summary>
    void ContinueWithoutPatches()
    {
        if (ResourceManager.Instance.HasAllFiles)
        {
            AssetBundles.Unload();
            App.Assets.ClearCache();
            App.Assets.PrepareSprites();
        }
        try
        {
            Tables.LoadGameFiles();
        }
        catch (TableException error)
        {
            Log.Info($"Game files are missing, so patches must be downloaded: {error.Message}");
            Screens.ShowError(TextOf(SysMessageType.Operation_PatchNeeded), CheckServiceStatus);
            return;
        }
        Login();
    }

    IEnumerator<Wait> LoadResourceData()
    {
        titleUI.SetStateLabel("Loading...");
        // Bundles that are still open are up to date, because a patch closes all bundles. They needn't be loaded again.
        if (ResourceManager.Instance.Assetbundles.Count == 0)
        {
            titleUI.SetProgress(highestProgress = 0);
            yield return Wait.For(StartCoroutine(AssetBundles.Load(
                AssetBundleUtility.GetAssetBundlesPath(), share => titleUI.SetProgress(share * ShareOfBundles))));
            App.Assets.PrepareSprites();
        }
        try
        {
            Tables.LoadGameFiles();
        }
        catch (TableException error)
        {
            Log.Warn($"The patched files can't be read: {error}");
            StartupErrorPopup.Show(error, Patch);
            yield break;
        }
        Login();
    }
}
