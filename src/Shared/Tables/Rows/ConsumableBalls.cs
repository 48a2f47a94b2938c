using MessagePack;

namespace SwingvaleTable;

/// <summary>A type of ball that players can select. Balls of most types can only be thrown once.</summary>
[MessagePackObject]
public class ConsumableBallBasic
{
    [Key(0)] public int ConsumableBallBasicId { get; set; }
    [Key(1)] public int ConsumableBallNameId { get; set; }
    [Key(2)] public string ConsumableBallIcon { get; set; } = null!;
    [Key(3)] public string ConsumableBallResource { get; set; } = null!; // name of the model
    [Key(4)] public string CutSceneBallTexture { get; set; } = null!;
    [Key(5)] public string EffBallHit { get; set; } = null!; // trail effect of the hit ball, empty for the default one
    [Key(6)] public int ConsumableBallStatusId1 { get; set; }
    [Key(7)] public int ConsumableBallStatusId2 { get; set; }
    [Key(8)] public int ConsumableBallStatusId3 { get; set; }
    [Key(9)] public int OnePackCount { get; set; } // number of balls in a pack
    [Key(10)] public int KeepType { get; set; } // a value of BallAvailability
    [Key(11)] public int ConsumableBallUiposition { get; set; } // determines the position in lists
    [Key(12)] public bool Enable { get; set; }
}

/// <summary>An advantage of a special ball over the plain one.</summary>
[MessagePackObject]
public class ConsumableBallStatus
{
    [Key(0)] public int ConsumableBallStatusId { get; set; }
    [Key(1)] public int StatusType { get; set; } // 1 for speed, 2 for acceleration, 3 for line drives
    [Key(2)] public int ConsumableBallStatusNameId { get; set; }
    [Key(3)] public string ConsumableBallStatusIcon { get; set; } = null!;
    [Key(4)] public int ConsumableBallEffectLv { get; set; } // number of stars that show the strength of the effect
    [Key(5)] public float ConsumableBallStatusValue { get; set; }
    [Key(6)] public int MessageId { get; set; } // ID of a text that contains {0} for the value
}
