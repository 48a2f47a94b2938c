using MessagePack;

namespace SwingvaleTable;

/// <summary>A skill at one level.</summary>
[MessagePackObject]
public class Skill
{
    [Key(0)] public int SkillId { get; set; }
    [Key(1)] public int SkillBasicId { get; set; } // the skill
    [Key(2)] public int SkillLv { get; set; }
    [Key(3)] public float OperationRatio { get; set; } // chance that it works, up to 1
    [Key(4)] public float EffectValue1 { get; set; } // strength; for a forced pitch its speed
    [Key(5)] public float SkillHballVelocityRatio { get; set; } // factor on the victim's hits; for a defence the share won back
    [Key(6)] public int SkillUpgradeCard { get; set; } // cards that this level costs
    [Key(7)] public int SkillUpgradeGold { get; set; } // gold that this level costs
}

/// <summary>A skill.</summary>
[MessagePackObject]
public class SkillBasic
{
    [Key(0)] public int SkillBasicId { get; set; }
    [Key(1)] public int SkillType { get; set; }
    [Key(2)] public string SkillIcon { get; set; } = null!; // picture
    // A SkillGrouptype: 1 to 3 are the batter's three slots, from 11 on it comes with equipment.
    [Key(3)] public int SkillGrouptypeId { get; set; }
    [Key(4)] public int SkillGraphicEffectEnumId { get; set; } // a SkillGraphicEffect
    [Key(5)] public int SkGraphicEffectShow { get; set; }
    [Key(6)] public string SkGraphicSprite { get; set; } = null!;
    [Key(7)] public int SkillNameId { get; set; } // text
    [Key(8)] public int SkillInfoId { get; set; } // text
    [Key(9)] public int SkillInfoId2 { get; set; } // text: what the value means
    [Key(10)] public int SkillInfoId3 { get; set; } // text: how the value is written
    [Key(11)] public int GradeType { get; set; } // a GradeType
    [Key(12)] public int OperationType { get; set; } // 2 for a passive skill
    [Key(13)] public bool ApplyType { get; set; }
    [Key(14)] public int SkilleffectId { get; set; }
    // When a passive skill works: 5 as the game starts, 2 at a hit; as a turn starts 6 and 8 by chance, 3, 4 and 7 always.
    [Key(15)] public int ApplyTiming { get; set; }
    [Key(16)] public float VelocityUpRatioCritical { get; set; } // the most that a victim's hits win back
    [Key(17)] public float VelocityUpRatioPerfect { get; set; } // what perfect hits win back
    [Key(18)] public float VelocityUpRatioGreat { get; set; } // what great hits win back
    [Key(19)] public float DfSkillConstant { get; set; } // weight of the victim's defence
    [Key(20)] public int GetPosition { get; set; } // stadium where the card is won
    [Key(21)] public int MaxLv { get; set; }
    [Key(22)] public int InsertTarget { get; set; }
    [Key(23)] public int SkillitemResourceFixType { get; set; } // which model the fixed object shows
    [Key(24)] public string SkillitemResourceRandomType { get; set; } = null!; // pictures on the object that comes and goes
    [Key(25)] public int SkillUiposition { get; set; } // order in lists
    [Key(26)] public bool SkillUiNextLvMark { get; set; } // show the next level's gain, not its value
    [Key(27)] public bool Enable { get; set; }
}

/// <summary>One of the things that a skill does; a skill does them in the file's order.</summary>
[MessagePackObject]
public class SkillEffect
{
    [Key(0)] public int SkilleffectId { get; set; }
    [Key(1)] public bool InfluenceType { get; set; } // false: works on the batter; true: on the pitch
    [Key(2)] public int SeparationId { get; set; } // the pitch that is thrown instead, or the hot zone's cell
    [Key(3)] public int SkillEffectEmumId { get; set; } // a SkillEFBatterType or SkillEFBallType
}
