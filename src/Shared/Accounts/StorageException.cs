/// <summary>
/// Thrown when the game can't write to its data folder because the disk is full, a quota is exceeded or the folder is
/// write-protected.
/// </summary>
public sealed class StorageException(Exception cause) : IOException("The game can't write its files.", cause)
{
    const int Full = 28, FullOnWindows = unchecked((int)0x80070070);

    /// <summary>
    /// Error codes for a read-only file system. Sandboxes use them, and systems make a disk read-only after a hardware error.
    /// </summary>
    const int OnlyRead = 30, OnlyReadOnWindows = unchecked((int)0x80070013);

    /// <summary>Error codes for an exceeded disk quota. Other users may still be able to write to the disk.</summary>
    const int ShareFull = 122, ShareFullOnMacs = 69, ShareFullOnWindows = unchecked((int)0x8007050F);

    /// <summary>
    /// Returns whether an error was caused by a full or write-protected disk, and not by the content of the file.
    /// </summary>
    public static bool IsCauseOf(Exception error) => error is StorageException or UnauthorizedAccessException
        || error is IOException
        {
            HResult: Full or FullOnWindows or OnlyRead or OnlyReadOnWindows or ShareFull or ShareFullOnMacs or ShareFullOnWindows,
        }
        || (error is AggregateException { InnerExceptions: var all } && all.Any(IsCauseOf));
}
