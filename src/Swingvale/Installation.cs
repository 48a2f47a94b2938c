using Engine;

/// <summary>
/// What came with the program, and the patches that somebody has laid beside it or the saved game: once these are
/// loaded, the game can do without the files that it came with.
/// </summary>
sealed class Installation
{
    readonly string patched;

    /// <param name="files">Where the game keeps what it has loaded.</param>
    /// <param name="isGuest">It plays on another game's servers, and goes by their patches: they ask the prices there.</param>
    public Installation(string files, bool isGuest)
    {
        patched = AssetBundleUtility.GetAssetBundlesPath(files);
        Settings = ReadSettings();
        IsSmall = Settings.Versions.Resources == nameof(ResourceMode.AssetBundle);
        var content = ContentFolder.FindOrNull();
        string[] places = [AppContext.BaseDirectory, files]; // nothing may be added to a Mac's bundle
        var patches = Array.ConvertAll(places, place => new PublishedPatches(
            Path.Combine(place, PublishedPatches.FolderName), Path.Combine(files, "Published"), Settings.Keys.Downloads,
            begun: IsSmall ? content : null));
        Patches = IsSmall
            ? Array.Find(patches, static found => Directory.Exists(found.Folder)) ?? patches[0]
            : Array.Find(
                patches, found => Directory.Exists(found.Folder) && (content is null || !found.AreOlderThan(content)));
        var isWhole = Settings.Versions.Resources == nameof(ResourceMode.Resources); // others have their own ways to the rest
        if (Patches is not null || (isGuest && isWhole))
            Settings = Settings.With(nameof(ResourceMode.AssetBundle));
        Content = content ?? "";
    }

    /// <summary>The picture by which desktops know the game.</summary>
    public static string Icon { get; } = Path.Combine(AppContext.BaseDirectory, "Swingvale256.png");

    public BuildSettings Settings { get; }

    /// <summary>Little more than the title came with the program: its own servers need patches.</summary>
    public bool IsSmall { get; }

    /// <summary>For the game's own servers to hand out; a small game looks for them until they are there.</summary>
    public PublishedPatches? Patches { get; }

    /// <summary>The folder with the files that came with the program; empty when it is gone.</summary>
    public string Content { get; }

    /// <summary>The program is alone: there is nothing to show.</summary>
    public bool IsEmpty => Content == "" && !IsPatched;

    bool IsPatched =>
        Settings.Versions.Resources == nameof(ResourceMode.AssetBundle) && File.Exists(Path.Combine(patched, Bundles.Basic));

    public ResourceManager OpenAssets() => new(new FolderAssets(Content))
    {
        Assetbundles = IsPatched ? AssetBundles.OpenAll(patched) : [],
    };

    /// <summary>They are built into the program, since their keys open all else.</summary>
    public static BuildSettings ReadSettings() => BuildSettings.Read(ReadOwn(BuildSettings.FileName).AsSpan());

    /// <summary>A file that is part of the program itself.</summary>
    public static byte[] ReadOwn(string name)
    {
        using var file = typeof(Installation).Assembly.GetManifestResourceStream(name)!;
        var bytes = new byte[file.Length];
        file.ReadExactly(bytes);
        return bytes;
    }
}
