using Engine;
using Swingvale;
using SwingvaleGame;

/// <summary>The gifts of the day. They get ready one after the other, and each also brings points for the quest box.</summary>
public sealed class QuestDaily : Component
{
    PatientQuestion news = null!;

    public required Label TimeLb { get; init; }

    /// <summary>Holds the gifts side by side, however many there are.</summary>
    public required LineUp Line { get; init; }

    /// <summary>Builds the place of one gift there.</summary>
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

    /// <summary>Each second. A wait that has ended, or a new day, brings other gifts.</summary>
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

    /// <summary>The news are for the whole window: on a new day a quest can be swapped again, too.</summary>
    protected override void OnCreated() =>
        news = new(() => this.Ask(new QuestUpdateInfoReq(), _ => Popup.ShowAnew(), showIndicator: false));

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
