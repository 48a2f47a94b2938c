using Engine;

/// <summary>
/// The files that came with the program, and the patches that were copied to its folder or to that of the saved game. Once the
/// game has loaded the patches, it no longer needs the files that it came with.
/// </summary>
sealed class Installation
{
    readonly string patched;

    /// <param name="files">The folder where the game stores downloaded files.</param>
    /// <param name="isGuest">
    /// Whether the player is on a friend's servers. The game then uses the patches of those
    /// servers, because their prices can differ.
    /// </param>
    public Installation(string files, bool isGuest)
    {
        patched = AssetBundleUtility.GetAssetBundlesPath(files);
        Settings = ReadSettings();
        IsSmall = Settings.Versions.Resources == nameof(ResourceMode.AssetBundle);
        var content = ContentFolder.FindOrNull();
        string[] places = [AppContext.BaseDirectory, files]; // files can't be added to an app bundle on macOS
        var patches = Array.ConvertAll(places, place => new PublishedPatches(
            Path.Combine(place, PublishedPatches.FolderName), Path.Combine(files, "Published"), Settings.Keys.Downloads,
            begun: IsSmall ? content : null));
        Patches = IsSmall
            ? Array.Find(patches, static found => Directory.Exists(found.Folder)) ?? patches[0]
            : Array.Find(
                patches, found => Directory.Exists(found.Folder) && (content is null || !found.AreOlderThan(content)));
        // The other modes download missing files anyway.
        var isWhole = Settings.Versions.Resources == nameof(ResourceMode.Resources);
        if (Patches is not null || (isGuest && isWhole))
            Settings = Settings.WithResources(nameof(ResourceMode.AssetBundle));
        Content = content ?? "";
    }

    /// <summary>The path of the icon that desktops show for the game.</summary>
    public static string Icon { get; } = Path.Combine(AppContext.BaseDirectory, "Swingvale256.png");

    public BuildSettings Settings { get; }

    /// <summary>Whether little more than the title screen came with the program. Its own servers then need patches.</summary>
    public bool IsSmall { get; }

    /// <summary>
    /// The patches that the game's own servers offer for download, or null. In a small game, they may not exist yet.
    /// </summary>
    public PublishedPatches? Patches { get; }

    /// <summary>The folder with the files that came with the program, or an empty string if it is missing.</summary>
    public string Content { get; }

    /// <summary>Whether all of the game's files are missing, so that it can't start.</summary>
    public bool IsEmpty => Content == "" && !IsPatched;

    bool IsPatched =>
        Settings.Versions.Resources == nameof(ResourceMode.AssetBundle) && File.Exists(Path.Combine(patched, Bundles.Basic));

    public ResourceManager OpenAssets() => new(new FolderAssets(Content))
    {
        Assetbundles = IsPatched ? AssetBundles.OpenAll(patched) : [],
    };

    /// <summary>
    /// Reads the build settings. They are embedded in the program, because they contain the keys for all other files.
    /// </summary>
    public static BuildSettings ReadSettings() => BuildSettings.Read(ReadEmbeddedFile(BuildSettings.FileName).AsSpan());

    /// <summary>Reads a file that is embedded in the program.</summary>
    public static byte[] ReadEmbeddedFile(string name)
    {
        using var file = typeof(Installation).Assembly.GetManifestResourceStream(name)!;
        var bytes = new byte[file.Length];
        file.ReadExactly(bytes);
        return bytes;
    }
}
