using System.Runtime.InteropServices;

namespace Native;

/// <summary>
/// Checks for the ICU library, which .NET needs for the rules of languages on Linux. Without this library, .NET ends the program
/// before the game can explain the problem.
/// </summary>
public static partial class IcuLibraryCheck
{
    public static bool IsMissing => OperatingSystem.IsLinux() && Load() == 0;

    /// <summary>The function with which .NET itself loads the library later.</summary>
    [LibraryImport("libSystem.Globalization.Native", EntryPoint = "GlobalizationNative_LoadICU")]
    private static partial int Load();
}
