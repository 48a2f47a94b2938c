using Engine;
using Swingvale;
using SwingvaleGame;

/// <summary>The daily gifts in the quest popup. Each gift also gives points for the quest box.</summary>
public sealed class QuestDaily : Component
{
    RetryBackoff giftUpdate = null!;

    public required Label TimeLb { get; init; }

    public required HorizontalStack Line { get; init; }

    public required Func<QuestDailyReward> MakeGift { get; init; }

    public List<QuestDailyReward> QuestDailyRewards { get; } = [];

    internal QuestPopup Popup { get; set; } = null!;

    public void QuestDailyInit()
    {
        while (QuestDailyRewards.Count < User.DailyRewards.Count)
        {
            var gift = MakeGift();
            gift.ItemBtn.Clicked = () => Claim(gift);
            QuestDailyRewards.Add(gift);
        }
        for (var i = 0; i < QuestDailyRewards.Count; i++)
        {
            QuestDailyRewards[i].Owner.SetActive(i < User.DailyRewards.Count);
            if (i < User.DailyRewards.Count)
                QuestDailyRewards[i].QuestDailyRewardInit(User.DailyRewards[i]);
        }
        Line.Arrange();
        TimeLb.Text = Common.GetRemindTimeStr(User.DailyRewardRemainTime.Time);
    }

    /// <summary>Updates the countdowns, and requests new gifts when a countdown is over. Called once a second.</summary>
    public void Tick()
    {
        TimeLb.Text = Common.GetRemindTimeStr(User.DailyRewardRemainTime.Time);
        if (QuestDailyRewards.Exists(static gift => gift.HasChanged))
            QuestDailyInit();
        foreach (var gift in QuestDailyRewards)
            gift.Tick();
        giftUpdate.SendIf(User.DailyRewardRemainTime.IsOver
            || User.DailyRewards.Exists(gift => gift.State == DailyRewardState.Waiting && gift.RemainTime == TimeSpan.Zero));
    }

    /// <summary>Creates the request that loads new daily gifts when a countdown ends.</summary>
    protected override void OnCreated() =>
        giftUpdate = new(() => this.Ask(new QuestUpdateInfoReq(), _ => Popup.OnPlayerDataChanged(), showIndicator: false));

    void Claim(QuestDailyReward gift)
    {
        if (QuestReward.IsFull)
        {
            QuestPopup.ShowBoxIsFull();
            return;
        }
        var (type, points) = (gift.Data!.RewardType, gift.Data.Point);
        this.Ask(new DailyRewardGetReq(), answer =>
        {
            var container = type == DailyRewardType.Box
                ? BoxOrCardPack.Box(RewardBoxType.Daily_Box, 1)
                : BoxOrCardPack.CardPack;
            Popup.ShowGain(answer, container, gift.ItemSpr, () =>
            {
                Popup.FlyPoints(points, gift.PointLb); // updates the quest box when the points arrive
                Popup.RequestQuests();
                QuestDailyInit();
            });
        });
    }
}
