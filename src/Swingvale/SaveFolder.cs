using System.Runtime.Versioning;

/// <summary>Creates the folder for the saved game, and makes its files writable if they are read-only.</summary>
static class SaveFolder
{
    static readonly EnumerationOptions allFiles = new()
    {
        RecurseSubdirectories = true,
        AttributesToSkip = FileAttributes.ReparsePoint,
    };

    /// <summary>
    /// Creates the folder if necessary, and makes its files writable. If possible, denies other users access to the folder.
    /// Throws an <see cref="IOException"/> or <see cref="UnauthorizedAccessException"/> if the folder can't be created.
    /// </summary>
    public static void Open(string path)
    {
        Directory.CreateDirectory(path);
        if (!OperatingSystem.IsWindows())
            RestrictAccess(path);
        foreach (var entry in new DirectoryInfo(path).EnumerateFileSystemInfos("*", allFiles))
        {
            if (entry.Attributes.HasFlag(FileAttributes.ReadOnly))
                ClearReadOnly(entry);
        }
    }

    /// <summary>Denies other users access, because the folder contains the secret ID for the player's account.</summary>
    [UnsupportedOSPlatform("windows")]
    static void RestrictAccess(string path)
    {
        try
        {
            File.SetUnixFileMode(path, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // On a USB stick or network drive, the player may not be allowed to change the folder's permissions.
            Engine.Log.Info($"{path} can't be hidden from other users: {error.Message}");
        }
    }

    static void ClearReadOnly(FileSystemInfo entry)
    {
        try
        {
            entry.Attributes &= ~FileAttributes.ReadOnly;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Engine.Log.Info($"{entry.FullName} is read-only: {error.Message}");
        }
    }
}
