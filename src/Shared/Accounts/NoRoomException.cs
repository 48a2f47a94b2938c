/// <summary>
/// Nothing can be saved where the game keeps its files: the disk is full, or the player's share of it, or the place is protected.
/// </summary>
public sealed class NoRoomException(Exception cause) : IOException("The game's own files can't be written.", cause)
{
    const int Full = 28, FullOnWindows = unchecked((int)0x80070070);

    /// <summary>A sandbox may allow no more, and systems go on like this after a fault of the disk.</summary>
    const int OnlyRead = 30, OnlyReadOnWindows = unchecked((int)0x80070013);

    /// <summary>Others may still write there: the player has used up their share.</summary>
    const int ShareFull = 122, ShareFullOnMacs = 69, ShareFullOnWindows = unchecked((int)0x8007050F);

    /// <summary>True when a file couldn't be written for this reason, however good its source is.</summary>
    public static bool IsBehind(Exception error) => error is NoRoomException or UnauthorizedAccessException
        || error is IOException
        {
            HResult: Full or FullOnWindows or OnlyRead or OnlyReadOnWindows or ShareFull or ShareFullOnMacs or ShareFullOnWindows,
        }
        || (error is AggregateException { InnerExceptions: var all } && all.Any(IsBehind));
}
