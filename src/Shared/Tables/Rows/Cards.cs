using MessagePack;

namespace SwingvaleTable;

/// <summary>A batter card at one level.</summary>
[MessagePackObject]
public class Batter
{
    [Key(0)] public int BatterId { get; set; }
    [Key(1)] public int BatterBasicId { get; set; } // the card
    [Key(2)] public int BatterLevelUpInfo { get; set; } // the level
    [Key(3)] public int BatterAbilityPower { get; set; }
    [Key(4)] public int BatterAbilityImpact { get; set; }
    [Key(5)] public int BatterAbilityContact { get; set; }
    [Key(6)] public float PhrPointUp { get; set; } // factor on what good hits give to the booster gauge
    [Key(7)] public int BatterUpgradeCard { get; set; } // cards that this level costs
    [Key(8)] public int BatterUpgradeGold { get; set; } // gold that this level costs
}

/// <summary>A batter card.</summary>
[MessagePackObject]
public class BatterBasic
{
    [Key(0)] public int BatterBasicId { get; set; }
    [Key(1)] public int BatterNameId { get; set; } // text
    [Key(2)] public int BatterInfoId { get; set; } // text
    [Key(3)] public string BatterResource { get; set; } = null!; // name of model and pictures, beginning with "H_"
    [Key(4)] public int GradeType { get; set; } // a GradeType; 0 hides the card
    [Key(5)] public float SwingSpeed { get; set; } // added to the launch speed
    [Key(6)] public int BatterPoseType { get; set; } // a BatterPoseType
    [Key(7)] public int BatterSkill01Id { get; set; } // SkillBasic id; 0 for none
    [Key(8)] public int BatterSkill02Id { get; set; }
    [Key(9)] public int BatterAbilityLiner { get; set; } // chance of line drives
    [Key(10)] public int GetPosition { get; set; } // stadium where the card is won
    [Key(11)] public bool Mirroring { get; set; } // stands on the other side in the lobby
    [Key(12)] public int BatterUiposition { get; set; } // order in lists
    [Key(13)] public bool Enable { get; set; }
}

/// <summary>An equipment card at one level.</summary>
[MessagePackObject]
public class Equipment
{
    [Key(0)] public int EquipId { get; set; }
    [Key(1)] public int EquipBasicId { get; set; } // the card
    [Key(2)] public int EquipCardLevelUpInfo { get; set; } // the level
    [Key(3)] public int EquipAbilityPower { get; set; }
    [Key(4)] public int EquipAbilityImpact { get; set; }
    [Key(5)] public int EquipAbilityContact { get; set; }
    [Key(6)] public int EquipAbilityBallflightspeed { get; set; } // how fast hit balls fly
    [Key(7)] public int SkillId { get; set; } // Skill id; 0 for none
    [Key(8)] public int EquipUpgradeCard { get; set; } // cards that this level costs
    [Key(9)] public int EquipUpgradeGold { get; set; } // gold that this level costs

    /// <summary>What a piece of this kind is worn for.</summary>
    public int StrengthAs(EquipType kind) => kind switch
    {
        EquipType.Bat => EquipAbilityPower,
        EquipType.Hat => EquipAbilityContact,
        EquipType.Goggles => EquipAbilityImpact,
        _ => EquipAbilityBallflightspeed,
    };
}

/// <summary>An equipment card.</summary>
[MessagePackObject]
public class EquipmentBasic
{
    [Key(0)] public int EquipBasicId { get; set; }
    [Key(1)] public int EquipType { get; set; } // an EquipType
    [Key(2)] public int EquipNameId { get; set; } // text
    [Key(3)] public int EquipInfoId { get; set; } // text
    [Key(4)] public string EquipResource { get; set; } = null!; // name of model and picture
    [Key(5)] public int GradeType { get; set; } // a GradeType; 0 hides the card
    [Key(6)] public int SkillBasicId { get; set; } // 0 for none
    [Key(7)] public int GetPosition { get; set; } // stadium where the card is won
    [Key(8)] public float AddHitAreaDiameter { get; set; } // how much wider the batter's hit circle gets
    [Key(9)] public int EquipUiposition { get; set; } // order in lists
    [Key(10)] public bool Enable { get; set; }
}

/// <summary>How far cards of a grade can rise.</summary>
[MessagePackObject]
public class CardMaxLevel
{
    [Key(0)] public int Id { get; set; }
    [Key(1)] public int GradeType { get; set; }
    [Key(2)] public int MaxLevel { get; set; }
    [Key(3)] public int RewardType { get; set; }
    [Key(4)] public int Reward { get; set; } // gold for each card too many
}

/// <summary>What a batter wears from the start.</summary>
[MessagePackObject]
public class DefaultEquipment
{
    [Key(0)] public int Id { get; set; }
    [Key(1)] public int EquipType { get; set; }
    [Key(2)] public int EquipId { get; set; } // EquipmentBasic id
}
