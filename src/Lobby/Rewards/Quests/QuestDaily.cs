using Engine;
using Swingvale;
using SwingvaleGame;

/// <summary>The gifts of the day. They get ready one after the other, and each also brings points for the quest box.</summary>
public sealed class QuestDaily : Component
{
    PatientQuestion news = null!;

    public required Label TimeLb { get; init; }
    public required QuestDailyReward[] QuestDailyRewards { get; init; }

    internal QuestPopup Popup { get; set; } = null!;

    public void QuestDailyInit()
    {
        for (var i = 0; i < QuestDailyRewards.Length; i++)
        {
            QuestDailyRewards[i].Owner.SetActive(i < User.DailyRewards.Count);
            if (i < User.DailyRewards.Count)
                QuestDailyRewards[i].QuestDailyRewardInit(User.DailyRewards[i]);
        }
        TimeLb.Text = Common.GetRemindTimeStr(User.DailyRewardRemainTime.Time);
    }

    /// <summary>Each second. A wait that has ended, or a new day, brings other gifts.</summary>
    public void Tick()
    {
        TimeLb.Text = Common.GetRemindTimeStr(User.DailyRewardRemainTime.Time);
        if (Array.Exists(QuestDailyRewards, static gift => gift.HasChanged))
            QuestDailyInit();
        foreach (var gift in QuestDailyRewards)
            gift.Tick();
        news.Ask(User.DailyRewardRemainTime.IsOver
            || User.DailyRewards.Exists(gift => gift.State == DailyRewardState.Waiting && gift.RemainTime == TimeSpan.Zero));
    }

    protected override void OnCreated()
    {
        // On a new day a quest can be swapped again, too.
        news = new(() => this.Ask(new QuestUpdateInfoReq(), _ => Popup.ShowAnew(), showIndicator: false));
        foreach (var gift in QuestDailyRewards)
            gift.ItemBtn.Clicked = () => Take(gift);
    }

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
            var wrap = type == DailyRewardType.Box ? RewardWrap.Box(RewardBoxType.Daily_Box, 1) : RewardWrap.CardPack;
            Popup.ShowGain(answer, wrap, gift.ItemSpr, () =>
            {
                Popup.FlyPoints(points, gift.PointLb); // the box fills when they land
                Popup.AskForQuests();
                QuestDailyInit();
            });
        });
    }
}
