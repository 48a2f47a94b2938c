using Engine;

namespace Tamrik;

/// <summary>Downloads files until the current scene ends, and reports changes of the network connection.</summary>
public sealed class BGWebClient : Component
{
    public enum ResultCode { Completed, Cancelled, Error }

    const string Name = "BGWebClient";

    const string ExpansionFolder = "Expansion";

    static readonly TimeSpan reportInterval = TimeSpan.FromHours(1), checkInterval = TimeSpan.FromSeconds(1);

    readonly App app = App.Current;
    readonly CancellationTokenSource cancellation = new();
    Uri? lastAddress;
    DateTimeOffset lastSendTime = DateTimeOffset.MinValue;
    DateTimeOffset lastCheck = DateTimeOffset.MinValue;

    /// <summary>Raised on a worker thread, with the address, the bytes received and the size of the whole file.</summary>
    public event Action<Uri, long, long> DownloadProgressChanged = static (_, _, _) => { };

    public event Action<bool> InternetReachabilityChanged = static _ => { };

    public bool InternetReachable { get; private set; } = true;

    public static BGWebClient GetInstance()
    {
        var scenes = App.Current.Scenes;
        return scenes.Find(Name)?.Get<BGWebClient>() ?? scenes.Enter(new SceneObject(Name)).Attach(new BGWebClient());
    }

    /// <summary>Returns the path of a file with game data that is downloaded separately. It may not exist yet.</summary>
    /// <param name="versionCode">The version of the file, or -1 for the current version of the game.</param>
    public static string GetOBBFilePath(int versionCode) => Path.Combine(
        App.Current.Options.FilesFolder ?? Path.GetTempPath(), ExpansionFolder,
        versionCode < 0 ? $"{string.Join('.', GameConfig.ClientVersion)}.pack" : $"{versionCode}.pack");

    /// <summary>Downloads a file, or continues an incomplete download. Can be called from any thread.</summary>
    /// <param name="maxBytes">Maximum size of the file in bytes. Larger files are refused.</param>
    /// <exception cref="StorageException">Thrown if the file can't be written. Another attempt would fail, too.</exception>
    public async Task<ResultCode> DownloadFileAsync(Uri address, string localPath, long maxBytes, CancellationToken cancel)
    {
        lastAddress = address;
        using var linked = CancellationTokenSource.CreateLinkedTokenSource(cancellation.Token, cancel);
        try
        {
            await BackgroundDownloader.Fetch(
                address, localPath, maxBytes, (received, total) => DownloadProgressChanged(address, received, total),
                linked.Token).ConfigureAwait(false);
            return ResultCode.Completed;
        }
        catch (OperationCanceledException)
        {
            return ResultCode.Cancelled;
        }
        catch (Exception error) when (StorageException.IsCauseOf(error))
        {
            throw new StorageException(error);
        }
        catch (Exception error) when (error is HttpRequestException or IOException or InvalidDataException)
        {
            Log.Info($"{address} can't be downloaded: {error.Message}");
            app.Post(() => CountError(error));
            return ResultCode.Error;
        }
    }

    protected override void OnFrame()
    {
        var now = App.Time.UtcNow;
        if (lastAddress is null || now - lastCheck < checkInterval)
            return;
        lastCheck = now;
        var reachable = BackgroundDownloader.IsReachable(lastAddress);
        if (reachable == InternetReachable)
            return;
        InternetReachable = reachable;
        InternetReachabilityChanged(reachable);
    }

    protected override void OnDestroyed() => cancellation.Cancel();

    void CountError(Exception error)
    {
        if (Global.Instance.GameServerUrl.Length == 0 || App.Time.UtcNow - lastSendTime < reportInterval)
            return;
        lastSendTime = App.Time.UtcNow;
        Global.Instance.RequestKeyCount2($"BGD_E_{error.GetType().Name}");
    }
}
