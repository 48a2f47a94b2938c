using System.Runtime.Versioning;

/// <summary>Prepares the folder with the player's accounts and settings. Players may have copied it from a backup.</summary>
static class PlayerFolder
{
    static readonly EnumerationOptions all = new()
    {
        RecurseSubdirectories = true,
        AttributesToSkip = FileAttributes.ReparsePoint,
    };

    /// <exception cref="IOException">The folder can't be created.</exception>
    /// <exception cref="UnauthorizedAccessException">The folder belongs to another user.</exception>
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

    /// <summary>
    /// Denies other users access to the folder, because it contains the ID that opens the player's account. This can fail on USB
    /// sticks and network drives, where the player may not be the owner of the folder.
    /// </summary>
    [UnsupportedOSPlatform("windows")]
    static void Close(string path)
    {
        try
        {
            File.SetUnixFileMode(path, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Engine.Log.Info($"{path} can't be hidden from other users: {error.Message}");
        }
    }

    /// <summary>Makes a file writable. Files that were copied from a disc or a locked folder can be read-only.</summary>
    static void Unlock(FileSystemInfo found)
    {
        try
        {
            found.Attributes &= ~FileAttributes.ReadOnly;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Engine.Log.Info($"{found.FullName} is read-only: {error.Message}"); // it may belong to root after a start with sudo
        }
    }
}
