using System.Text.Json.Serialization;

namespace Server;

sealed class RewardBoxInventory
{
    public const int Slots = 4;

    public List<OwnedRewardBox> Held { get; set; } = [];

    public long LastSeq { get; set; }

    /// <summary>
    /// The last time at which the player used gems to open a box during its countdown. After that, the next box's countdown
    /// doesn't start automatically.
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

    [JsonIgnore] public int Left => DuelWinBoxLimits.MaxBoxes - Opened;

    /// <summary>If the current period of 24 hours is over, starts a new one and resets the number of opened boxes.</summary>
    public void Renew(DateTimeOffset now)
    {
        if (now < PeriodEnd)
            return;
        Opened = 0;
        PeriodEnd = now + Period;
    }
}
