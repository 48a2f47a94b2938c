using Engine;

/// <summary>
/// Finds the game's files: those that came with the program, and patches, which contain newer or missing files. Patches can be
/// copied to the program's folder or to the folder of the saved game.
/// </summary>
sealed class GameInstallation
{
    readonly string bundleFolder;

    /// <param name="isGuest">Whether the player joins a friend's servers. The game then downloads their patches.</param>
    public GameInstallation(string dataFolder, bool isGuest)
    {
        bundleFolder = AssetBundleUtility.GetAssetBundlesPath(dataFolder);
        Settings = ReadSettings();
        IsSmall = Settings.Versions.Resources == nameof(ResourceMode.AssetBundle);
        var content = ContentFolder.FindOrNull();
        string[] searchFolders = [AppContext.BaseDirectory, dataFolder]; // on macOS, the app's own folder is read-only
        var patches = Array.ConvertAll(searchFolders, folder => new PublishedPatches(
            Path.Combine(folder, PublishedPatches.FolderName), Path.Combine(dataFolder, "Published"), Settings.Keys.Downloads,
            initialFolder: IsSmall ? content : null));
        Patches = IsSmall
            ? Array.Find(patches, static found => Directory.Exists(found.Folder)) ?? patches[0]
            : Array.Find(
                patches, found => Directory.Exists(found.Folder) && (content is null || !found.AreOlderThan(content)));
        var isComplete = Settings.Versions.Resources == nameof(ResourceMode.Resources);
        if (Patches is not null || (isGuest && isComplete))
            Settings = Settings.WithResources(nameof(ResourceMode.AssetBundle));
        Content = content ?? "";
    }

    public static string Icon { get; } = Path.Combine(AppContext.BaseDirectory, "Swingvale256.png");

    public BuildSettings Settings { get; }

    /// <summary>Whether this is a small build without most of the game's files. Its servers need patches to run.</summary>
    public bool IsSmall { get; }

    /// <summary>The patches that the game's own servers use and offer for download, or null if they need none.</summary>
    public PublishedPatches? Patches { get; }

    /// <summary>The folder with the files that came with the program, or an empty string if it is missing.</summary>
    public string Content { get; }

    /// <summary>Whether all of the game's files are missing, so that it can't start.</summary>
    public bool IsEmpty => Content == "" && !IsPatched;

    bool IsPatched =>
        Settings.Versions.Resources == nameof(ResourceMode.AssetBundle) && File.Exists(
            Path.Combine(bundleFolder, BundleNames.Basic));

    public ResourceManager OpenAssets() => new(new FolderAssetSource(Content))
    {
        Assetbundles = IsPatched ? AssetBundles.OpenAll(bundleFolder) : [],
    };

    /// <summary>Reads the build settings, which are embedded because they contain the keys for the encrypted files.</summary>
    public static BuildSettings ReadSettings() => BuildSettings.Read(ReadEmbeddedFile(BuildSettings.FileName).AsSpan());

    public static byte[] ReadEmbeddedFile(string name)
    {
        using var file = typeof(GameInstallation).Assembly.GetManifestResourceStream(name)!;
        var bytes = new byte[file.Length];
        file.ReadExactly(bytes);
        return bytes;
    }
}
