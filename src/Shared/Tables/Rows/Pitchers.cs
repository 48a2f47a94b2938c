using MessagePack;

namespace SwingvaleTable;

[MessagePackObject]
public class PitcherBasic
{
    [Key(0)] public int PitcherBasicId { get; set; }
    [Key(1)] public int PitcherNameId { get; set; } // text
    [Key(2)] public string PitcherResource { get; set; } = null!; // name of model and picture
    [Key(3)] public int PitcherSpeakId { get; set; } // text: what the pitcher says before the match
    [Key(4)] public int PitcherPoseType { get; set; } // a PitcherPoseType
    [Key(5)] public int PoseNameId { get; set; } // text
    [Key(6)] public int GradeType { get; set; } // a GradeType
    [Key(7)] public int BallSpeed { get; set; } // miles per hour, to show; each ball has its own
    [Key(8)] public int PitchingBallId1 { get; set; } // the pitcher's list of balls; slots with 0 are left out
    [Key(9)] public int PitchingBallId2 { get; set; }
    [Key(10)] public int PitchingBallId3 { get; set; }
    [Key(11)] public int PitchingBallId4 { get; set; }
    [Key(12)] public int PitchingBallId5 { get; set; }
    [Key(13)] public int PitchingBallId6 { get; set; }
}

/// <summary>A kind of pitch.</summary>
[MessagePackObject]
public class PitchingBall
{
    [Key(0)] public int PitchingBallId { get; set; }
    [Key(1)] public int PitchingBallType { get; set; } // a PitchingBallType
    [Key(2)] public string PrefabName { get; set; } = null!; // the curve that it flies
    [Key(3)] public int BallTypeLNameId { get; set; } // text, long
    [Key(4)] public int BallTypeSNameId { get; set; } // text, short
    [Key(5)] public int BallSpeedMin { get; set; } // miles per hour
    [Key(6)] public int BallSpeedMax { get; set; } // included
    [Key(7)] public int IsSpecial { get; set; } // 1 for a pitch that a skill forces
    [Key(8)] public int BallMaterialType { get; set; } // a BallMaterialType
    [Key(9)] public string BalliconName { get; set; } = null!; // sprite of a special pitch
}
