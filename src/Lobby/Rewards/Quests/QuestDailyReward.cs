using Engine;
using Swingvale;

/// <summary>A daily gift. It is claimed, available, counting down or locked.</summary>
public sealed class QuestDailyReward : Component
{
    DailyRewardState shown;

    public required Image Back { get; init; }
    public required Image ItemSpr { get; init; }
    public required Label NameLb { get; init; }
    public required Label PointLb { get; init; }
    public required Button ItemBtn { get; init; }
    public required Widget CompleteObj { get; init; }
    public required Label TimeLb { get; init; }
    public required Widget Padlock { get; init; }

    public UserDailyReward? Data { get; private set; }

    public bool IsCanReward => Data is { State: DailyRewardState.CanReward };

    /// <summary>Whether the gift has changed since it was last shown.</summary>
    public bool HasChanged => Data is { } reward && (reward.State != shown || !User.DailyRewards.Contains(reward));

    public void QuestDailyRewardInit(UserDailyReward reward)
    {
        (Data, shown) = (reward, reward.State);
        CompleteObj.SetActive(reward.State == DailyRewardState.AlreadyRewarded);
        ItemBtn.SetActive(IsCanReward);
        ItemBtn.SetLook(QuestReward.IsFull ? ButtonLook.Plain : ButtonLook.Confirm);
        TimeLb.Parent!.SetActive(reward.State == DailyRewardState.Waiting);
        Padlock.SetActive(reward.State is DailyRewardState.Locked or DailyRewardState.None);
        Back.SpriteName = IsCanReward && !QuestReward.IsFull ? "tile_sun" : "tile_cream";
        PointLb.Show(reward.Point, "+0");
        if (Tables.QuestDailyRewardBasicTable.Item((int)reward.RewardType - 1) is { } row)
        {
            NameLb.Text = $"{TextOf((SysMessageType)row.ItemNameId)} ×{reward.Count:n0}";
            ItemSpr.SetPicture("Texture/Quest/" + row.ItemResource);
        }
        Tick();
    }

    public void Tick()
    {
        if (Data is { State: DailyRewardState.Waiting } reward)
            TimeLb.Text = Common.GetRemindTimeStr(reward.RemainTime);
    }
}
