using Engine;
using G.Network;
using Tamrik;

/// <summary>Before the login, a game that doesn't ship with all of its files loads what is missing or new.</summary>
public sealed partial class TitleController
{
    const int MostFailures = 5, MostPasses = 5;
    const float FirstPause = 1, LongestPause = 30, ShareOfBundles = 0.8f;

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
        PatchList.FileName, versionCode: -1, deleteObb: false);

    /// <summary>Asks once; later passes only bring what is still missing.</summary>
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

    /// <summary>After a pass that brought something, another one checks whether that was all.</summary>
    void OnAllCompleted(int totalFileCount)
    {
        if (totalFileCount == 0)
        {
            State.RequestKeyCount3("Downloaded");
            StartRoutine(LoadResourceData(), isOnlyWay: true);
        }
        else if (++passes < MostPasses)
        {
            BeginPass();
        }
        else
        {
            OnErrorOccurred(PatchList.FileName, "it never ends.");
        }
    }

    /// <summary>
    /// Tries again, less and less often, and then leaves it to the player; a full disk is theirs at once. Servers that have
    /// gone bring nothing any more: the gate tells.
    /// </summary>
    void OnErrorOccurred(string fileName, string message)
    {
        Log.Info($"{fileName} can't be patched: {message}");
        var words = patcher!.LacksRoom
            ? TextOf(SysMessageType.Operation_SaveFails)
            : TextManager.GetString(StringTag.ErrorDownloadFiles);
        titleUI.SetProgress(0);
        titleUI.SetStateLabel(words);
        if (patcher.LacksRoom || ++failures > MostFailures)
        {
            Screens.TellTrouble(words, patcher.LacksRoom ? Patch : RetryLogin);
            return;
        }
        pause = After(MathF.Min(LongestPause, FirstPause * MathF.Pow(2, failures - 1)), BeginPass);
    }

    /// <summary>
    /// A friend's servers may have no patches, and go by the files that came with the program. So does a game that came with all
    /// of them; one that didn't can only take the patches that it has.
    /// </summary>
    void DoWithoutPatches()
    {
        if (ResourceManager.Instance.IsWhole)
        {
            AssetBundles.Unload();
            App.Assets.ForgetAll();
            App.Assets.PrepareSprites();
        }
        try
        {
            Tables.LoadGameFiles();
        }
        catch (TableException trouble)
        {
            Log.Info($"This game needs patches: {trouble.Message}");
            Screens.TellTrouble(TextOf(SysMessageType.Operation_PatchNeeded), CheckServiceStatus);
            return;
        }
        Login();
    }

    IEnumerator<Wait> LoadResourceData()
    {
        titleUI.SetStateLabel("Loading...");
        if (ResourceManager.Instance.Assetbundles.Count == 0) // otherwise nothing has changed since they were loaded
        {
            titleUI.SetProgress(furthest = 0);
            yield return Wait.For(StartRoutine(AssetBundles.Load(
                AssetBundleUtility.GetAssetBundlesPath(), share => titleUI.SetProgress(share * ShareOfBundles))));
            App.Assets.PrepareSprites();
        }
        try
        {
            Tables.LoadGameFiles();
        }
        catch (TableException trouble)
        {
            Log.Warn($"The patched files can't be read: {trouble}");
            StartTrouble.Tell(trouble, Patch);
            yield break;
        }
        Login();
    }
}
