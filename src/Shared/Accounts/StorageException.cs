/// <summary>Thrown when the game can't write its files, for example because the disk is full or read-only.</summary>
public sealed class StorageException(Exception cause) : IOException("The game can't write its files.", cause)
{
    const int DiskFull = 28, DiskFullOnWindows = unchecked((int)0x80070070);

    /// <summary>The error codes for writing to a read-only disk.</summary>
    const int ReadOnly = 30, ReadOnlyOnWindows = unchecked((int)0x80070013);

    const int QuotaExceeded = 122, QuotaExceededOnMacs = 69, QuotaExceededOnWindows = unchecked((int)0x8007050F);

    /// <summary>Returns whether an error was caused by a full or read-only disk, a quota or missing access rights.</summary>
    public static bool IsCauseOf(Exception error) => error is StorageException or UnauthorizedAccessException
        || error is IOException
        {
            HResult: DiskFull or DiskFullOnWindows or ReadOnly or ReadOnlyOnWindows
                or QuotaExceeded or QuotaExceededOnMacs or QuotaExceededOnWindows,
        }
        || (error is AggregateException { InnerExceptions: var inner } && inner.Any(IsCauseOf));
}
