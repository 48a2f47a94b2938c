using MessagePack;

namespace SwingvaleTable;

/// <summary>A skill at one level.</summary>
[MessagePackObject]
public class Skill
{
    [Key(0)] public int SkillId { get; set; }
    [Key(1)] public int SkillBasicId { get; set; }
    [Key(2)] public int SkillLv { get; set; }
    [Key(3)] public float OperationRatio { get; set; } // probability that the skill takes effect, from 0 to 1
    [Key(4)] public float EffectValue1 { get; set; } // strength of the effect, or speed of the pitch that the skill triggers
    // The factor on the speed of an opponent's hits. Defensive skills restore this share of the lost speed instead.
    [Key(5)] public float SkillHballVelocityRatio { get; set; }
    [Key(6)] public int SkillUpgradeCard { get; set; }
    [Key(7)] public int SkillUpgradeGold { get; set; }
}

[MessagePackObject]
public class SkillBasic
{
    [Key(0)] public int SkillBasicId { get; set; }
    [Key(1)] public int SkillType { get; set; }
    [Key(2)] public string SkillIcon { get; set; } = null!; // name of the sprite
    // A value of SkillGrouptype. 1 to 3 are skill cards for the batter's three slots. Skills from 11 on belong to equipment.
    [Key(3)] public int SkillGrouptypeId { get; set; }
    [Key(4)] public int SkillGraphicEffectEnumId { get; set; } // a value of SkillGraphicEffect
    [Key(5)] public int SkGraphicEffectShow { get; set; }
    [Key(6)] public string SkGraphicSprite { get; set; } = null!;
    [Key(7)] public int SkillNameId { get; set; }
    [Key(8)] public int SkillInfoId { get; set; }
    [Key(9)] public int SkillInfoId2 { get; set; } // ID of the text that explains the value
    [Key(10)] public int SkillInfoId3 { get; set; } // ID of the text that formats the value
    [Key(11)] public int GradeType { get; set; }
    [Key(12)] public int OperationType { get; set; } // 2 for a passive skill
    [Key(13)] public bool ApplyType { get; set; }
    [Key(14)] public int SkilleffectId { get; set; }
    // When a passive skill takes effect. This is a PassiveSkillTiming, or 3 or 4 for skills that weaken the skills of opponents.
    [Key(15)] public int ApplyTiming { get; set; }
    [Key(16)] public float VelocityUpRatioCritical { get; set; } // maximum share of the speed that a hit can restore
    [Key(17)] public float VelocityUpRatioPerfect { get; set; } // share of the speed that a perfect hit restores
    [Key(18)] public float VelocityUpRatioGreat { get; set; } // share of the speed that a great hit restores
    [Key(19)] public float DfSkillConstant { get; set; } // additional effect of defensive skills on perfect and great hits
    [Key(20)] public int GetPosition { get; set; } // first ballpark in which the card can be won
    [Key(21)] public int MaxLv { get; set; }
    [Key(22)] public int InsertTarget { get; set; }
    [Key(23)] public int SkillitemResourceFixType { get; set; } // model of the toy in the ballpark
    [Key(24)] public string SkillitemResourceRandomType { get; set; } = null!; // sprite on the scoreboard
    [Key(25)] public int SkillUiposition { get; set; } // determines the position in lists
    [Key(26)] public bool SkillUiNextLvMark { get; set; } // whether to show the increase at the next level, not the new value
    [Key(27)] public bool Enable { get; set; }
}

/// <summary>An effect of a skill. A skill can have several, which are applied in the order of the file.</summary>
[MessagePackObject]
public class SkillEffect
{
    [Key(0)] public int SkilleffectId { get; set; }
    [Key(1)] public bool InfluenceType { get; set; } // false for an effect on the batter, true for an effect on the pitch
    [Key(2)] public int SeparationId { get; set; } // ID of the pitch to throw, or of the pitch, field area or zone affected
    [Key(3)] public int SkillEffectEmumId { get; set; } // a value of SkillEFBatterType or SkillEFBallType
}
