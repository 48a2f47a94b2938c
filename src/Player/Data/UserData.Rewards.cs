using Swingvale;
using SwingvaleGame;

/// <summary>The player's boxes, quests, daily gifts, and videos that are watched for rewards.</summary>
public partial class UserData
{
    public const int BoxSlotCount = 4;

    public List<UserRewardBox> RewardBoxes { get; internal set; } = [];

    /// <summary>Whether an opened box's countdown had ended since the last update. The next countdown then starts.</summary>
    internal bool HasNextBoxStarted { get; set; }

    public BoxNotice BoxNotice { get; } = new();

    public int WinBoxStarCount
    {
        get;
        set
        {
            StarAni.Add(value - field);
            StarAni.Set = StarAni.Num > 0; // only gains are animated, not stars that were used to open a box
            field = value;
        }
    }

    /// <summary>The number of boxes for won duels that the player can still open in this period of 24 hours.</summary>
    public int WinBoxRemainCount { get; set; }

    public RemainTime WinBoxRemainTime { get; } = new();

    public int HomeAdRewardAbleCount
    {
        get;
        set
        {
            if (value > field)
                (HomeAdMaxGold, HomeAdRewardedGold) = (HomeAdGold > 0 ? HomeAdGold * value : HomeAdMaxGold, 0);
            field = value;
        }
    }

    public RemainTime HomeAdRemainTime { get; } = new();

    /// <summary>The ID of the ballpark whose picture is on the video button of the home page.</summary>
    public int HomeAdStadiumId { get; set; }

    /// <summary>The gold earned today from videos on the home page, out of <see cref="HomeAdMaxGold"/>.</summary>
    public long HomeAdRewardedGold { get; set; }

    public long HomeAdMaxGold { get; set; }

    /// <summary>The gold for the next video on the home page, or 0 if no video is left today.</summary>
    public long HomeAdGold =>
        HomeAdRewardAbleCount > 0 ? (HomeAdMaxGold - HomeAdRewardedGold) / HomeAdRewardAbleCount : 0;

    public int ShopAdRewardAbleCount { get; set; }

    public RemainTime ShopAdRemainTime { get; } = new();

    public int BoxAdRewardAbleCount { get; set; }

    public RemainTime BoxAdRemainTime { get; } = new();

    /// <summary>The time that a video takes off a box's countdown, in minutes.</summary>
    public int BoxAdDecreaseTime { get; set; }

    /// <summary>The time that a video takes off a box's countdown as text, such as "-30m".</summary>
    public string BoxAdGain => $"-{BoxAdDecreaseTime}{TextOf(SysMessageType.MainLobby_Box_M)}";

    /// <summary>Whether a countdown has ended, so that the game must request new countdowns from the server.</summary>
    public bool NeedsNewCountdowns => WinBoxRemainTime.IsOver || HomeAdRemainTime.IsOver
        || ((HasNextBoxStarted || RewardBoxes.Exists(static box => box.HasCountdownEnded))
            && RewardBoxes.Exists(static box => box.IsLock));

    public int QuestBoxStadiumId { get; set; }

    public int QuestBoxPoint { get; set; }

    public int QuestBoxMaxPoint { get; set; }

    /// <summary>The ID of the box that the player gets for the quest points.</summary>
    public int QuestBoxRewardBasicId { get; set; }

    /// <summary>Whether the reward of a finished quest can be collected.</summary>
    public bool IsQuestReward { get; set; }

    public List<QuestSlimInfo> QuestSlimInfos { get; internal set; } = [];

    public QuestNotice QuestNotice { get; } = new();

    public bool IsNewQuest { get; set; }

    /// <summary>Whether a countdown to the next quest is running.</summary>
    public bool CheckNextQuest { get; set; }

    public RemainTime NextQuestRemainTime { get; } = new();

    public RemainTime DailyRewardRemainTime { get; } = new();

    public List<UserDailyReward> DailyRewards { get; internal set; } = [];

    /// <summary>The number on the quest badge. Several new quests count as one, and so do several finished quests.</summary>
    public int QuestNoticeCount =>
        (QuestBoxPoint >= QuestBoxMaxPoint ? 1 : 0)
        + (IsQuestReward ? 1 : 0)
        + DailyRewards.Count(reward => reward.State == DailyRewardState.CanReward)
        + (IsNewQuest ? 1 : 0);

    /// <summary>The gifts for daily attendance.</summary>
    public List<AttendanceInfo> AttendanceInfos { get; internal set; } = [];

    /// <summary>The number of collected gifts of the current series, which is also the index of the next gift.</summary>
    public int AttendanceCount { get; set; }

    /// <summary>Whether the next gift can be collected now.</summary>
    public bool AttendanceReward { get; set; }

    /// <summary>The time until a new series of gifts starts, or zero if the current series isn't complete.</summary>
    public RemainTime AttendanceRefreshTime { get; } = new();

    /// <summary>The time until the next day's gift can be collected.</summary>
    public RemainTime AttendanceRewardTime { get; } = new();
}
