using System.Text.Json.Serialization;

namespace Server;

/// <summary>The boxes that wait in the lobby, and the stars for the win box.</summary>
sealed class BoxShelf
{
    public const int Slots = 4;

    public List<HeldBox> Held { get; set; } = [];

    /// <summary>The number of the last box that came.</summary>
    public long LastSeq { get; set; }

    /// <summary>When gems last opened a box whose clock still ran. The player was there, and can start the next.</summary>
    public DateTimeOffset ClockStopped { get; set; }

    public WinBox WinBox { get; set; } = new();
}

/// <summary>A box in a slot of the lobby.</summary>
sealed class HeldBox
{
    /// <summary>Names the box in requests.</summary>
    public required long Seq { get; init; }

    public int Slot { get; init; }

    public required int BoxId { get; set; }

    public required BoxContents Contents { get; init; }

    public DateTimeOffset Came { get; init; }

    /// <summary>When it can be opened; null while its clock hasn't been started.</summary>
    public DateTimeOffset? OpensAt { get; set; }

    /// <summary>A video has shortened the wait already.</summary>
    public bool WasQuickened { get; set; }
}

/// <summary>The box that stars of won duels fill. Their number in a period is limited.</summary>
sealed class WinBox
{
    public static readonly TimeSpan Period = TimeSpan.FromDays(1);

    public int Stars { get; set; }

    /// <summary>Boxes opened in this period.</summary>
    public int Opened { get; set; }

    public DateTimeOffset PeriodEnd { get; set; }

    [JsonIgnore] public int Left => WinBoxLimits.Boxes - Opened;

    /// <summary>Begins a new period when the old one is over. Stars that were won stay.</summary>
    public void Renew(DateTimeOffset now)
    {
        if (now < PeriodEnd)
            return;
        Opened = 0;
        PeriodEnd = now + Period;
    }
}
