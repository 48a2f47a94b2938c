using MessagePack;

namespace SwingvaleTable;

/// <summary>A pitch in the challenge.</summary>
[MessagePackObject]
public class ScuffleTimeCycle
{
    [Key(0)] public int ScuffleTimeCycleLevel { get; set; } // from 1 to 10, in the order in which the levels are played
    [Key(1)] public int BallId { get; set; } // position in the pitching machine's list of balls, from 1
    [Key(2)] public int StrikeZone { get; set; } // cell of the strike zone, from 1 to 9, row by row from the top
}

/// <summary>A gauge for the challenge that triggers a skill when it is full. Not used yet.</summary>
[MessagePackObject]
public class ChargerPhr
{
    [Key(0)] public int ChargerPhrGauge { get; set; } // number of points at which the gauge is full
    [Key(1)] public int BatterSkillId1 { get; set; }
    [Key(2)] public int BatterSkillId2 { get; set; }
    [Key(3)] public int BatterSkillId3 { get; set; }
    [Key(4)] public float BatterId1Ratio { get; set; } // probability of BatterSkillId1. The three probabilities add up to 1.
    [Key(5)] public float BatterId2Ratio { get; set; }
    [Key(6)] public float BatterId3Ratio { get; set; }
}

/// <summary>One pitch of a fixed sequence.</summary>
[MessagePackObject]
public class NormalCycle
{
    [Key(0)] public int NormalCycleLevel { get; set; }
    [Key(1)] public int BallId { get; set; }
    [Key(2)] public int StrikeZone { get; set; }
}

/// <summary>The time that players lose or gain with each kind of hit in the challenge. Not used yet.</summary>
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
