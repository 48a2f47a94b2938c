using Swingvale;

namespace Server;

/// <summary>A player's progress in cups, battle royale and the challenge.</summary>
sealed class GameModeProgress
{
    /// <summary>The last day on which the player got a refund for an interrupted match.</summary>
    public DateTime PaidBackOn { get; set; }

    public Dictionary<TournamentType, CupProgress> Cups { get; set; } = [];

    /// <summary>Whether the player has a ticket for the last round of the Masters Cup, won in the first round.</summary>
    public bool HasMastersTicket { get; set; }

    /// <summary>The reward boxes that players fill with stars from battle royales, by ballpark ID.</summary>
    public Dictionary<int, RoyaleBox> RoyaleBoxes { get; set; } = [];

    public DailyChallengeProgress Challenge { get; set; } = new();
}

/// <summary>A player's attempts at the challenge of one day, and the results of earlier days.</summary>
sealed class DailyChallengeProgress
{
    public DateTime Date { get; set; }

    /// <summary>Number of attempts started, not counting the one for watching a video.</summary>
    public int Runs { get; set; }

    public int VideoRuns { get; set; }

    public long BestPoint { get; set; }

    public long Gold { get; set; }

    public int Gems { get; set; }

    /// <summary>The player's own batter who replaces one of the day's batters, or 0.</summary>
    public int Guest { get; set; }

    /// <summary>The result of an earlier day, or null if there is none or the player has already claimed it.</summary>
    public DailyChallengeResult? Finished { get; set; }

    /// <summary>The last result that the player has claimed, or null.</summary>
    public DailyChallengeResult? Taken { get; set; }
}

/// <param name="BoxId">The reward box, or 0 for none.</param>
sealed record DailyChallengeResult(DateTime Date, int Rank, long Point, int BoxId);
