using System.Text.Json.Serialization;

namespace Server;

sealed class RewardBoxInventory
{
    public const int Slots = 4;

    public List<OwnedRewardBox> Held { get; set; } = [];

    public long LastSeq { get; set; }

    /// <summary>
    /// When the player last used gems to open a box during its countdown. After that, the player has to start the next countdown.
    /// Countdowns only start automatically if the previous one has ended by itself.
    /// </summary>
    public DateTimeOffset ClockStopped { get; set; }

    public WinBox WinBox { get; set; } = new();
}

/// <summary>A reward box in one of the slots in the lobby.</summary>
sealed class OwnedRewardBox
{
    /// <summary>Identifies the box in requests.</summary>
    public required long Seq { get; init; }

    public int Slot { get; init; }

    public required int BoxId { get; set; }

    public required RewardBoxContents Contents { get; init; }

    public DateTimeOffset Came { get; init; }

    /// <summary>When the box can be opened, or null if its countdown hasn't been started.</summary>
    public DateTimeOffset? OpensAt { get; set; }

    /// <summary>Whether the player has already watched a video to shorten the countdown.</summary>
    public bool WasQuickened { get; set; }
}

/// <summary>A reward box that players fill with stars by winning duels.</summary>
sealed class WinBox
{
    public static readonly TimeSpan Period = TimeSpan.FromDays(1);

    public int Stars { get; set; }

    public int Opened { get; set; }

    public DateTimeOffset PeriodEnd { get; set; }

    [JsonIgnore] public int Left => WinBoxLimits.MaxBoxes - Opened;

    /// <summary>Resets the number of opened boxes when the last period of 24 hours is over.</summary>
    public void Renew(DateTimeOffset now)
    {
        if (now < PeriodEnd)
            return;
        Opened = 0;
        PeriodEnd = now + Period;
    }
}
