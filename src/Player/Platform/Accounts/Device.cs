using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;
using Engine;
using G.Util;
using Swingvale;

namespace Tamrik;

/// <summary>What servers are told of the player's computer.</summary>
public static class Device
{
    public const MarketType Market = MarketType.GooglePlay;

    public static OsType Os =>
        OperatingSystem.IsWindows() ? OsType.Windows
        : OperatingSystem.IsMacOS() ? OsType.OSX
        : OperatingSystem.IsLinux() ? OsType.Linux
        : OsType.None;

    /// <summary>What kind of machine it is, as far as it matters for the picture.</summary>
    public static string Model =>
        $"{RuntimeInformation.OSArchitecture}{(App.Current.Platform.HasGraphicsCard ? GraphicsRules.CardMark : "")}";

    public static string OsVersion => RuntimeInformation.OSDescription;

    public static string Info => $"{OsVersion}|{Model}";

    /// <summary>The same at every start, and no name of anybody.</summary>
    public static string Id { get; } =
        Base62.ToBase62(SHA256.HashData(Encoding.UTF8.GetBytes($"{Environment.MachineName}/{Environment.UserName}"))[..16]);
}
