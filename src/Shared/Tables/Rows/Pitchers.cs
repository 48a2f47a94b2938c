using MessagePack;

namespace SwingvaleTable;

[MessagePackObject]
public class PitcherBasic
{
    [Key(0)] public int PitcherBasicId { get; set; }
    [Key(1)] public int PitcherNameId { get; set; }
    [Key(2)] public string PitcherResource { get; set; } = null!; // name of the model and sprite
    [Key(3)] public int PitcherSpeakId { get; set; } // ID of the text that the pitcher says before the match
    [Key(4)] public int PitcherPoseType { get; set; }
    [Key(5)] public int PoseNameId { get; set; }
    [Key(6)] public int GradeType { get; set; }
    [Key(7)] public int BallSpeed { get; set; } // speed in miles per hour, only used for display
    [Key(8)] public int PitchingBallId1 { get; set; } // the types of pitches that the pitcher throws, 0 for empty slots
    [Key(9)] public int PitchingBallId2 { get; set; }
    [Key(10)] public int PitchingBallId3 { get; set; }
    [Key(11)] public int PitchingBallId4 { get; set; }
    [Key(12)] public int PitchingBallId5 { get; set; }
    [Key(13)] public int PitchingBallId6 { get; set; }
}

/// <summary>A type of pitch.</summary>
[MessagePackObject]
public class PitchingBall
{
    [Key(0)] public int PitchingBallId { get; set; }
    [Key(1)] public int PitchingBallType { get; set; }
    [Key(2)] public string PrefabName { get; set; } = null!; // name of the file with the pitch's path
    [Key(3)] public int BallTypeLNameId { get; set; } // ID of the text with the long name of the pitch
    [Key(4)] public int BallTypeSNameId { get; set; } // ID of the text with the short name of the pitch
    [Key(5)] public int BallSpeedMin { get; set; } // lowest speed in miles per hour
    [Key(6)] public int BallSpeedMax { get; set; } // highest speed in miles per hour
    [Key(7)] public int IsSpecial { get; set; } // 1 for a pitch that is only thrown because of a skill
    [Key(8)] public int BallMaterialType { get; set; }
    [Key(9)] public string BalliconName { get; set; } = null!; // sprite of a special pitch
}
