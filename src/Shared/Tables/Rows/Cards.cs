using MessagePack;

namespace SwingvaleTable;

/// <summary>A batter card at one level.</summary>
[MessagePackObject]
public class Batter
{
    [Key(0)] public int BatterId { get; set; }
    [Key(1)] public int BatterBasicId { get; set; } // ID of the card
    [Key(2)] public int BatterLevelUpInfo { get; set; }
    [Key(3)] public int BatterAbilityPower { get; set; }
    [Key(4)] public int BatterAbilityImpact { get; set; }
    [Key(5)] public int BatterAbilityContact { get; set; }
    [Key(6)] public float PhrPointUp { get; set; } // a value above 1 increases the points that good hits add to the booster gauge
    [Key(7)] public int BatterUpgradeCard { get; set; } // number of cards needed for this level
    [Key(8)] public int BatterUpgradeGold { get; set; } // amount of gold needed for this level
}

/// <summary>A batter card.</summary>
[MessagePackObject]
public class BatterBasic
{
    [Key(0)] public int BatterBasicId { get; set; }
    [Key(1)] public int BatterNameId { get; set; }
    [Key(2)] public int BatterInfoId { get; set; }
    [Key(3)] public string BatterResource { get; set; } = null!; // name of the model and sprites, starting with "H_"
    [Key(4)] public int GradeType { get; set; }
    [Key(5)] public float SwingSpeed { get; set; } // base value for the speed of hits
    [Key(6)] public int BatterPoseType { get; set; }
    [Key(7)] public int BatterSkill01Id { get; set; } // a SkillBasicId, or 0 if the batter has no skill
    [Key(8)] public int BatterSkill02Id { get; set; }
    [Key(9)] public int BatterAbilityLiner { get; set; } // increases the probability of line drives
    [Key(10)] public int GetPosition { get; set; } // ID of the card's ballpark, see CardInfo.StadiumId
    [Key(11)] public bool Mirroring { get; set; }
    [Key(12)] public int BatterUiposition { get; set; } // determines the position in lists
    [Key(13)] public bool Enable { get; set; }
}

/// <summary>An equipment card at one level.</summary>
[MessagePackObject]
public class Equipment
{
    [Key(0)] public int EquipId { get; set; }
    [Key(1)] public int EquipBasicId { get; set; } // ID of the card
    [Key(2)] public int EquipCardLevelUpInfo { get; set; }
    [Key(3)] public int EquipAbilityPower { get; set; }
    [Key(4)] public int EquipAbilityImpact { get; set; }
    [Key(5)] public int EquipAbilityContact { get; set; }
    [Key(6)] public int EquipAbilityBallflightspeed { get; set; } // speeds up the flight of hit balls
    [Key(7)] public int SkillId { get; set; } // a SkillId, or 0 if the equipment has no skill
    [Key(8)] public int EquipUpgradeCard { get; set; }
    [Key(9)] public int EquipUpgradeGold { get; set; }

    public int GetMainAbility(EquipType kind) => kind switch
    {
        EquipType.Bat => EquipAbilityPower,
        EquipType.Hat => EquipAbilityContact,
        EquipType.Goggles => EquipAbilityImpact,
        _ => EquipAbilityBallflightspeed,
    };
}

[MessagePackObject]
public class EquipmentBasic
{
    [Key(0)] public int EquipBasicId { get; set; }
    [Key(1)] public int EquipType { get; set; }
    [Key(2)] public int EquipNameId { get; set; }
    [Key(3)] public int EquipInfoId { get; set; }
    [Key(4)] public string EquipResource { get; set; } = null!; // name of the model and sprite
    [Key(5)] public int GradeType { get; set; }
    [Key(6)] public int SkillBasicId { get; set; } // 0 if the equipment has no skill
    [Key(7)] public int GetPosition { get; set; } // ID of the card's ballpark, see CardInfo.StadiumId
    [Key(8)] public float AddHitAreaDiameter { get; set; } // added to the diameter of the hit area, in metres
    [Key(9)] public int EquipUiposition { get; set; } // determines the position in lists
    [Key(10)] public bool Enable { get; set; }
}

[MessagePackObject]
public class CardMaxLevel
{
    [Key(0)] public int Id { get; set; }
    [Key(1)] public int GradeType { get; set; }
    [Key(2)] public int MaxLevel { get; set; }
    [Key(3)] public int RewardType { get; set; }
    [Key(4)] public int Reward { get; set; } // gold for each card beyond the maximum level
}

[MessagePackObject]
public class DefaultEquipment
{
    [Key(0)] public int Id { get; set; }
    [Key(1)] public int EquipType { get; set; }
    [Key(2)] public int EquipId { get; set; } // ID of the equipment card
}
