using MessagePack;

namespace SwingvaleTable;

/// <summary>A pitch of the challenge's scuffle time. Each level throws its rows in the file's order.</summary>
[MessagePackObject]
public class ScuffleTimeCycle
{
    [Key(0)] public int ScuffleTimeCycleLevel { get; set; } // 1 to 10
    [Key(1)] public int BallId { get; set; } // place in the machine's list of balls, from 1
    [Key(2)] public int StrikeZone { get; set; } // 1 to 9
}

/// <summary>What fills the booster gauge in a challenge, and the skills that it may bring.</summary>
[MessagePackObject]
public class ChargerPhr
{
    [Key(0)] public int ChargerPhrGauge { get; set; } // points that fill it
    [Key(1)] public int BatterSkillId1 { get; set; }
    [Key(2)] public int BatterSkillId2 { get; set; }
    [Key(3)] public int BatterSkillId3 { get; set; }
    [Key(4)] public float BatterId1Ratio { get; set; } // chance of each skill, together 1; the third takes what the others leave
    [Key(5)] public float BatterId2Ratio { get; set; }
    [Key(6)] public float BatterId3Ratio { get; set; }
}

/// <summary>Not in use.</summary>
[MessagePackObject]
public class NormalCycle
{
    [Key(0)] public int NormalCycleLevel { get; set; }
    [Key(1)] public int BallId { get; set; }
    [Key(2)] public int StrikeZone { get; set; }
}

/// <summary>Not in use: the tuning numbers hold these values.</summary>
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
