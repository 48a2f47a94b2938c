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

    /// <summary>The type of computer: its processor architecture, and whether it has a graphics card.</summary>
    public static string Model =>
        $"{RuntimeInformation.OSArchitecture}{(App.Current.Platform.HasGraphicsCard ? GraphicsDefaults.GraphicsCardSuffix : "")}";

    public static string OsVersion => RuntimeInformation.OSDescription;

    public static string Info => $"{OsVersion}|{Model}";

    /// <summary>An anonymous ID, which is a hash of the computer's name and the user's name.</summary>
    public static string Id { get; } =
        Base62.ToBase62(SHA256.HashData(Encoding.UTF8.GetBytes($"{Environment.MachineName}/{Environment.UserName}"))[..16]);
}
