using System.Runtime.InteropServices;

namespace Native;

/// <summary>
/// Opening a window under X reads half a megabyte of text twice that tells which keys make an accented letter together. The
/// library keeps the result if it is given a folder. Has to be said before the window opens; a player's own wish counts more.
/// </summary>
static partial class ComposedKeys
{
    [LibraryImport("libc", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int setenv(string name, string value, int replace);

    public static void KeepIn(string folder)
    {
        if (OperatingSystem.IsLinux())
            setenv("XCOMPOSECACHE", folder, 0);
    }
}
