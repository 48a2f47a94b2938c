using Swingvale;

/// <summary>A box in one of the player's places: locked, on its way to open, or ready.</summary>
public sealed class UserRewardBox(RewardBoxData data)
{
    readonly RemainTime countdown = new(data.RemainTime);

    /// <summary>What the server told of the box: its cards, its gold, and where it comes from.</summary>
    public RewardBoxData Data => data;

    /// <summary>Names the box in requests.</summary>
    public long Seq => data.RewardBoxSeq;

    public int BasicId => data.RewardBasicId;

    public int SlotNum => data.SlotIndex;

    public int StadiumId => data.StadiumId;

    /// <summary>Its clock hasn't been started.</summary>
    public bool IsLock { get; set; } = data.IsLocked;

    /// <summary>A video has shortened its time already.</summary>
    public bool AdFlag { get; set; } = data.AdFlag;

    /// <summary>The lobby has still to show how it arrives.</summary>
    public bool GetAni { get; set; }

    /// <summary>Time until it opens; for a locked box its full time, which doesn't run.</summary>
    public TimeSpan RemainTime
    {
        get => IsLock ? TimeSpan.FromSeconds(Row?.BoxCoolTime ?? 0) : countdown.Time;
        set => countdown.Time = value;
    }

    SwingvaleTable.RewardBasic? Row => Tables.RewardBasicTable.Item(BasicId);

    public bool IsOpenAble() => RemainTime <= TimeSpan.Zero;

    /// <summary>Its clock has run out since the servers told of it. They let the next box go on by itself.</summary>
    public bool HasRunOut => !IsLock && IsOpenAble() && data.RemainTime > TimeSpan.Zero;

    /// <summary>The gems that open it now.</summary>
    public int GetOpenCash() => Row is { } row ? BoxPrices.OpenCash(row, RemainTime) : 0;
}
