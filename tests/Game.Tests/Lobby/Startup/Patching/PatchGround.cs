using Engine;
using G.Network;
using Server;

/// <summary>A server with patches, made of a few small files, and a game that loads them.</summary>
sealed class PatchGround : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("patch").FullName;
    readonly LocalServers servers;

    public PatchGround()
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
            new(new Surroundings { Assets = new ResourceManager(new NoAssets()), FilesFolder = Path.Combine(folder, "player") });
        App.SetService(GameFiles.Settings);
        Patcher = new(servers.PatchAddress);
    }

    public App App { get; }

    public PatcherAsyncBG Patcher { get; }

    /// <summary>The server's, with a folder for each platform.</summary>
    public string PatchFolder => Path.Combine(folder, "server");

    /// <summary>Where the server's files lie.</summary>
    public string Published => Path.Combine(PatchFolder, BuildSettings.PlatformName, PatchWriter.SetName);

    /// <summary>Where the player's lie.</summary>
    public string Installed => Path.Combine(folder, "player", "patched");

    public static string Key => GameFiles.Settings.Keys.Downloads;

    /// <summary>Makes patches of these files of the game.</summary>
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

    /// <summary>One pass.</summary>
    /// <returns>How many files it brought, or why it failed.</returns>
    public string Patch(PatcherAsyncBG.OnOpenConfirmDialog? ask = null)
    {
        string? end = null;
        void Complete(int count) => end = count.ToString();
        void Fail(string file, string why) => end = $"{file}: {why}";
        Patcher.AllCompleted += Complete;
        Patcher.ErrorOccurred += Fail;
        Patcher.Patch(PatchWriter.SetName, Installed, Key, ask, PatchList.FileName, -1, deleteObb: false);
        for (var tries = 0; end is null; tries++)
        {
            Assert.True(tries < 60_000, "The pass doesn't end.");
            App.Step(1 / 60f);
            Thread.Sleep(1);
        }
        Patcher.AllCompleted -= Complete;
        Patcher.ErrorOccurred -= Fail;
        return end;
    }

    /// <summary>What the game reads after it has loaded the patched files.</summary>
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
