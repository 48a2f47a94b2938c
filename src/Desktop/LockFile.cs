namespace Desktop;

/// <summary>A lock file that only one program can hold at a time. The system releases it when that program ends.</summary>
static class LockFile
{
    /// <summary>
    /// Takes the lock, or returns null if another program is using the lock file. Throws an <see cref="IOException"/> or
    /// <see cref="UnauthorizedAccessException"/> if the file can't be written.
    /// </summary>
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
