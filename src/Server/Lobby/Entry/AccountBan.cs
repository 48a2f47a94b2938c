using Swingvale;

namespace Server;

/// <summary>A player's ban. Until it ends, the player can't log in and all their requests are refused.</summary>
/// <param name="Until">The end of the ban, or null if it is permanent.</param>
sealed record AccountBan(BlockType Reason, DateTimeOffset? Until)
{
    public bool IsOver(DateTimeOffset now) => Until <= now;

    /// <summary>Returns the remaining time, or <see cref="TimeSpan.MaxValue"/> for a permanent ban.</summary>
    public TimeSpan Left(DateTimeOffset now) => Until is { } end ? end - now : TimeSpan.MaxValue;
}
