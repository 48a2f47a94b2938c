using Engine;

/// <summary>Which set of servers a build talks to.</summary>
public enum BuildType { Dev_S, Dev, QA, Real }

/// <summary>The gate's names for these sets.</summary>
public enum BuildTypeServer { DevForServer, DevForClient, DevForQA, Production }

/// <summary>Where a build's files come from.</summary>
public enum ResourceMode
{
    /// <summary>All of them ship with the game.</summary>
    Resources,

    /// <summary>Patches bring what doesn't, and whatever is newer.</summary>
    AssetBundle,

    /// <summary>One large file beside the game brings what doesn't.</summary>
    OBB,
}

/// <summary>What this build of the game was made with.</summary>
public static class GameConfig
{
    public const string PlatformName = BuildSettings.PlatformName;

    public static BuildSettings Settings => App.Current.ServiceOrNull<BuildSettings>() ?? Load();

    public static ushort[] ProtocolVersion => Settings.Versions.Protocol;

    public static ushort[] ClientVersion => Settings.Versions.Client;

    public static BuildType BuildType => Enum.Parse<BuildType>(Settings.Versions.Kind);

    public static ResourceMode ResourcesMode => Enum.Parse<ResourceMode>(Settings.Versions.Resources);

    public static int BuildNum => Settings.Versions.Number;

    /// <summary>
    /// What the gate is asked about. A released version names itself, so that each can have servers of its own.
    /// </summary>
    public static string ServerName => BuildType == BuildType.Real
        ? $"{BuildTypeServer.Production}.{PlatformName}.{string.Join('.', ClientVersion)}"
        : ((BuildTypeServer)BuildType).ToString();

    /// <summary>Talks to other servers than the build's.</summary>
    public static void SetGate(string address) =>
        App.Current.SetService(Settings with { Addresses = Settings.Addresses with { Gate = address } });

    public static void SetResources(ResourceMode mode) => App.Current.SetService(Settings.With(mode.ToString()));

    static BuildSettings Load()
    {
        var file = App.Current.Assets.FindBytes(BuildSettings.FileName)
            ?? throw new FileNotFoundException($"There is no {BuildSettings.FileName}: build the project ContentBuilder.");
        var settings = BuildSettings.Read(file);
        App.Current.SetService(settings);
        return settings;
    }
}
