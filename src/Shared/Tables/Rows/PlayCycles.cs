using MessagePack;

namespace SwingvaleTable;

[MessagePackObject]
public class ScuffleTimeCycle
{
    [Key(0)] public int ScuffleTimeCycleLevel { get; set; }
    [Key(1)] public int BallId { get; set; }
    [Key(2)] public int StrikeZone { get; set; }
}

[MessagePackObject]
public class ChargerPhr
{
    [Key(0)] public int ChargerPhrGauge { get; set; }
    [Key(1)] public int BatterSkillId1 { get; set; }
    [Key(2)] public int BatterSkillId2 { get; set; }
    [Key(3)] public int BatterSkillId3 { get; set; }
    [Key(4)] public float BatterId1Ratio { get; set; }
    [Key(5)] public float BatterId2Ratio { get; set; }
    [Key(6)] public float BatterId3Ratio { get; set; }
}

[MessagePackObject]
public class NormalCycle
{
    [Key(0)] public int NormalCycleLevel { get; set; }
    [Key(1)] public int BallId { get; set; }
    [Key(2)] public int StrikeZone { get; set; }
}

[MessagePackObject]
public class ScuffleTimeGauge
{
    [Key(0)] public int ScuffleTimeGaugeId { get; set; }
    [Key(1)] public int TimeValue { get; set; }
    [Key(2)] public int ReductionBasicTime { get; set; }
    [Key(3)] public int ReductionFoulTime { get; set; }
    [Key(4)] public int HabttingGood { get; set; }
    [Key(5)] public int HabttingGreat { get; set; }
    [Key(6)] public int HabttingPerfect { get; set; }
    [Key(7)] public int HabttingCritical { get; set; }
}
