using Engine;
using Swingvale;
using SwingvaleGame;

/// <summary>The popup with the quests, the quest box and the daily gifts.</summary>
public sealed class QuestPopup : Component, IPlayerDataListener
{
    public const string Path = "UI/Prefabs/Quest/QuestPopupUI";

    const float LeaveTime = 0.15f, MoveTime = 0.25f;

    /// <summary>The ballparks that unlock quest slots, with the texts for locked slots.</summary>
    static readonly (int StadiumId, SysMessageType Text)[] unlockingParks =
    [
        (QuestSlotRules.UnlockingParks[0], SysMessageType.Quest_Stadium_Channel2),
        (QuestSlotRules.UnlockingParks[1], SysMessageType.Quest_Stadium_Channel4),
    ];

    readonly HashSet<int> newQuests = [];
    List<QuestInfo> quests = [];
    bool isQuestChange;
    RetryBackoff nextQuest = null!;

    public required QuestReward QuestReward { get; init; }
    public required QuestDaily QuestDaily { get; init; }

    /// <summary>The slots for quests, from top to bottom.</summary>
    public required List<QuestItem> QuestItems { get; init; }

    public static void Open(QuestInfoRes answer) =>
        UIManager.Instance.Create<QuestPopup>(UIPanelName.Popup, Path)!.QuestInit(answer);

    public void QuestInit(QuestInfoRes answer)
    {
        StoreQuests(answer.QuestInfos, answer.IsQuestChange);
        Refresh();
        StartCoroutine(Process());
    }

    public void OnPlayerDataChanged()
    {
        Refresh();
        RequestQuests();
    }

    /// <summary>Requests the current quests, because only the servers keep track of their progress.</summary>
    public void RequestQuests() => this.Ask(new QuestInfoReq(), answer =>
    {
        StoreQuests(answer.QuestInfos, answer.IsQuestChange);
        ShowQuests();
    }, showIndicator: false);

    /// <summary>Updates everything with the data that was last received.</summary>
    public void Refresh()
    {
        QuestReward.QuestRewardInit();
        QuestDaily.QuestDailyInit();
        ShowQuests();
    }

    /// <summary>
    /// Shows a reward. If it only consists of gold and gems, they fly to the top bar. Otherwise, a separate screen reveals it.
    /// </summary>
    /// <param name="then">Called after this screen has closed, or immediately if there are only gold and gems.</param>
    public void ShowGain(IGrantedItems answer, BoxOrCardPack container, Widget from, Action then)
    {
        if (answer.Items?.Exists(static item => Currency.Of(item.ItemType) is null) ?? false)
        {
            RewardRevealScreen.Open(answer, container, then);
            return;
        }
        Currency.SetBurstForGains(CoinBurstSize.Large, from.Position);
        LobbyController.Current?.TopUI.GoldGemAni();
        then();
    }

    public void FlyPoints(int points, Widget from) =>
        FlyToWidgetAnimation.Fly(QuestItem.PointSpriteName, from.Position, QuestReward.GaugeIcon, points, () =>
        {
            if (this.Alive())
                QuestReward.Land();
        });

    public static void ShowBoxIsFull() => UIManager.Instance.ShowMessage(SysMessageType.Quest_NoticeDes);

    protected override void OnCreated()
    {
        QuestReward.Popup = QuestDaily.Popup = this;
        nextQuest = new(RequestQuests);
        foreach (var item in QuestItems)
        {
            item.RewardBtn.Clicked = () => OnClickReward(item);
            item.ResetBtn.Clicked = () => OnClickReset(item);
        }
    }

    protected override void OnHidden() => LobbyController.Current?.Home?.Setting();

    /// <summary>Stores the quests from a response, and saves that the player has seen them.</summary>
    void StoreQuests(List<QuestInfo>? list, bool canSwap)
    {
        (quests, isQuestChange) = (list ?? [], canSwap);
        newQuests.UnionWith(quests
            .ExceptBy(User.QuestNotice.LoadSeen(), static quest => (quest.QuestId, quest.UpdateTimeTick))
            .Select(static quest => quest.Index));
        User.QuestNotice.SaveData(quests.Select(static quest => (quest.QuestId, quest.UpdateTimeTick)));
        User.SetNewQuest();
    }

    public void ShowQuests()
    {
        var closed = unlockingParks.Where(place => !User.Stadiums.Exists(own => own.StadiumId == place.StadiumId)).ToArray();
        for (var i = 0; i < QuestItems.Count; i++)
        {
            var (item, place) = (QuestItems[i], i - quests.Count);
            item.Owner.SetActive(place < closed.Length);
            if (place < 0)
                item.Show(quests[i], newQuests.Contains(quests[i].Index));
            else if (place < closed.Length)
                item.ShowClose(closed[place].Text, closed[place].StadiumId);
            item.SetChangeBtn(isQuestChange);
        }
    }

    void OnClickReward(QuestItem item)
    {
        if (item.Data is not { } quest)
            return;
        if (QuestReward.IsFull)
        {
            ShowBoxIsFull();
            return;
        }
        this.Ask(new QuestRewardGetReq { QuestIndex = quest.Index }, answer =>
        {
            StoreQuests(answer.QuestInfos, isQuestChange);
            ShowGain(answer, BoxOrCardPack.CardPack, item.RewardIcon, () =>
            {
                FlyPoints(quest.QuestStarPoint, item.PointIcon);
                Remove(item);
            });
        });
    }

    /// <summary>Fades out a completed quest, and shows its slot again at the end of the list.</summary>
    void Remove(QuestItem item)
    {
        var row = item.Widget;
        item.RewardBtn.IsEnabled = false; // a second click would claim the reward of a quest that no longer exists
        row.FadeTo(0, LeaveTime).OnDone(() =>
        {
            QuestItems.Remove(item);
            QuestItems.Add(item);
            row.LocalPosition = QuestPopupLayout.GetPosition(QuestItems.Count - 1);
            for (var i = 0; i < QuestItems.Count - 1; i++)
                QuestItems[i].Owner.MoveTo(QuestPopupLayout.GetPosition(i), MoveTime).With(Ease.QuadOut);
            ShowQuests();
            QuestDaily.QuestDailyInit();
            row.FadeTo(1, MoveTime);
        });
    }

    void OnClickReset(QuestItem item)
    {
        if (item.Data is not { } quest)
            return;
        UIManager.Instance.CreateDefaultPopup(
            TextOf(SysMessageType.Quest_Swap),
            $"{TextOf(SysMessageType.Quest_ReplaceQuestInfo1)}\n{TextOf(SysMessageType.Quest_ReplaceQuestInfo2)}",
            DefaultPopupUI.ButtonType.YesNo, okCallback: () =>
                this.Ask(new QuestChangeReq { QuestIndex = quest.Index }, answer =>
            {
                StoreQuests(answer.QuestInfos, canSwap: false);
                ShowQuests();
            }));
    }

    IEnumerator<Wait> Process()
    {
        while (true)
        {
            yield return Wait.RealSeconds(1);
            QuestDaily.Tick();
            foreach (var item in QuestItems)
                item.Tick();
            nextQuest.SendIf(QuestItems.Exists(item => item.IsNextDue));
        }
    }
}
