using System.Runtime.InteropServices;

namespace Native;

/// <summary>
/// Checks for the ICU library, from which .NET gets the rules of languages on Linux. If it is missing, .NET ends the program as
/// soon as it needs them, even to write an error message, and only mentions configuration flags.
/// </summary>
public static partial class IcuLibrary
{
    public static bool IsMissing => OperatingSystem.IsLinux() && Load() == 0;

    /// <summary>The function with which .NET itself loads the library later.</summary>
    [LibraryImport("libSystem.Globalization.Native", EntryPoint = "GlobalizationNative_LoadICU")]
    private static partial int Load();
}
