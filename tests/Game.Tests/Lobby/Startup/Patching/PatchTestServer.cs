using Engine;
using G.Network;
using Server;

/// <summary>A server with a few small patch files, and a game that downloads them.</summary>
sealed class PatchTestServer : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("patch").FullName;
    readonly LocalServers servers;

    public PatchTestServer()
    {
        Directory.CreateDirectory(Published);
        servers = new(
            new()
            {
                ContentFolder = GameFiles.Folder,
                Settings = GameFiles.Settings,
                PatchFolder = PatchFolder,
            });
        App =
            new(new AppOptions
            {
                Assets = new ResourceManager(new EmptyAssetSource()),
                FilesFolder = Path.Combine(folder, "player"),
            });
        App.SetService(GameFiles.Settings);
        Patcher = new(servers.PatchAddress);
    }

    public App App { get; }

    public PatcherAsyncBG Patcher { get; private set; }

    /// <summary>The server's patch folder, with a subfolder for each platform.</summary>
    public string PatchFolder => Path.Combine(folder, "server");

    /// <summary>The folder with the server's patch files.</summary>
    public string Published => Path.Combine(PatchFolder, BuildSettings.PlatformName, PatchWriter.SetName);

    /// <summary>The folder with the player's patch files.</summary>
    public string Installed => Path.Combine(folder, "player", "patched");

    public static string Key => GameFiles.Settings.Keys.Downloads;

    public void Publish(params (string Path, string Text)[] files)
    {
        var content = Path.Combine(folder, "content");
        if (Directory.Exists(content))
            Directory.Delete(content, recursive: true);
        foreach (var (path, text) in files)
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.Combine(content, path))!);
            File.WriteAllText(Path.Combine(content, path), text);
        }
        Assert.Empty(new PatchWriter(content, Published, Key).Write());
    }

    /// <summary>Creates another patcher, as the title screen does after a new login.</summary>
    public void RenewPatcher() => Patcher = new(servers.PatchAddress);

    /// <summary>Downloads the patches, and returns the number of downloaded files or the error.</summary>
    public string Patch(PatcherAsyncBG.OnOpenConfirmDialog? ask = null)
    {
        string? end = null;
        void Complete(int count) => end = count.ToString();
        void Fail(string file, string reason) => end = $"{file}: {reason}";
        Patcher.AllCompleted += Complete;
        Patcher.ErrorOccurred += Fail;
        Patcher.Patch(PatchWriter.SetName, Installed, Key, ask, PatchFileList.FileName, -1, deleteObb: false);
        for (var tries = 0; end is null; tries++)
        {
            Assert.True(tries < 60_000, "The patcher didn't finish.");
            App.Step(1 / 60f);
            Thread.Sleep(1);
        }
        Patcher.AllCompleted -= Complete;
        Patcher.ErrorOccurred -= Fail;
        return end;
    }

    /// <summary>Reads a file as the game does after it has loaded the patches.</summary>
    public string? Read(string path)
    {
        for (var loading = AssetBundles.Load(Installed, _ => { }); loading.MoveNext();)
        {
        }
        return App.Assets.FindBytes(path) is { } bytes ? System.Text.Encoding.UTF8.GetString(bytes) : null;
    }

    public void Dispose()
    {
        AssetBundles.Unload();
        App.Dispose();
        servers.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}
