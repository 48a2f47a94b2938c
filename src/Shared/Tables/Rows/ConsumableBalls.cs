using MessagePack;

namespace SwingvaleTable;

/// <summary>A ball that players collect, choose and use up.</summary>
[MessagePackObject]
public class ConsumableBallBasic
{
    [Key(0)] public int ConsumableBallBasicId { get; set; }
    [Key(1)] public int ConsumableBallNameId { get; set; } // text
    [Key(2)] public string ConsumableBallIcon { get; set; } = null!;
    [Key(3)] public string ConsumableBallResource { get; set; } = null!; // model
    [Key(4)] public string CutSceneBallTexture { get; set; } = null!;
    [Key(5)] public string EffBallHit { get; set; } = null!; // tail of the hit ball; the plain one where empty
    [Key(6)] public int ConsumableBallStatusId1 { get; set; }
    [Key(7)] public int ConsumableBallStatusId2 { get; set; }
    [Key(8)] public int ConsumableBallStatusId3 { get; set; }
    [Key(9)] public int OnePackCount { get; set; } // balls in a pack
    [Key(10)] public int KeepType { get; set; } // a BallKeep
    [Key(11)] public int ConsumableBallUiposition { get; set; } // order in lists
    [Key(12)] public bool Enable { get; set; }
}

/// <summary>What a ball does better than the plain one.</summary>
[MessagePackObject]
public class ConsumableBallStatus
{
    [Key(0)] public int ConsumableBallStatusId { get; set; }
    [Key(1)] public int StatusType { get; set; } // 1 speed, 2 acceleration, 3 line drives
    [Key(2)] public int ConsumableBallStatusNameId { get; set; } // text
    [Key(3)] public string ConsumableBallStatusIcon { get; set; } = null!;
    [Key(4)] public int ConsumableBallEffectLv { get; set; } // marks to light
    [Key(5)] public float ConsumableBallStatusValue { get; set; }
    [Key(6)] public int MessageId { get; set; } // text; {0} is the value
}
