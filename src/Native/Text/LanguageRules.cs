using System.Runtime.InteropServices;

namespace Native;

/// <summary>
/// On Linux they lie in the system's library libicu. Without it .NET ends the program as soon as it needs them, be it to write an
/// error, and tells a player of configuration flags.
/// </summary>
public static partial class LanguageRules
{
    public static bool AreMissing => OperatingSystem.IsLinux() && Load() == 0;

    /// <summary>What .NET itself calls later.</summary>
    [LibraryImport("libSystem.Globalization.Native", EntryPoint = "GlobalizationNative_LoadICU")]
    private static partial int Load();
}
