using System.Globalization;
using Engine;

/// <summary>Loads bundles of updated files, which replace the files that shipped with the game.</summary>
public static class AssetBundles
{
    /// <summary>Closes all bundles, so that a patch can replace them.</summary>
    public static void Unload()
    {
        var resources = ResourceManager.Instance;
        var oldBundles = resources.Assetbundles.Values;
        resources.Assetbundles = new Dictionary<string, IAssetSource>();
        Release(oldBundles);
    }

    static void Release(IEnumerable<IAssetSource> bundles)
    {
        foreach (var bundle in bundles.OfType<IDisposable>())
            bundle.Dispose();
    }

    /// <summary>
    /// Opens the bundles from the last session. The game uses them at startup, before it looks for patches. If they are damaged,
    /// it uses the files that it shipped with until the bundles have been repaired.
    /// </summary>
    public static Dictionary<string, IAssetSource> OpenAll(string folder)
    {
        _ = new PatchFolder(folder); // completes an interrupted patch
        var loaded = new Dictionary<string, IAssetSource>();
        foreach (var _ in Open(folder, loaded))
        {
        }
        if (loaded.Values.All(TextureAtlasReader.AreReadable))
            return loaded;
        Log.Warn($"The bundles in {folder} contain damaged pictures and are ignored.");
        Release(loaded.Values);
        return [];
    }

    /// <summary>Loads all bundles, one per frame.</summary>
    /// <param name="progress">Called after each bundle with the progress, from 0 to 1.</param>
    public static IEnumerator<Wait> Load(string folder, Action<float> progress)
    {
        Unload();
        var loaded = new Dictionary<string, IAssetSource>();
        foreach (var count in Open(folder, loaded))
        {
            progress((float)count / BundleNames.Names.Count);
            yield return Wait.Frame;
        }
        Use(loaded);
    }

    /// <summary>Loads all bundles from a large separate file with the game's data. Returns whether this succeeded.</summary>
    public static bool LoadExpansion(string path)
    {
        Unload();
        try
        {
            using var pack = File.OpenRead(path);
            Use(
                BundleArchive.ReadEntries(pack).ToDictionary(
                    entry => entry.Name, IAssetSource (entry) => new BundleAssetSource(path, entry.Offset)));
            return true;
        }
        catch (Exception error) when (error is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            Log.Warn($"{path} can't be loaded: {error.Message}");
            return false;
        }
    }

    static void Use(Dictionary<string, IAssetSource> bundles)
    {
        ResourceManager.Instance.Assetbundles = bundles;
        App.Current.Assets.ClearCache();
    }

    /// <summary>
    /// Opens the bundles one by one, and returns the number of processed bundles after each. Bundles that are missing, damaged or
    /// from another patch are skipped.
    /// </summary>
    static IEnumerable<int> Open(string folder, Dictionary<string, IAssetSource> loaded)
    {
        var lengths = ReadManifest(Path.Combine(folder, BundleNames.Basic));
        var count = 0;
        foreach (var name in BundleNames.Names)
        {
            if (Open(Path.Combine(folder, name), lengths.GetValueOrDefault(name, -1)) is { } bundle)
                loaded[name] = bundle;
            yield return ++count;
        }
    }

    static BundleAssetSource? Open(string path, long length)
    {
        try
        {
            if (new FileInfo(path).Length == length)
                return new BundleAssetSource(path);
            Log.Warn($"{path} is ignored, because its size differs from the list of bundles.");
        }
        catch (Exception error) when (error is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            Log.Warn($"A bundle can't be loaded: {error.Message}");
        }
        return null;
    }

    static Dictionary<string, long> ReadManifest(string path)
    {
        try
        {
            using var basic = new BundleAssetSource(path);
            return System.Text.Encoding.UTF8.GetString(basic.Read(BundleNames.Manifest) ?? [])
                .Split('\n', StringSplitOptions.RemoveEmptyEntries)
                .Select(line => line.Split(','))
                .ToDictionary(fields => fields[0], fields => long.Parse(fields[1], CultureInfo.InvariantCulture));
        }
        catch (Exception error) when (
            error is IOException or InvalidDataException or UnauthorizedAccessException or FormatException)
        {
            Log.Warn($"The list of bundles can't be read: {error.Message}");
            return [];
        }
    }
}
