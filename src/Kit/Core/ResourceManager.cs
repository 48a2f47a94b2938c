using Engine;

/// <summary>
/// Where the game's files come from: bundles that the patcher keeps up to date, and for all that they lack, the files that
/// ship with the game. A game is started with one, as its source of assets.
/// </summary>
public sealed class ResourceManager(IAssetSource builtIn) : IAssetSource
{
    // Replaced whole: pictures and sounds are read on other threads in the meantime.
    volatile IReadOnlyDictionary<string, IAssetSource> assetbundles = new Dictionary<string, IAssetSource>();

    public static ResourceManager Instance => App.Current.Assets.Source as ResourceManager
        ?? throw new InvalidOperationException($"Start the game with a {nameof(ResourceManager)} as its assets to load bundles.");

    /// <summary>The loaded bundles by name. New ones count for what is loaded from now on.</summary>
    public IReadOnlyDictionary<string, IAssetSource> Assetbundles
    {
        get => assetbundles;
        set => assetbundles = value;
    }

    /// <summary>The game shipped with more than its title needs.</summary>
    public bool IsWhole => builtIn.Names.Any(static file => !Bundles.IsInFirstSet(file));

    public IEnumerable<string> Names =>
        assetbundles.Values.SelectMany(bundle => bundle.Names).Concat(builtIn.Names).Distinct(StringComparer.OrdinalIgnoreCase);

    public bool Has(string path) => SourceOf(path).Has(path);

    public byte[]? Read(string path) => SourceOf(path).Read(path);

    public string? FindFile(string path) => SourceOf(path).FindFile(path);

    public int ReadStart(string path, Span<byte> start) => SourceOf(path).ReadStart(path, start);

    /// <summary>A file as it shipped with the game, whatever the bundles hold.</summary>
    public byte[]? LoadInternalResource(string path) => builtIn.Read(path);

    IAssetSource SourceOf(string path)
    {
        foreach (var (_, bundle) in assetbundles)
        {
            if (bundle.Has(path))
                return bundle;
        }
        return builtIn;
    }
}
