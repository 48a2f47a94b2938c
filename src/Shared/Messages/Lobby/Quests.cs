using MessagePack;
using Swingvale;

namespace SwingvaleGame;

[MessagePackObject]
public class QuestInfoReq() : Protocol(ProtocolId.QuestInfo), IRequest<QuestInfoRes>;

[MessagePackObject]
public class QuestInfoRes() : ProtocolRes(ProtocolId.QuestInfo)
{
    [Key(2)] public List<QuestInfo>? QuestInfos { get; set; }
    [Key(3)] public bool IsQuestChange { get; set; } // whether the player can still replace a quest today
}

[MessagePackObject]
public class DailyRewardGetReq() : Protocol(ProtocolId.DailyRewardGet), IAccountChangeRequest<DailyRewardGetRes>;

[MessagePackObject]
public class DailyRewardGetRes() : ProtocolRes(ProtocolId.DailyRewardGet), IGrantedItems
{
    [Key(2)] public List<ItemData>? Items { get; set; }
    [Key(3)] public long TotalGold { get; set; }
    [Key(4)] public long TotalCash { get; set; }
    [Key(5)] public long TotalFreeGold { get; set; }
    [Key(6)] public long TotalFreeCash { get; set; }
    [Key(7)] public List<DailyReward>? Rewards { get; set; } // all daily rewards, with their new states
    [Key(8)] public TimeSpan DailyRewardRemainTime { get; set; }
    [Key(9)] public bool IsQuestReward { get; set; } // whether the player has completed a quest and not claimed its reward yet
    [Key(10)] public int QuestBoxPoint { get; set; }
}

[MessagePackObject]
public class QuestRewardGetReq() : Protocol(ProtocolId.QuestRewardGet), IAccountChangeRequest<QuestRewardGetRes>
{
    [Key(1)] public int QuestIndex { get; set; } // identifies the quest slot, like Index in QuestInfo
}

[MessagePackObject]
public class QuestRewardGetRes() : ProtocolRes(ProtocolId.QuestRewardGet), IGrantedItems
{
    [Key(2)] public List<ItemData>? Items { get; set; }
    [Key(3)] public long TotalGold { get; set; }
    [Key(4)] public long TotalCash { get; set; }
    [Key(5)] public long TotalFreeGold { get; set; }
    [Key(6)] public long TotalFreeCash { get; set; }
    [Key(7)] public List<QuestInfo>? QuestInfos { get; set; }
    [Key(8)] public int QuestBoxPoint { get; set; }
}

[MessagePackObject]
public class QuestChangeReq() : Protocol(ProtocolId.QuestChange), IAccountChangeRequest<QuestChangeRes>
{
    [Key(1)] public int QuestIndex { get; set; } // identifies the quest slot, like Index in QuestInfo
}

[MessagePackObject]
public class QuestChangeRes() : ProtocolRes(ProtocolId.QuestChange)
{
    [Key(2)] public List<QuestInfo>? QuestInfos { get; set; }
}

[MessagePackObject]
public class QuestBoxGetReq() : Protocol(ProtocolId.QuestBoxGet), IAccountChangeRequest<QuestBoxGetRes>;

[MessagePackObject]
public class QuestBoxGetRes() : ProtocolRes(ProtocolId.QuestBoxGet), IGrantedItems
{
    [Key(2)] public int RewardBasicId { get; set; } // ID of the new quest box, which the player fills next
    [Key(3)] public int Point { get; set; }
    [Key(4)] public int MaxPoint { get; set; }
    [Key(5)] public int StadiumId { get; set; }
    [Key(6)] public List<ItemData>? Items { get; set; }
    [Key(7)] public long TotalGold { get; set; }
    [Key(8)] public long TotalCash { get; set; }
    [Key(9)] public long TotalFreeGold { get; set; }
    [Key(10)] public long TotalFreeCash { get; set; }
}

[MessagePackObject]
public class QuestUpdateInfoReq() : Protocol(ProtocolId.QuestUpdateInfo), IRequest<QuestUpdateInfoRes>;

[MessagePackObject]
public class QuestUpdateInfoRes() : ProtocolRes(ProtocolId.QuestUpdateInfo)
{
    [Key(2)] public TimeSpan DailyRewardRemainTime { get; set; }
    [Key(3)] public List<DailyReward>? DailyRewards { get; set; } // all daily rewards, with their current states
    [Key(4)] public bool IsQuestReward { get; set; } // whether the player has completed a quest and not claimed its reward yet
}

[MessagePackObject]
public class QuestBoxRewardInfoReq() : Protocol(ProtocolId.QuestBoxRewardInfo), IRequest<QuestBoxRewardInfoRes>;

[MessagePackObject]
public class QuestBoxRewardInfoRes() : ProtocolRes(ProtocolId.QuestBoxRewardInfo)
{
    [Key(2)] public QuestBoxRewardInfo? QuestBoxRewardInfo { get; set; }
}
