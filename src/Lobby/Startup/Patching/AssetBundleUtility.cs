using Engine;
using Swingvale;

public static class AssetBundleUtility
{
    public static string GetPlatformName() => GameConfig.PlatformName;

    /// <summary>Returns the name of an operating system, or null if the system is unknown.</summary>
    public static string? GetPlatformForAssetBundles(OsType platform) =>
        platform is > OsType.None and < OsType.End ? platform.ToString() : null;

    public static string GetAssetBundlesPath() =>
        GetAssetBundlesPath(App.Current.Options.FilesFolder ?? Path.GetTempPath());

    public static string GetAssetBundlesPath(string filesFolder) => Path.Combine(filesFolder, "AssetBundles", GetPlatformName());
}
