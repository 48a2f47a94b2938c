using System.Runtime.InteropServices;

namespace Native;

/// <summary>
/// Checks for the ICU library, which .NET needs for the rules of languages on Linux. Without this library, .NET ends the program
/// before the game can explain the problem.
/// </summary>
public static partial class IcuLibraryCheck
{
    public static bool IsMissing => OperatingSystem.IsLinux() && Load() == 0;

    /// <summary>Loads the ICU library with a function of .NET, and returns 0 if the library is missing.</summary>
    [LibraryImport("libSystem.Globalization.Native", EntryPoint = "GlobalizationNative_LoadICU")]
    private static partial int Load();
}
