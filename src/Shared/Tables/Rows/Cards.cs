using MessagePack;

namespace SwingvaleTable;

[MessagePackObject]
public class Batter
{
    [Key(0)] public int BatterId { get; set; }
    [Key(1)] public int BatterBasicId { get; set; }
    [Key(2)] public int BatterLevelUpInfo { get; set; }
    [Key(3)] public int BatterAbilityPower { get; set; }
    [Key(4)] public int BatterAbilityImpact { get; set; }
    [Key(5)] public int BatterAbilityContact { get; set; }
    [Key(6)] public float PhrPointUp { get; set; }
    [Key(7)] public int BatterUpgradeCard { get; set; }
    [Key(8)] public int BatterUpgradeGold { get; set; }
}

[MessagePackObject]
public class BatterBasic
{
    [Key(0)] public int BatterBasicId { get; set; }
    [Key(1)] public int BatterNameId { get; set; }
    [Key(2)] public int BatterInfoId { get; set; }
    [Key(3)] public string BatterResource { get; set; } = null!;
    [Key(4)] public int GradeType { get; set; }
    [Key(5)] public float SwingSpeed { get; set; }
    [Key(6)] public int BatterPoseType { get; set; }
    [Key(7)] public int BatterSkill01Id { get; set; }
    [Key(8)] public int BatterSkill02Id { get; set; }
    [Key(9)] public int BatterAbilityLiner { get; set; }
    [Key(10)] public int GetPosition { get; set; }
    [Key(11)] public bool Mirroring { get; set; }
    [Key(12)] public int BatterUiposition { get; set; }
    [Key(13)] public bool Enable { get; set; }
}

[MessagePackObject]
public class Equipment
{
    [Key(0)] public int EquipId { get; set; }
    [Key(1)] public int EquipBasicId { get; set; }
    [Key(2)] public int EquipCardLevelUpInfo { get; set; }
    [Key(3)] public int EquipAbilityPower { get; set; }
    [Key(4)] public int EquipAbilityImpact { get; set; }
    [Key(5)] public int EquipAbilityContact { get; set; }
    [Key(6)] public int EquipAbilityBallflightspeed { get; set; }
    [Key(7)] public int SkillId { get; set; }
    [Key(8)] public int EquipUpgradeCard { get; set; }
    [Key(9)] public int EquipUpgradeGold { get; set; }
}

[MessagePackObject]
public class EquipmentBasic
{
    [Key(0)] public int EquipBasicId { get; set; }
    [Key(1)] public int EquipType { get; set; }
    [Key(2)] public int EquipNameId { get; set; }
    [Key(3)] public int EquipInfoId { get; set; }
    [Key(4)] public string EquipResource { get; set; } = null!;
    [Key(5)] public int GradeType { get; set; }
    [Key(6)] public int SkillBasicId { get; set; }
    [Key(7)] public int GetPosition { get; set; }
    [Key(8)] public float AddHitAreaDiameter { get; set; }
    [Key(9)] public int EquipUiposition { get; set; }
    [Key(10)] public bool Enable { get; set; }
}

[MessagePackObject]
public class CardMaxLevel
{
    [Key(0)] public int Id { get; set; }
    [Key(1)] public int GradeType { get; set; }
    [Key(2)] public int MaxLevel { get; set; }
    [Key(3)] public int RewardType { get; set; }
    [Key(4)] public int Reward { get; set; }
}

[MessagePackObject]
public class DefaultEquipment
{
    [Key(0)] public int Id { get; set; }
    [Key(1)] public int EquipType { get; set; }
    [Key(2)] public int EquipId { get; set; }
}
