using MessagePack;

namespace SwingvaleTable;

[MessagePackObject]
public class PitcherBasic
{
    [Key(0)] public int PitcherBasicId { get; set; }
    [Key(1)] public int PitcherNameId { get; set; }
    [Key(2)] public string PitcherResource { get; set; } = null!;
    [Key(3)] public int PitcherSpeakId { get; set; }
    [Key(4)] public int PitcherPoseType { get; set; }
    [Key(5)] public int PoseNameId { get; set; }
    [Key(6)] public int GradeType { get; set; }
    [Key(7)] public int BallSpeed { get; set; }
    [Key(8)] public int PitchingBallId1 { get; set; }
    [Key(9)] public int PitchingBallId2 { get; set; }
    [Key(10)] public int PitchingBallId3 { get; set; }
    [Key(11)] public int PitchingBallId4 { get; set; }
    [Key(12)] public int PitchingBallId5 { get; set; }
    [Key(13)] public int PitchingBallId6 { get; set; }
}

[MessagePackObject]
public class PitchingBall
{
    [Key(0)] public int PitchingBallId { get; set; }
    [Key(1)] public int PitchingBallType { get; set; }
    [Key(2)] public string PrefabName { get; set; } = null!;
    [Key(3)] public int BallTypeLNameId { get; set; }
    [Key(4)] public int BallTypeSNameId { get; set; }
    [Key(5)] public int BallSpeedMin { get; set; }
    [Key(6)] public int BallSpeedMax { get; set; }
    [Key(7)] public int IsSpecial { get; set; }
    [Key(8)] public int BallMaterialType { get; set; }
    [Key(9)] public string BalliconName { get; set; } = null!;
}
