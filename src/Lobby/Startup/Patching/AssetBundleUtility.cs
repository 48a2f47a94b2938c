using Engine;
using Swingvale;

/// <summary>Where the patched files lie.</summary>
public static class AssetBundleUtility
{
    public static string GetPlatformName() => GameConfig.PlatformName;

    /// <summary>
    /// The folder for patches that only one kind of system needs; null for an unknown one. There are none yet.
    /// </summary>
    public static string? GetPlatformForAssetBundles(OsType platform) =>
        platform is > OsType.None and < OsType.End ? platform.ToString() : null;

    public static string GetAssetBundlesPath() =>
        GetAssetBundlesPath(App.Current.Surroundings.FilesFolder ?? Path.GetTempPath());

    /// <param name="files">Where the game keeps its own files.</param>
    public static string GetAssetBundlesPath(string files) => Path.Combine(files, "AssetBundles", GetPlatformName());
}
