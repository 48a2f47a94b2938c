using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;
using Engine;
using G.Util;
using Swingvale;

namespace Tamrik;

/// <summary>Information about the player's computer, for the servers and for support.</summary>
public static class DeviceInfo
{
    public const MarketType Market = MarketType.GooglePlay;

    public static OsType Os =>
        OperatingSystem.IsWindows() ? OsType.Windows
        : OperatingSystem.IsMacOS() ? OsType.OSX
        : OperatingSystem.IsLinux() ? OsType.Linux
        : OsType.None;

    /// <summary>The processor architecture, with a suffix if there is a graphics card.</summary>
    public static string Model =>
        $"{RuntimeInformation.OSArchitecture}{(App.Current.Platform.HasGraphicsCard ? GraphicsDefaults.GraphicsCardSuffix : "")}";

    public static string OsVersion => RuntimeInformation.OSDescription;

    public static string Info => $"{OsVersion}|{Model}";

    /// <summary>An anonymous ID of the computer and its user, which is the same at every start.</summary>
    public static string Id { get; } =
        Base62.ToBase62(SHA256.HashData(Encoding.UTF8.GetBytes($"{Environment.MachineName}/{Environment.UserName}"))[..16]);
}
