using Swingvale;
using SwingvaleGame;

/// <summary>The player's quests, the quest box and the daily gifts.</summary>
public partial class UserData
{
    public int QuestBoxStadiumId { get; set; }

    public int QuestBoxPoint { get; set; }

    public int QuestBoxMaxPoint { get; set; }

    /// <summary>The ID of the box that the player gets for the quest points.</summary>
    public int QuestBoxRewardBasicId { get; set; }

    /// <summary>Whether the reward of a finished quest can be collected.</summary>
    public bool IsQuestReward { get; set; }

    public List<QuestSlimInfo> QuestSlimInfos { get; private set; } = [];

    public bool IsNewQuest { get; set; }

    /// <summary>Whether an empty slot is counting down to its next quest.</summary>
    public bool CheckNextQuest { get; set; }

    public RemainTime NextQuestRemainTime { get; } = new();

    public RemainTime DailyRewardRemainTime { get; } = new();

    public List<UserDailyReward> DailyRewards { get; private set; } = [];

    /// <summary>The number on the quest badge: a full box, a finished quest, daily gifts and new quests.</summary>
    public int QuestNoticeCount =>
        (QuestBoxPoint >= QuestBoxMaxPoint ? 1 : 0)
        + (IsQuestReward ? 1 : 0)
        + DailyRewards.Count(reward => reward.State == DailyRewardState.CanReward)
        + (IsNewQuest ? 1 : 0);

    public void SetQuestUpdateInfo(QuestUpdateInfoRes answer)
    {
        IsQuestReward = answer.IsQuestReward;
        SetDailyRewards(answer.DailyRewards, answer.DailyRewardRemainTime);
    }

    void SetQuests(List<QuestInfo>? quests)
    {
        quests ??= [];
        IsQuestReward = quests.Exists(static quest => quest.IsDone);
        QuestSlimInfos = quests.ConvertAll(static quest => new QuestSlimInfo
        {
            QuestId = quest.QuestId,
            UpdateTimeTick = quest.UpdateTimeTick,
            NextQuestTime = quest.NextQuestTime,
        });
        SetNewQuest();
    }

    /// <param name="rewards">The gifts, or null if they haven't changed.</param>
    public void SetDailyRewards(List<DailyReward>? rewards, TimeSpan remainTime)
    {
        DailyRewardRemainTime.Time = remainTime;
        if (rewards is not null)
            DailyRewards = [.. rewards.Select(reward => new UserDailyReward(reward))];
    }

    /// <summary>Checks for unseen quests. If there are none, starts the countdown to the next quest.</summary>
    public void SetNewQuest()
    {
        IsNewQuest = QuestSlimInfos.Where(static quest => quest.QuestId > 0)
            .ExceptBy(QuestNotice.LoadSeen(), static quest => (quest.QuestId, quest.UpdateTimeTick)).Any();
        var soonest = QuestSlimInfos.Select(static quest => quest.NextQuestTime)
            .Where(static wait => wait > TimeSpan.Zero).DefaultIfEmpty().Min();
        CheckNextQuest = soonest > TimeSpan.Zero && !IsNewQuest;
        if (CheckNextQuest)
            NextQuestRemainTime.Time = soonest;
    }

    void SetQuests(UserDataLoadRes answer)
    {
        QuestBoxStadiumId = answer.QuestBoxStadiumId;
        QuestBoxMaxPoint = answer.QuestBoxMaxPoint;
        QuestBoxPoint = answer.QuestBoxPoint;
        QuestBoxRewardBasicId = answer.QuestBoxRewardBasicId;
        QuestSlimInfos = answer.QuestSlimInfos ?? [];
        SetNewQuest();
    }
}

public static class DoneQuests
{
    extension(QuestInfo quest)
    {
        /// <summary>Whether the quest is finished and its reward can be collected.</summary>
        public bool IsDone => quest.QuestId > 0 && quest.Value >= quest.ConditionValue;
    }
}
