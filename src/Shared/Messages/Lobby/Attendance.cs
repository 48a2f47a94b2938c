using MessagePack;
using Swingvale;

namespace SwingvaleGame;

[MessagePackObject]
public class AttendanceRewardGetReq() : Protocol(ProtocolId.AttendanceRewardGet), IAccountChangeRequest<AttendanceRewardGetRes>;

[MessagePackObject]
public class AttendanceRewardGetRes() : ProtocolRes(ProtocolId.AttendanceRewardGet), IGrantedItems
{
    [Key(2)] public List<ItemData>? Items { get; set; }
    [Key(3)] public long TotalGold { get; set; }
    [Key(4)] public long TotalCash { get; set; }
    [Key(5)] public long TotalFreeGold { get; set; }
    [Key(6)] public long TotalFreeCash { get; set; }
}

[MessagePackObject]
public class AttendanceRefreshReq() : Protocol(ProtocolId.AttendanceRefresh), IRequest<AttendanceRefreshRes>;

[MessagePackObject]
public class AttendanceRefreshRes() : ProtocolRes(ProtocolId.AttendanceRefresh)
{
    [Key(2)] public List<AttendanceInfo>? AttendanceInfos { get; set; }
    [Key(3)] public int AttendanceCount { get; set; }
    [Key(4)] public bool AttendanceReward { get; set; }
    [Key(5)] public TimeSpan AttendanceRefreshTime { get; set; }
    [Key(6)] public TimeSpan AttendanceRewardTime { get; set; }
}
