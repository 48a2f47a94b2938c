using Engine;
using Swingvale;
using SwingvaleGame;

/// <summary>
/// The daily gifts in the quest popup. They become available one after another. Each one also gives points for the quest box.
/// </summary>
public sealed class QuestDaily : Component
{
    RetryBackoff news = null!;

    public required Label TimeLb { get; init; }

    /// <summary>Arranges the gifts in a row.</summary>
    public required HorizontalStack Line { get; init; }

    /// <summary>Creates the widget for a gift.</summary>
    public required Func<QuestDailyReward> MakeGift { get; init; }

    public List<QuestDailyReward> QuestDailyRewards { get; } = [];

    internal QuestPopup Popup { get; set; } = null!;

    public void QuestDailyInit()
    {
        while (QuestDailyRewards.Count < User.DailyRewards.Count)
        {
            var gift = MakeGift();
            gift.ItemBtn.Clicked = () => Take(gift);
            QuestDailyRewards.Add(gift);
        }
        for (var i = 0; i < QuestDailyRewards.Count; i++)
        {
            QuestDailyRewards[i].Owner.SetActive(i < User.DailyRewards.Count);
            if (i < User.DailyRewards.Count)
                QuestDailyRewards[i].QuestDailyRewardInit(User.DailyRewards[i]);
        }
        Line.Lay();
        TimeLb.Text = Common.GetRemindTimeStr(User.DailyRewardRemainTime.Time);
    }

    /// <summary>
    /// Updates the countdowns. Called once a second. When a countdown is over, the current gifts are requested.
    /// </summary>
    public void Tick()
    {
        TimeLb.Text = Common.GetRemindTimeStr(User.DailyRewardRemainTime.Time);
        if (QuestDailyRewards.Exists(static gift => gift.HasChanged))
            QuestDailyInit();
        foreach (var gift in QuestDailyRewards)
            gift.Tick();
        news.Ask(User.DailyRewardRemainTime.IsOver
            || User.DailyRewards.Exists(gift => gift.State == DailyRewardState.Waiting && gift.RemainTime == TimeSpan.Zero));
    }

    /// <summary>
    /// Updates the whole popup when new gifts arrive, because on a new day the player can also swap a quest again.
    /// </summary>
    protected override void OnCreated() =>
        news = new(() => this.Ask(new QuestUpdateInfoReq(), _ => Popup.OnPlayerDataChanged(), showIndicator: false));

    void Take(QuestDailyReward gift)
    {
        if (QuestReward.IsFull)
        {
            QuestPopup.TellBoxIsFull();
            return;
        }
        var (type, points) = (gift.Data!.RewardType, gift.Data.Point);
        this.Ask(new DailyRewardGetReq(), answer =>
        {
            var wrap = type == DailyRewardType.Box ? RewardContainer.Box(RewardBoxType.Daily_Box, 1) : RewardContainer.CardPack;
            Popup.ShowGain(answer, wrap, gift.ItemSpr, () =>
            {
                Popup.FlyPoints(points, gift.PointLb); // the quest box is updated when they arrive
                Popup.AskForQuests();
                QuestDailyInit();
            });
        });
    }
}
