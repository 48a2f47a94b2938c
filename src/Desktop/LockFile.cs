namespace Desktop;

/// <summary>A lock file that one program can hold. The system releases it when the program ends, even after a crash.</summary>
static class LockFile
{
    /// <returns>The lock, or null if another program holds it.</returns>
    /// <exception cref="IOException">The file can't be written, although no program holds the lock.</exception>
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
