/// <summary>Nothing can be saved where the game keeps its files: the disk is full, or the place is protected.</summary>
public sealed class NoRoomException(Exception cause) : IOException("The game's own files can't be written.", cause)
{
    /// <summary>As the systems report it: Linux and macOS by the first number, Windows by the second.</summary>
    const int Full = 28, FullOnWindows = unchecked((int)0x80070070);

    /// <summary>True when a file couldn't be written for this reason, however good its source is.</summary>
    public static bool IsBehind(Exception error) => error is NoRoomException or UnauthorizedAccessException
        || error is IOException { HResult: Full or FullOnWindows }
        || (error is AggregateException { InnerExceptions: var all } && all.Any(IsBehind));
}
