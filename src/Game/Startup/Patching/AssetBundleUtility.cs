using Engine;

/// <summary>Where the patched files lie.</summary>
public static class AssetBundleUtility
{
    public static string GetPlatformName() => GameConfig.PlatformName;

    public static string GetAssetBundlesPath() =>
        GetAssetBundlesPath(App.Current.Surroundings.FilesFolder ?? Path.GetTempPath());

    /// <param name="files">Where the game keeps its own files.</param>
    public static string GetAssetBundlesPath(string files) => Path.Combine(files, "AssetBundles", GetPlatformName());
}
