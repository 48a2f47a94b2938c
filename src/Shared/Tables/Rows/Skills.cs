using MessagePack;

namespace SwingvaleTable;

[MessagePackObject]
public class Skill
{
    [Key(0)] public int SkillId { get; set; }
    [Key(1)] public int SkillBasicId { get; set; }
    [Key(2)] public int SkillLv { get; set; }
    [Key(3)] public float OperationRatio { get; set; }
    [Key(4)] public float EffectValue1 { get; set; }
    [Key(5)] public float SkillHballVelocityRatio { get; set; }
    [Key(6)] public int SkillUpgradeCard { get; set; }
    [Key(7)] public int SkillUpgradeGold { get; set; }
}

[MessagePackObject]
public class SkillBasic
{
    [Key(0)] public int SkillBasicId { get; set; }
    [Key(1)] public int SkillType { get; set; }
    [Key(2)] public string SkillIcon { get; set; } = null!;
    [Key(3)] public int SkillGrouptypeId { get; set; }
    [Key(4)] public int SkillGraphicEffectEnumId { get; set; }
    [Key(5)] public int SkGraphicEffectShow { get; set; }
    [Key(6)] public string SkGraphicSprite { get; set; } = null!;
    [Key(7)] public int SkillNameId { get; set; }
    [Key(8)] public int SkillInfoId { get; set; }
    [Key(9)] public int SkillInfoId2 { get; set; }
    [Key(10)] public int SkillInfoId3 { get; set; }
    [Key(11)] public int GradeType { get; set; }
    [Key(12)] public int OperationType { get; set; }
    [Key(13)] public bool ApplyType { get; set; }
    [Key(14)] public int SkilleffectId { get; set; }
    [Key(15)] public int ApplyTiming { get; set; }
    [Key(16)] public float VelocityUpRatioCritical { get; set; }
    [Key(17)] public float VelocityUpRatioPerfect { get; set; }
    [Key(18)] public float VelocityUpRatioGreat { get; set; }
    [Key(19)] public float DfSkillConstant { get; set; }
    [Key(20)] public int GetPosition { get; set; }
    [Key(21)] public int MaxLv { get; set; }
    [Key(22)] public int InsertTarget { get; set; }
    [Key(23)] public int SkillitemResourceFixType { get; set; }
    [Key(24)] public string SkillitemResourceRandomType { get; set; } = null!;
    [Key(25)] public int SkillUiposition { get; set; }
    [Key(26)] public bool SkillUiNextLvMark { get; set; }
    [Key(27)] public bool Enable { get; set; }
}

[MessagePackObject]
public class SkillEffect
{
    [Key(0)] public int SkilleffectId { get; set; }
    [Key(1)] public bool InfluenceType { get; set; }
    [Key(2)] public int SeparationId { get; set; }
    [Key(3)] public int SkillEffectEmumId { get; set; }
}
