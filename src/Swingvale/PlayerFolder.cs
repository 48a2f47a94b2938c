using System.Runtime.Versioning;

/// <summary>Where a player's accounts and settings lie. They may copy it away, and back.</summary>
static class PlayerFolder
{
    static readonly EnumerationOptions all = new()
    {
        RecurseSubdirectories = true,
        AttributesToSkip = FileAttributes.ReparsePoint,
    };

    /// <exception cref="IOException">There can't be such a folder.</exception>
    /// <exception cref="UnauthorizedAccessException">It is somebody else's.</exception>
    public static void Open(string path)
    {
        Directory.CreateDirectory(path);
        if (!OperatingSystem.IsWindows())
            Close(path);
        foreach (var found in new DirectoryInfo(path).EnumerateFileSystemInfos("*", all))
        {
            if (found.Attributes.HasFlag(FileAttributes.ReadOnly))
                Unlock(found);
        }
    }

    /// <summary>The player's pass lies there. On sticks and shared drives folders may belong to nobody who plays.</summary>
    [UnsupportedOSPlatform("windows")]
    static void Close(string path)
    {
        try
        {
            File.SetUnixFileMode(path, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Engine.Log.Info($"{path} stays open to others: {error.Message}");
        }
    }

    /// <summary>What comes back from a disc or a locked copy can only be read.</summary>
    static void Unlock(FileSystemInfo found)
    {
        try
        {
            found.Attributes &= ~FileAttributes.ReadOnly;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Engine.Log.Info($"{found.FullName} stays as it is: {error.Message}"); // such as root's, after a start with sudo
        }
    }
}
