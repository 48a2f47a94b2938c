using MessagePack;
using Swingvale;

namespace SwingvaleGame;

[MessagePackObject]
public class WinBoxOpenReq() : Protocol(ProtocolId.WinBoxOpen);

[MessagePackObject]
public class WinBoxOpenRes() : ProtocolRes(ProtocolId.WinBoxOpen)
{
    [Key(2)] public List<ItemData>? Items { get; set; }
    [Key(3)] public long TotalGold { get; set; }
    [Key(4)] public long TotalCash { get; set; }
    [Key(5)] public long TotalFreeGold { get; set; }
    [Key(6)] public long TotalFreeCash { get; set; }
    [Key(7)] public int WinBoxStarCount { get; set; }
    [Key(8)] public int WinBoxRemainCount { get; set; }
    [Key(9)] public TimeSpan WinBoxRemainTime { get; set; }
}

[MessagePackObject]
public class FreeBoxOpenReq() : Protocol(ProtocolId.FreeBoxOpen);

[MessagePackObject]
public class FreeBoxOpenRes() : ProtocolRes(ProtocolId.FreeBoxOpen)
{
    [Key(2)] public List<ItemData>? Items { get; set; }
    [Key(3)] public long TotalGold { get; set; }
    [Key(4)] public long TotalCash { get; set; }
    [Key(5)] public long TotalFreeGold { get; set; }
    [Key(6)] public long TotalFreeCash { get; set; }
    [Key(7)] public int FreeBoxNum { get; set; }
    [Key(8)] public TimeSpan FreeBoxRemainTime { get; set; }
}

[MessagePackObject]
public class RewardBoxUnlockReq() : Protocol(ProtocolId.RewardBoxUnlock)
{
    [Key(1)] public long RewardBoxSeq { get; set; }
    [Key(2)] public int CurrentTutorialStep { get; set; }
}

[MessagePackObject]
public class RewardBoxUnlockRes() : ProtocolRes(ProtocolId.RewardBoxUnlock)
{
    [Key(2)] public int TutorialStep { get; set; }
}

[MessagePackObject]
public class RewardBoxOpenReq() : Protocol(ProtocolId.RewardBoxOpen)
{
    [Key(1)] public long RewardBoxSeq { get; set; }
    [Key(2)] public int CurrentTutorialStep { get; set; }
}

[MessagePackObject]
public class RewardBoxOpenRes() : ProtocolRes(ProtocolId.RewardBoxOpen)
{
    [Key(2)] public List<ItemData>? Items { get; set; }
    [Key(3)] public long TotalGold { get; set; }
    [Key(4)] public long TotalCash { get; set; }
    [Key(5)] public long TotalFreeGold { get; set; }
    [Key(6)] public long TotalFreeCash { get; set; }
    [Key(7)] public int TutorialStep { get; set; }
}

[MessagePackObject]
public class RewardBoxOpenCashReq() : Protocol(ProtocolId.RewardBoxOpenCash)
{
    [Key(1)] public long RewardBoxSeq { get; set; }
}

[MessagePackObject]
public class RewardBoxOpenCashRes() : ProtocolRes(ProtocolId.RewardBoxOpenCash)
{
    [Key(2)] public List<ItemData>? Items { get; set; }
    [Key(3)] public long TotalGold { get; set; }
    [Key(4)] public long TotalCash { get; set; }
    [Key(5)] public long TotalFreeGold { get; set; }
    [Key(6)] public long TotalFreeCash { get; set; }
}

[MessagePackObject]
public class BattleRoyaleStarBoxOpenReq() : Protocol(ProtocolId.BattleRoyaleStarBoxOpen)
{
    [Key(1)] public int StadiumId { get; set; }
}

[MessagePackObject]
public class BattleRoyaleStarBoxOpenRes() : ProtocolRes(ProtocolId.BattleRoyaleStarBoxOpen)
{
    [Key(2)] public List<ItemData>? Items { get; set; }
    [Key(3)] public long TotalGold { get; set; }
    [Key(4)] public long TotalCash { get; set; }
    [Key(5)] public long TotalFreeGold { get; set; }
    [Key(6)] public long TotalFreeCash { get; set; }
    [Key(7)] public int StarCount { get; set; }
    [Key(8)] public int StarMaxCount { get; set; }
    [Key(9)] public int BoxRemainCount { get; set; }
    [Key(10)] public TimeSpan BoxRemainTime { get; set; }
}
