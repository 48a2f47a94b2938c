using MessagePack;

namespace SwingvaleTable;

[MessagePackObject]
public class ConsumableBallBasic
{
    [Key(0)] public int ConsumableBallBasicId { get; set; }
    [Key(1)] public int ConsumableBallNameId { get; set; }
    [Key(2)] public string ConsumableBallIcon { get; set; } = null!;
    [Key(3)] public string ConsumableBallResource { get; set; } = null!;
    [Key(4)] public string CutSceneBallTexture { get; set; } = null!;
    [Key(5)] public string EffBallHit { get; set; } = null!;
    [Key(6)] public int ConsumableBallStatusId1 { get; set; }
    [Key(7)] public int ConsumableBallStatusId2 { get; set; }
    [Key(8)] public int ConsumableBallStatusId3 { get; set; }
    [Key(9)] public int OnePackCount { get; set; }
    [Key(10)] public int KeepType { get; set; }
    [Key(11)] public int ConsumableBallUiposition { get; set; }
    [Key(12)] public bool Enable { get; set; }
}

[MessagePackObject]
public class ConsumableBallStatus
{
    [Key(0)] public int ConsumableBallStatusId { get; set; }
    [Key(1)] public int StatusType { get; set; }
    [Key(2)] public int ConsumableBallStatusNameId { get; set; }
    [Key(3)] public string ConsumableBallStatusIcon { get; set; } = null!;
    [Key(4)] public int ConsumableBallEffectLv { get; set; }
    [Key(5)] public float ConsumableBallStatusValue { get; set; }
    [Key(6)] public int MessageId { get; set; }
}
