using Engine;

/// <summary>
/// Reads the game's files from downloaded bundles. If no bundle contains a file, the version that was installed with the game is
/// read. An instance is passed to the game at the start, as the source of its assets.
/// </summary>
public sealed class ResourceManager(IAssetSource builtIn) : IAssetSource
{
    // Always replaced as a whole, because other threads read pictures and sounds at the same time.
    volatile IReadOnlyDictionary<string, IAssetSource> assetbundles = new Dictionary<string, IAssetSource>();

    public static ResourceManager Instance => App.Current.Assets.Source as ResourceManager
        ?? throw new InvalidOperationException($"Loading bundles needs a {nameof(ResourceManager)} as the game's assets.");

    /// <summary>The loaded bundles by name. Changes only affect files that are loaded afterwards.</summary>
    public IReadOnlyDictionary<string, IAssetSource> Assetbundles
    {
        get => assetbundles;
        set => assetbundles = value;
    }

    /// <summary>Whether all files were installed with the game, and not only those for the title screen.</summary>
    public bool HasAllFiles => builtIn.Names.Any(static file => !BundleNames.IsNeededForTitle(file));

    public IEnumerable<string> Names =>
        assetbundles.Values.SelectMany(bundle => bundle.Names).Concat(builtIn.Names).Distinct(StringComparer.OrdinalIgnoreCase);

    public bool Has(string path) => SourceOf(path).Has(path);

    public byte[]? Read(string path) => SourceOf(path).Read(path);

    public string? FindFile(string path) => SourceOf(path).FindFile(path);

    public int ReadStart(string path, Span<byte> start) => SourceOf(path).ReadStart(path, start);

    /// <summary>Reads a file that was installed with the game, even if a bundle contains another version of it.</summary>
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
