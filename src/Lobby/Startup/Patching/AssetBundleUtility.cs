using Engine;
using Swingvale;

/// <summary>The locations of patched files.</summary>
public static class AssetBundleUtility
{
    public static string GetPlatformName() => GameConfig.PlatformName;

    /// <summary>
    /// Returns the folder for patches that only one platform needs, or null for an unknown platform.
    /// There are no such patches yet.
    /// </summary>
    public static string? GetPlatformForAssetBundles(OsType platform) =>
        platform is > OsType.None and < OsType.End ? platform.ToString() : null;

    public static string GetAssetBundlesPath() =>
        GetAssetBundlesPath(App.Current.Options.FilesFolder ?? Path.GetTempPath());

    /// <param name="files">The folder in which the game stores its own files.</param>
    public static string GetAssetBundlesPath(string files) => Path.Combine(files, "AssetBundles", GetPlatformName());
}
