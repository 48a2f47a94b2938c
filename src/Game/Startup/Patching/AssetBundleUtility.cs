using Engine;

/// <summary>Where the patched files lie.</summary>
public static class AssetBundleUtility
{
    public static string GetPlatformName() => GameConfig.PlatformName;

    public static string GetAssetBundlesPath() =>
        Path.Combine(App.Current.Surroundings.FilesFolder ?? Path.GetTempPath(), "AssetBundles", GetPlatformName());
}
