using Swingvale;

/// <summary>A reward box in one of the player's slots.</summary>
public sealed class UserRewardBox(RewardBoxData data)
{
    readonly RemainTime countdown = new(data.RemainTime);

    /// <summary>The box's data from the server, including a preview of its contents.</summary>
    public RewardBoxData Data => data;

    /// <summary>The number that identifies the box in requests.</summary>
    public long Seq => data.RewardBoxSeq;

    public int BasicId => data.RewardBasicId;

    public int SlotNum => data.SlotIndex;

    public int StadiumId => data.StadiumId;

    /// <summary>Whether the box's countdown hasn't been started yet.</summary>
    public bool IsLock { get; set; } = data.IsLocked;

    /// <summary>Whether the player has already shortened the countdown with a video.</summary>
    public bool AdFlag { get; set; } = data.AdFlag;

    /// <summary>Whether the lobby hasn't animated the box's arrival yet.</summary>
    public bool GetAni { get; set; }

    /// <summary>The time until the box can be opened. For a locked box, this is its full countdown.</summary>
    public TimeSpan RemainTime
    {
        get => IsLock ? TimeSpan.FromSeconds(Row?.BoxCoolTime ?? 0) : countdown.Time;
        set => countdown.Time = value;
    }

    SwingvaleTable.RewardBasic? Row => Tables.RewardBasicTable.Item(BasicId);

    public bool IsOpenAble() => RemainTime <= TimeSpan.Zero;

    /// <summary>Whether the countdown was started and is over.</summary>
    public bool IsReady => !IsLock && IsOpenAble();

    /// <summary>Whether the countdown has ended since the server's last update. The next box's countdown then starts.</summary>
    public bool HasCountdownEnded => IsReady && data.RemainTime > TimeSpan.Zero;

    /// <summary>Returns the gems needed to open the box now.</summary>
    public int GetOpenCash() => Row is { } row ? BoxOpeningPriceCalculator.GetOpenPrice(row, RemainTime) : 0;
}
