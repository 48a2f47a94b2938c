using Engine;
using Swingvale;

/// <summary>One gift of the day: taken, ready, waited for, or still closed.</summary>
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

    /// <summary>The home page has noticed that the wait is over, or the servers have told the gifts again.</summary>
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
        PointLb.Show(reward.Point, "+0"); // as the quests write their points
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
