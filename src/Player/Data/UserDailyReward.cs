using Swingvale;

/// <summary>One of today's gifts for quests.</summary>
public sealed class UserDailyReward(DailyReward data)
{
    readonly RemainTime countdown = new(data.RemainTime);

    public DailyRewardType RewardType => data.RewardType;

    public int Count => data.Count;

    /// <summary>Points for the quest box.</summary>
    public int Point => data.Point;

    public DailyRewardState State { get; set; } = data.State;

    public TimeSpan RemainTime => countdown.Time;
}
