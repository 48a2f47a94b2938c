using Swingvale;
using SwingvaleGame;

/// <summary>Quests, their box, and the gifts of the day.</summary>
public partial class UserData
{
    public int QuestBoxStadiumId { get; set; }

    public int QuestBoxPoint { get; set; }

    /// <summary>The points that fill the quest box.</summary>
    public int QuestBoxMaxPoint { get; set; }

    /// <summary>The box that waits behind the quests.</summary>
    public int QuestBoxRewardBasicId { get; set; }

    /// <summary>A finished quest waits for its reward to be taken.</summary>
    public bool IsQuestReward { get; set; }

    public List<QuestSlimInfo> QuestSlimInfos { get; private set; } = [];

    /// <summary>There is a quest that the player hasn't looked at.</summary>
    public bool IsNewQuest { get; set; }

    /// <summary>An empty place counts down to its next quest.</summary>
    public bool CheckNextQuest { get; set; }

    public RemainTime NextQuestRemainTime { get; } = new();

    public RemainTime DailyRewardRemainTime { get; } = new();

    public List<UserDailyReward> DailyRewards { get; private set; } = [];

    /// <summary>How many things wait in the quests: a full box, a finished quest, gifts, and new quests.</summary>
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

    /// <param name="rewards">Null leaves them as they were.</param>
    public void SetDailyRewards(List<DailyReward>? rewards, TimeSpan remainTime)
    {
        DailyRewardRemainTime.Time = remainTime;
        if (rewards is not null)
            DailyRewards = [.. rewards.Select(reward => new UserDailyReward(reward))];
    }

    /// <summary>Compares the quests with those that the player has seen last. Without a new one it waits for the next.</summary>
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
        /// <summary>Its reward waits.</summary>
        public bool IsDone => quest.QuestId > 0 && quest.Value >= quest.ConditionValue;
    }
}
