using Swingvale;

namespace Server;

/// <summary>How far the player is in cups, battle royale and the challenge.</summary>
sealed class ModeBook
{
    /// <summary>The last day on which a match that was cut short was paid back.</summary>
    public DateTime PaidBackOn { get; set; }

    public Dictionary<TournamentType, Victories> Cups { get; set; } = [];

    /// <summary>The first round of the masters' cup is won.</summary>
    public bool HasMastersTicket { get; set; }

    /// <summary>By ballpark.</summary>
    public Dictionary<int, RoyaleBox> RoyaleBoxes { get; set; } = [];

    public ChallengeDay Challenge { get; set; } = new();
}

/// <summary>The player's challenge of a day.</summary>
sealed class ChallengeDay
{
    public DateTime Date { get; set; }

    /// <summary>Runs that were begun.</summary>
    public int Runs { get; set; }

    /// <summary>Runs that a video has paid for.</summary>
    public int VideoRuns { get; set; }

    public long BestPoint { get; set; }

    public long Gold { get; set; }

    public int Gems { get; set; }

    /// <summary>The player's own batter who may run though the day has chosen others; 0 for none.</summary>
    public int Guest { get; set; }

    /// <summary>The end of the last day on which the player ran, until they have taken its reward.</summary>
    public FinishedChallenge? Finished { get; set; }

    /// <summary>The last day whose reward they have taken.</summary>
    public FinishedChallenge? Taken { get; set; }
}

/// <param name="BoxId">0 for none.</param>
sealed record FinishedChallenge(DateTime Date, int Rank, long Point, int BoxId);
