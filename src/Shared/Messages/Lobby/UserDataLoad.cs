using MessagePack;
using Swingvale;

namespace SwingvaleGame;

[MessagePackObject]
public class UserDataLoadReq() : Protocol(ProtocolId.UserDataLoad), IRequest<UserDataLoadRes>;

/// <summary>The player's data, which the screens in the lobby display.</summary>
[MessagePackObject]
public class UserDataLoadRes() : ProtocolRes(ProtocolId.UserDataLoad)
{
    [Key(2)] public PlayerInfo? Player { get; set; }
    [Key(3)] public TimeSpan TourRemainTime { get; set; } // time until the tournament mode closes
    [Key(4)] public TimeSpan MegaRemainTime { get; set; } // time until the practice mode closes
    [Key(5)] public int HomeAdRewardAbleCount { get; set; } // number of rewarded videos left today on the home page
    [Key(6)] public TimeSpan HomeAdRemainTime { get; set; } // time until more videos are available
    [Key(7)] public int HomeAdStadiumId { get; set; }
    [Key(8)] public int HomeAdRewardedGold { get; set; } // gold from videos on the home page today, up to HomeAdMaxGold
    [Key(9)] public int HomeAdMaxGold { get; set; }
    [Key(10)] public int ShopAdRewardAbleCount { get; set; }
    [Key(11)] public TimeSpan ShopAdRemainTime { get; set; }
    [Key(12)] public List<OpeningMissionData>? OpeningMissions { get; set; }
    [Key(13)] public int BoxAdRewardAbleCount { get; set; }
    [Key(14)] public TimeSpan BoxAdRemainTime { get; set; }
    [Key(15)] public int BoxAdDecreaseMinute { get; set; } // number of minutes by which a video shortens a box's countdown
    [Key(16)] public int QuestBoxRewardBasicId { get; set; }
    [Key(17)] public int QuestBoxPoint { get; set; }
    [Key(18)] public int QuestBoxMaxPoint { get; set; }
    [Key(19)] public int QuestBoxStadiumId { get; set; }
    [Key(20)] public List<QuestSlimInfo>? QuestSlimInfos { get; set; }
    [Key(21)] public bool IsJapanIP { get; set; } // whether the game must show bought gold and gems separately, as in Japan
    [Key(22)] public bool IsChallengeReward { get; set; }
    [Key(23)] public List<AttendanceInfo>? AttendanceInfos { get; set; }
    [Key(24)] public int AttendanceCount { get; set; } // number of days in the current series whose rewards have been claimed
    [Key(25)] public bool AttendanceReward { get; set; } // whether today's attendance reward can still be claimed
    // Time until a new series of rewards starts, or zero if this one has rewards left.
    [Key(26)] public TimeSpan AttendanceRefreshTime { get; set; }
    [Key(27)] public TimeSpan AttendanceRewardTime { get; set; } // time until the next day's reward can be claimed
    [Key(28)] public bool IsBattleRoyaleReward { get; set; }
    [Key(29)] public bool IsMaxTrophyReward { get; set; }
}

/// <summary>The attendance reward for one day.</summary>
[MessagePackObject]
public class AttendanceInfo
{
    [Key(0)] public int RewardId { get; set; } // ID of the box or ball, or 0 for other types of rewards
    [Key(1)] public AttendanceRewardType AttendanceRewardType { get; set; }
    [Key(2)] public int Count { get; set; }
    [Key(3)] public int NameId { get; set; } // ID of the text with the reward's name
}
