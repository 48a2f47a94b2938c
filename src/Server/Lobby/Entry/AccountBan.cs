using Swingvale;

namespace Server;

/// <summary>A ban that keeps a player from logging in.</summary>
/// <param name="Until">The end of the ban, or null if it is permanent.</param>
sealed record AccountBan(BlockType Reason, DateTimeOffset? Until)
{
    public bool IsOver(DateTimeOffset now) => Until <= now;

    /// <returns>The remaining time, or <see cref="TimeSpan.MaxValue"/> for a permanent ban.</returns>
    public TimeSpan Left(DateTimeOffset now) => Until is { } end ? end - now : TimeSpan.MaxValue;
}
