using Engine;
using Tamrik;

namespace G.Network;

/// <summary>
/// Brings the patched files up to date, a pass at a time: reads the list, asks the player when there is much to load, loads
/// what is missing or old, and puts it all in place at once. It works beside the game; every event is reported on the game's
/// thread.
/// </summary>
public sealed partial class PatcherAsyncBG
{
    public delegate void OnConfirm();

    /// <param name="fileSize">Bytes to load.</param>
    /// <param name="callback">Begins the downloads.</param>
    public delegate void OnOpenConfirmDialog(long fileSize, OnConfirm callback);

    const int LongestList = 4 * 1024 * 1024;

    readonly App app = App.Current;
    readonly BGWebClient client = BGWebClient.GetInstance();
    readonly Uri baseUrl;
    readonly Lock gate = new();
    List<PatcherItem> patcherItems = [];
    CancellationTokenSource stop = new();
    Task running = Task.CompletedTask;
    volatile bool isAsking;

    /// <summary>
    /// A download has failed: from then on one file comes after the other, which a weak line copes with better.
    /// </summary>
    bool hasErrorBGWebClient;

    /// <param name="baseUrl">Where the patches of all platforms lie.</param>
    public PatcherAsyncBG(string baseUrl)
    {
        this.baseUrl = new(baseUrl.EndsWith('/') ? baseUrl : baseUrl + "/");
        client.DownloadProgressChanged += OnDownloadProgressChanged;
        client.InternetReachabilityChanged += reachable => ReachabilityChanged(reachable);
    }

    /// <summary>A file's name, its bytes that are there, all of its bytes, how many files are complete, of how many.</summary>
    public event Action<string, long, long, int, int> Progressed = static (_, _, _, _, _) => { };

    /// <summary>Bytes that are there, bytes in all, how many files are complete, of how many.</summary>
    public event Action<long, long, int, int> TotalProgressed = static (_, _, _, _) => { };

    /// <summary>A file's name, how many files are complete, of how many.</summary>
    public event Action<string, int, int> FileCompleted = static (_, _, _) => { };

    /// <summary>How many files the pass has brought. After none there is nothing left to do.</summary>
    public event Action<int> AllCompleted = static _ => { };

    /// <summary>New files are about to take the old ones' places: whoever reads these has to let go.</summary>
    public event Action Replacing = static () => { };

    /// <summary>The pass has ended without success: a file's name, and why.</summary>
    public event Action<string, string> ErrorOccurred = static (_, _) => { };

    public event Action<bool> ReachabilityChanged = static _ => { };

    /// <summary>This pass began with files that came with the game.</summary>
    public bool OBBPrepatched { get; private set; }

    /// <summary>
    /// A pass is on its way, and will tell how it ends: a silent line doesn't keep it for ever. But it waits for its questions'
    /// answers as long as these take.
    /// </summary>
    public bool IsAtWork => !running.IsCompleted && !isAsking;

    /// <summary>The last pass has ended because nothing more could be written: only the player can help.</summary>
    public bool LacksRoom { get; private set; }

    /// <summary>Starts a pass. One that is still at work ends first.</summary>
    /// <param name="patchName">The set of patches.</param>
    /// <param name="key">Opens the list.</param>
    /// <param name="callback">Asks the player before anything is loaded; none: it needn't be asked.</param>
    /// <param name="patchbin">The list's name.</param>
    /// <param name="versionCode">Of the expansion file to begin with; -1 for that of this version.</param>
    /// <param name="deleteObb">The expansion file isn't needed afterwards.</param>
    public void Patch(
        string patchName, string dstFolder, string key, OnOpenConfirmDialog? callback, string patchbin, int versionCode,
        bool deleteObb)
    {
        var place = new Uri(baseUrl, $"{AssetBundleUtility.GetPlatformName()}/{(patchName.Length > 0 ? patchName + "/" : "")}");
        var expansion = FindNewExpansion(BGWebClient.GetOBBFilePath(versionCode));
        OBBPrepatched = expansion is not null;
        Begin(async cancel =>
        {
            var folder = new PatchFolder(dstFolder);
            if (expansion is not null)
                CopyFromObb(folder, expansion, deleteObb);
            var items = await ReadList(new Uri(place, patchbin), folder, key, cancel).ConfigureAwait(false);
            await Load(items, place, folder, callback, cancel).ConfigureAwait(false);
        });
    }

    /// <summary>Ends the pass without a word.</summary>
    public void Stop() => stop.Cancel();

    void Begin(Func<CancellationToken, Task> pass)
    {
        Stop();
        var (before, cancel) = (running, (stop = new()).Token);
        running = Task.Run(async () =>
        {
            await before.ConfigureAwait(false); // it writes to the same files
            try
            {
                await pass(cancel).ConfigureAwait(false);
            }
            catch (OperationCanceledException)
            {
                // another pass has begun, or the scene is over
            }
            catch (PatchFault fault)
            {
                Fail(fault.FileName, fault.Message);
            }
            catch (Exception error)
            {
                Fail("", error.Message, NoRoomException.IsBehind(error));
            }
        });
    }

    void Fail(string fileName, string message, bool lacksRoom = false) => app.Post(() =>
    {
        (hasErrorBGWebClient, LacksRoom) = (true, lacksRoom);
        ErrorOccurred(fileName, message);
    });

    /// <summary>
    /// What the pass has to do: files that are missing or old, and those that came earlier and wait for the rest.
    /// </summary>
    async Task<List<PatcherItem>> ReadList(Uri list, PatchFolder folder, string key, CancellationToken cancel)
    {
        var items = new List<PatcherItem>();
        var name = list.Segments[^1];
        try
        {
            var bytes = await BackgroundDownloads.Read(list, LongestList, cancel).ConfigureAwait(false);
            foreach (var item in PatchList.Read(bytes, key))
            {
                if (item.FileName.EndsWith(".manifest", StringComparison.Ordinal) || folder.HasCurrent(item))
                    continue;
                item.IsCompleted = folder.HasWaiting(item);
                if (item.IsCompleted)
                    item.ZipSize = 0; // the pass loads nothing of it
                items.Add(item);
            }
        }
        catch (InvalidDataException error)
        {
            throw new PatchFault(name, $"Invalid Patch Info ({error.Message})");
        }
        catch (Exception error) when (error is HttpRequestException or IOException)
        {
            throw new PatchFault(name, error.Message);
        }
        return items;
    }

    async Task Load(
        List<PatcherItem> items, Uri place, PatchFolder folder, OnOpenConfirmDialog? callback, CancellationToken cancel)
    {
        lock (gate)
            patcherItems = items;
        items.FindAll(static item => item.IsCompleted).ForEach(TellCompleted);
        var missing = items.Where(item => !item.IsCompleted).ToArray();
        foreach (var item in missing)
            item.ReceivedSize = Math.Min(item.ZipSize, BackgroundDownloads.Begun(folder.PlaceFor(item)));
        if (missing.Length > 0 && callback is not null)
        {
            var rest = missing.Sum(item => item.ZipSize - item.ReceivedSize);
            await WaitFor(goOn => callback(rest, () => goOn()), cancel).ConfigureAwait(false);
        }
        var atOnce = new ParallelOptions
        {
            MaxDegreeOfParallelism = hasErrorBGWebClient ? 1 : Math.Max(1, missing.Length),
            CancellationToken = cancel,
        };
        await Parallel.ForEachAsync(missing, atOnce, (item, stopped) => Load(item, place, folder, stopped)).ConfigureAwait(false);
        if (items.Count > 0)
        {
            await WaitFor(goOn =>
            {
                Replacing();
                goOn();
            }, cancel).ConfigureAwait(false);
            folder.TakeOver(items);
        }
        app.Post(() => AllCompleted(items.Count));
    }

    /// <param name="ask">Gets what is to be called when the pass may go on.</param>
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

    async ValueTask Load(PatcherItem item, Uri place, PatchFolder folder, CancellationToken cancel)
    {
        var download = folder.PlaceFor(item);
        var result = new FileInfo(download) is { Exists: true } there && there.Length == item.ZipSize
            ? BGWebClient.ResultCode.Completed // the game was cut off while it unpacked
            : await client.DownloadFileAsync(AddressOf(item, place), download, item.ZipSize, cancel).ConfigureAwait(false);
        cancel.ThrowIfCancellationRequested();
        if (result != BGWebClient.ResultCode.Completed)
            throw new PatchFault(item.FileName, result.ToString());
        try
        {
            folder.Take(item);
        }
        catch (Exception error) when (error is InvalidDataException or IOException && !NoRoomException.IsBehind(error))
        {
            throw new PatchFault(item.FileName, error.Message);
        }
        lock (gate)
            (item.IsCompleted, item.ReceivedSize) = (true, item.ZipSize);
        TellCompleted(item);
    }

    void TellCompleted(PatcherItem item)
    {
        int completed, all;
        lock (gate)
            (completed, all) = (patcherItems.Count(other => other.IsCompleted), patcherItems.Count);
        app.Post(() => FileCompleted(item.FileName, completed, all));
    }

    void OnDownloadProgressChanged(Uri address, long there, long whole)
    {
        string? name = null;
        long received, total;
        int completed, all;
        lock (gate)
        {
            var item = patcherItems.Find(item => item.URL == address.AbsoluteUri);
            if (item is null)
                return;
            (name, item.ReceivedSize) = (item.FileName, there);
            (received, total) = (patcherItems.Sum(other => other.ReceivedSize), patcherItems.Sum(other => other.ZipSize));
            (completed, all) = (patcherItems.Count(other => other.IsCompleted), patcherItems.Count);
        }
        app.Post(() =>
        {
            Progressed(name, there, whole, completed, all);
            TotalProgressed(received, total, completed, all);
        });
    }

    static Uri AddressOf(PatcherItem item, Uri place)
    {
        item.URL ??= new Uri(place, Path.Combine(item.Relative, item.ZipName).Replace('\\', '/')).AbsoluteUri;
        return new(item.URL);
    }

    /// <summary>Ends a pass.</summary>
    sealed class PatchFault(string fileName, string message) : Exception(message)
    {
        public string FileName { get; } = fileName;
    }
}
