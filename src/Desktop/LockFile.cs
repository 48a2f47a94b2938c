namespace Desktop;

/// <summary>A lock file that only one program can hold at a time. The system releases it when that program ends.</summary>
static class LockFile
{
    /// <summary>Takes the lock. Returns null if another program is using the lock file.</summary>
    /// <exception cref="IOException">Thrown if the disk is full or write-protected.</exception>
    /// <exception cref="UnauthorizedAccessException">Thrown if the player isn't allowed to write the file.</exception>
    public static FileStream? AcquireOrNull(string file) => Open(file, FileAccess.ReadWrite, FileShare.None);

    /// <summary>Returns whether a program holds the lock. Several programs can check this at the same time.</summary>
    public static bool IsLocked(string file)
    {
        using var stream = Open(file, FileAccess.Read, FileShare.Read);
        return stream is null;
    }

    static FileStream? Open(string file, FileAccess access, FileShare share)
    {
        try
        {
            return new(file, FileMode.OpenOrCreate, access, share);
        }
        catch (IOException error) when (!StorageException.IsCauseOf(error))
        {
            return null;
        }
    }
}
