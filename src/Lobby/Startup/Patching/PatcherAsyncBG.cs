using Engine;
using Tamrik;

namespace G.Network;

/// <summary>
/// Updates the patched files in the background. Each update reads the patch list, downloads all missing and outdated files, and
/// then replaces the old files in one step. All events are raised on the main thread.
/// </summary>
public sealed partial class PatcherAsyncBG
{
    public delegate void OnConfirm();

    /// <param name="fileSize">Number of bytes to download.</param>
    public delegate void OnOpenConfirmDialog(long fileSize, OnConfirm callback);

    const int MaxListBytes = 4 * 1024 * 1024;

    readonly App app = App.Current;
    readonly BGWebClient client = BGWebClient.GetInstance();
    readonly Uri baseUrl;
    readonly Lock gate = new();
    List<PatcherItem> patcherItems = [];
    CancellationTokenSource stop = new();
    Task running = Task.CompletedTask;
    volatile bool isAsking;

    /// <summary>Whether an update has failed. Later updates download one file at a time, which is more reliable.</summary>
    bool hasErrorBGWebClient;

    public PatcherAsyncBG(string baseUrl)
    {
        this.baseUrl = new(baseUrl.EndsWith('/') ? baseUrl : baseUrl + "/");
        client.DownloadProgressChanged += OnDownloadProgressChanged;
        client.InternetReachabilityChanged += reachable => ReachabilityChanged(reachable);
    }

    /// <summary>
    /// Raised while a file is being downloaded. The arguments are its name, its downloaded and total bytes, and the number of
    /// completed files and of all files.
    /// </summary>
    public event Action<string, long, long, int, int> Progressed = static (_, _, _, _, _) => { };

    /// <summary>
    /// Raised while files are being downloaded. The arguments are the downloaded and total bytes, and the number of
    /// completed files and of all files.
    /// </summary>
    public event Action<long, long, int, int> TotalProgressed = static (_, _, _, _) => { };

    /// <summary>Raised when a file is complete, with its name, the number of completed files and of all files.</summary>
    public event Action<string, int, int> FileCompleted = static (_, _, _) => { };

    /// <summary>Raised when an update has succeeded, with the number of updated files, which can be 0.</summary>
    public event Action<int> AllCompleted = static _ => { };

    /// <summary>Raised before the old files are replaced. Handlers must close any files that they are reading.</summary>
    public event Action Replacing = static () => { };

    /// <summary>Raised when an update has failed, with the name of the affected file (or an empty text) and the reason.</summary>
    public event Action<string, string> ErrorOccurred = static (_, _) => { };

    public event Action<bool> ReachabilityChanged = static _ => { };

    /// <summary>Whether the latest update has found an expansion file (a large file with the game's data) to unpack.</summary>
    public bool OBBPrepatched { get; private set; }

    /// <summary>
    /// Whether an update is running and will end by itself, either successfully or with an error. False while the update waits
    /// for the main thread, for example for the player's answer to a question.
    /// </summary>
    public bool IsRunning => !running.IsCompleted && !isAsking;

    /// <summary>Whether the last error was caused by a full or write-protected disk. Only the player can solve this.</summary>
    public bool IsDiskFull { get; private set; }

    /// <summary>Starts an update. A previous update that is still in progress is stopped first.</summary>
    /// <param name="callback">Asks the player to confirm the download, or null to start without asking.</param>
    /// <param name="patchbin">The file name of the patch list.</param>
    /// <param name="versionCode">The version of the expansion file to unpack first. -1 means the game's own version.</param>
    public void Patch(
        string patchName, string dstFolder, string key, OnOpenConfirmDialog? callback, string patchbin, int versionCode,
        bool deleteObb)
    {
        var patchUrl = new Uri(
            baseUrl, $"{AssetBundleUtility.GetPlatformName()}/{(patchName.Length > 0 ? patchName + "/" : "")}");
        var expansion = FindNewExpansion(BGWebClient.GetOBBFilePath(versionCode));
        OBBPrepatched = expansion is not null;
        Begin(async cancel =>
        {
            var folder = new PatchFolder(dstFolder);
            if (expansion is not null)
                CopyFromObb(folder, expansion, deleteObb);
            var items = await ReadList(new Uri(patchUrl, patchbin), folder, key, cancel).ConfigureAwait(false);
            await Load(items, patchUrl, folder, callback, cancel).ConfigureAwait(false);
        });
    }

    /// <summary>Stops the current update without raising an event.</summary>
    public void Stop() => stop.Cancel();

    void Begin(Func<CancellationToken, Task> run)
    {
        Stop();
        var (before, cancel) = (running, (stop = new()).Token);
        running = Task.Run(async () =>
        {
            await before.ConfigureAwait(false); // the previous update writes to the same files
            try
            {
                await run(cancel).ConfigureAwait(false);
            }
            catch (OperationCanceledException)
            {
                // The download was stopped on purpose, so there is no error to report.
            }
            catch (PatchException fault)
            {
                Fail(fault.FileName, fault.Message);
            }
            catch (Exception error)
            {
                Fail("", error.Message, StorageException.IsCauseOf(error));
            }
        });
    }

    void Fail(string fileName, string message, bool isDiskFull = false) => app.Post(() =>
    {
        (hasErrorBGWebClient, IsDiskFull) = (true, isDiskFull);
        ErrorOccurred(fileName, message);
    });

    /// <summary>
    /// Downloads the patch list, and returns all files that are missing or outdated. They include files that an earlier run has
    /// downloaded but not installed.
    /// </summary>
    async Task<List<PatcherItem>> ReadList(Uri list, PatchFolder folder, string key, CancellationToken cancel)
    {
        var items = new List<PatcherItem>();
        var name = list.Segments[^1];
        try
        {
            var bytes = await BackgroundDownloader.Read(list, MaxListBytes, cancel).ConfigureAwait(false);
            foreach (var item in PatchFileList.Read(bytes, key))
            {
                if (item.FileName.EndsWith(".manifest", StringComparison.Ordinal) || folder.IsUpToDate(item))
                    continue;
                item.IsCompleted = folder.IsReadyToInstall(item);
                if (item.IsCompleted)
                    item.ZipSize = 0;
                items.Add(item);
            }
        }
        catch (InvalidDataException error)
        {
            throw new PatchException(name, $"Invalid Patch Info ({error.Message})");
        }
        catch (Exception error) when (error is HttpRequestException or IOException)
        {
            throw new PatchException(name, error.Message);
        }
        return items;
    }

    async Task Load(
        List<PatcherItem> items, Uri patchUrl, PatchFolder folder, OnOpenConfirmDialog? callback, CancellationToken cancel)
    {
        lock (gate)
            patcherItems = items;
        items.FindAll(static item => item.IsCompleted).ForEach(RaiseFileCompleted);
        var missing = items.Where(item => !item.IsCompleted).ToArray();
        foreach (var item in missing)
            item.ReceivedSize = Math.Min(item.ZipSize, BackgroundDownloader.GetDownloadedBytes(folder.GetDownloadPath(item)));
        if (missing.Length > 0 && callback is not null)
        {
            var remainingBytes = missing.Sum(item => item.ZipSize - item.ReceivedSize);
            await WaitFor(resume => callback(remainingBytes, () => resume()), cancel).ConfigureAwait(false);
        }
        var atOnce = new ParallelOptions
        {
            MaxDegreeOfParallelism = hasErrorBGWebClient ? 1 : Math.Max(1, missing.Length),
            CancellationToken = cancel,
        };
        await Parallel.ForEachAsync(missing, atOnce, (item, token) => Load(item, patchUrl, folder, token)).ConfigureAwait(false);
        if (items.Count > 0)
        {
            await WaitFor(resume =>
            {
                Replacing();
                resume();
            }, cancel).ConfigureAwait(false);
            folder.Install(items);
        }
        app.Post(() => AllCompleted(items.Count));
    }

    /// <summary>Calls a function on the main thread, and waits until the function allows the update to continue.</summary>
    /// <param name="ask">The function. It must call its argument to continue the update.</param>
    async Task WaitFor(Action<Action> ask, CancellationToken cancel)
    {
        var answer = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        isAsking = true;
        try
        {
            app.Post(() => ask(() => answer.TrySetResult()));
            await answer.Task.WaitAsync(cancel).ConfigureAwait(false);
        }
        finally
        {
            isAsking = false;
        }
    }

    async ValueTask Load(PatcherItem item, Uri patchUrl, PatchFolder folder, CancellationToken cancel)
    {
        var download = folder.GetDownloadPath(item);
        var result = new FileInfo(download) is { Exists: true } there && there.Length == item.ZipSize
            ? BGWebClient.ResultCode.Completed // an earlier update has downloaded the file, but not unpacked it
            : await client.DownloadFileAsync(AddressOf(item, patchUrl), download, item.ZipSize, cancel).ConfigureAwait(false);
        cancel.ThrowIfCancellationRequested();
        if (result != BGWebClient.ResultCode.Completed)
            throw new PatchException(item.FileName, result.ToString());
        try
        {
            folder.UnpackDownload(item);
        }
        catch (Exception error) when (error is InvalidDataException or IOException && !StorageException.IsCauseOf(error))
        {
            throw new PatchException(item.FileName, error.Message);
        }
        lock (gate)
            (item.IsCompleted, item.ReceivedSize) = (true, item.ZipSize);
        RaiseFileCompleted(item);
    }

    void RaiseFileCompleted(PatcherItem item)
    {
        int completed, all;
        lock (gate)
            (completed, all) = (patcherItems.Count(other => other.IsCompleted), patcherItems.Count);
        app.Post(() => FileCompleted(item.FileName, completed, all));
    }

    void OnDownloadProgressChanged(Uri address, long fileReceived, long fileTotal)
    {
        if (running.IsCompleted)
            return; // a newer patcher is downloading the same file
        string name;
        long received, total;
        int completed, all;
        lock (gate)
        {
            var item = patcherItems.Find(item => item.URL == address.AbsoluteUri);
            if (item is null)
                return;
            (name, item.ReceivedSize) = (item.FileName, fileReceived);
            (received, total) = (patcherItems.Sum(other => other.ReceivedSize), patcherItems.Sum(other => other.ZipSize));
            (completed, all) = (patcherItems.Count(other => other.IsCompleted), patcherItems.Count);
        }
        app.Post(() =>
        {
            Progressed(name, fileReceived, fileTotal, completed, all);
            TotalProgressed(received, total, completed, all);
        });
    }

    static Uri AddressOf(PatcherItem item, Uri patchUrl)
    {
        item.URL ??= new Uri(patchUrl, Path.Combine(item.Relative, item.ZipName).Replace('\\', '/')).AbsoluteUri;
        return new(item.URL);
    }

    sealed class PatchException(string fileName, string message) : Exception(message)
    {
        public string FileName { get; } = fileName;
    }
}
