using Engine;

/// <summary>The server environment that a build connects to.</summary>
public enum BuildType { Dev_S, Dev, QA, Real }

/// <summary>The names of the server environments in requests.</summary>
public enum BuildTypeServer { DevForServer, DevForClient, DevForQA, Production }

/// <summary>Which files the game downloads.</summary>
public enum ResourceMode
{
    /// <summary>The game downloads nothing, because it already has all of its files.</summary>
    Resources,

    /// <summary>The game downloads missing and updated files on the title screen.</summary>
    AssetBundle,

    /// <summary>The game needs one large additional file, and downloads it if it is missing.</summary>
    OBB,
}

/// <summary>The settings of this build, such as its version and the addresses of its servers.</summary>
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
    /// The name of the server environment, which the game sends to find out the addresses of its servers. In released builds, it
    /// includes the platform and the version.
    /// </summary>
    public static string ServerName => BuildType == BuildType.Real
        ? $"{BuildTypeServer.Production}.{PlatformName}.{string.Join('.', ClientVersion)}"
        : ((BuildTypeServer)BuildType).ToString();

    /// <summary>Sets the address of the first server that the game contacts.</summary>
    public static void SetGate(string address) =>
        App.Current.SetService(Settings with { Addresses = Settings.Addresses with { Gate = address } });

    public static void SetResources(ResourceMode mode) => App.Current.SetService(Settings.WithResources(mode.ToString()));

    static BuildSettings Load()
    {
        var file = App.Current.Assets.FindBytes(BuildSettings.FileName)
            ?? throw new FileNotFoundException($"{BuildSettings.FileName} is missing. Build the project ContentBuilder.");
        var settings = BuildSettings.Read(file);
        App.Current.SetService(settings);
        return settings;
    }
}
