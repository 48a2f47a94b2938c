using Swingvale;

/// <summary>One of the daily gifts on the quest screen.</summary>
public sealed class UserDailyReward(DailyReward data)
{
    readonly RemainTime countdown = new(data.RemainTime);

    public DailyRewardType RewardType => data.RewardType;

    public int Count => data.Count;

    public int Point => data.Point;

    public DailyRewardState State { get; set; } = data.State;

    public TimeSpan RemainTime => countdown.Time;
}
