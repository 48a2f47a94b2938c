using Swingvale;

namespace Server;

/// <summary>A player who must stay outside.</summary>
/// <param name="Until">None for good.</param>
sealed record Block(BlockType Reason, DateTimeOffset? Until)
{
    public bool IsOver(DateTimeOffset now) => Until <= now;

    /// <returns>The longest possible time for good.</returns>
    public TimeSpan Left(DateTimeOffset now) => Until is { } end ? end - now : TimeSpan.MaxValue;
}
