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
    // For skills against opponents, the factor on the speed of their hits, such as 0.8. For skills that protect the batter from
    // this, the share by which hits get faster again, such as 0.1.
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
    // A value of SkillGrouptype. For skill cards, 1 to 3 is the number of the batter's slot.
    [Key(3)] public int SkillGrouptypeId { get; set; }
    [Key(4)] public int SkillGraphicEffectEnumId { get; set; } // a value of SkillGraphicEffect
    [Key(5)] public int SkGraphicEffectShow { get; set; }
    [Key(6)] public string SkGraphicSprite { get; set; } = null!;
    [Key(7)] public int SkillNameId { get; set; }
    [Key(8)] public int SkillInfoId { get; set; }
    [Key(9)] public int SkillInfoId2 { get; set; } // ID of the label for EffectValue1 on the skill's card
    [Key(10)] public int SkillInfoId3 { get; set; } // ID of the text with the format and unit of the displayed value
    [Key(11)] public int GradeType { get; set; }
    [Key(12)] public int OperationType { get; set; } // 2 if the skill acts automatically, 0 if players use it against opponents
    [Key(13)] public bool ApplyType { get; set; }
    [Key(14)] public int SkilleffectId { get; set; }
    // When an automatic skill acts: a value of PassiveSkillTiming, 3 when the batter would lose points, or 4 when an opponent's
    // skill affects the batter.
    [Key(15)] public int ApplyTiming { get; set; }
    // The maximum speed bonus for perfect and great hits while this skill slows down an opponent. 0.1 means 10 % faster.
    [Key(16)] public float VelocityUpRatioCritical { get; set; }
    // The speed bonus for perfect hits while this skill slows down an opponent. 0.1 means 10 % faster.
    [Key(17)] public float VelocityUpRatioPerfect { get; set; }
    // The speed bonus for great hits while this skill slows down an opponent. 0.1 means 10 % faster.
    [Key(18)] public float VelocityUpRatioGreat { get; set; }
    // Raises the speed bonus for perfect and great hits if the opponent has a skill that protects from this one.
    [Key(19)] public float DfSkillConstant { get; set; }
    [Key(20)] public int GetPosition { get; set; } // ID of the card's ballpark, see CardInfo.StadiumId
    [Key(21)] public int MaxLv { get; set; }
    [Key(22)] public int InsertTarget { get; set; }
    [Key(23)] public int SkillitemResourceFixType { get; set; } // selects the model of the target that contains this skill
    [Key(24)] public string SkillitemResourceRandomType { get; set; } = null!; // picture on the scoreboard for this skill
    [Key(25)] public int SkillUiposition { get; set; } // determines the position in lists
    [Key(26)] public bool SkillUiNextLvMark { get; set; } // whether to preview the next level as a gain, such as "+3"
    [Key(27)] public bool Enable { get; set; }
}

/// <summary>An effect of a skill. A skill can have several, which are applied in the order of the file.</summary>
[MessagePackObject]
public class SkillEffect
{
    [Key(0)] public int SkilleffectId { get; set; }
    [Key(1)] public bool InfluenceType { get; set; } // false for an effect on the batter, true for an effect on the pitch
    // For an effect on the pitch, the ID of the special pitch. Some effects on the batter are limited to the type of pitch,
    // strike zone cell or part of the field with this number.
    [Key(2)] public int SeparationId { get; set; }
    [Key(3)] public int SkillEffectEmumId { get; set; } // a SkillEFBallType for the pitch, or a SkillEFBatterType
}
