/// <summary>
/// The types of reward boxes as used in the tables. Messages use <see cref="Swingvale.RewardBoxType"/>, which has the same
/// numbers but lacks <see cref="TrophyMax_Box"/>.
/// </summary>
public enum RewardBoxType
{
    None = 0,
    Daily_Box = 1,
    Star_Box = 2,
    LevelUp_Box = 3,
    Silver_Box = 4,
    Gold_Box = 5,
    Rare_Box = 6,
    Unique_Box = 7,
    Epic_Box = 8,
    Start_Box = 9,
    BattleStar_Box = 10,
    TrophyMax_Box = 11,
    End = 12,
}

public enum OpenBoxType { None, CoolTime, Instant_Open, End }

/// <summary>An unused list of item types. The tables and the code use <see cref="Swingvale.ItemType"/>.</summary>
public enum ItemType { None, Gold, Cash, Batter, Equipment, Skill, Time, End }

public enum RouletteRewardType
{
    None = 0,
    PointUP1 = 1,
    PointUP2 = 2,
    PointUP3 = 3,
    RouletteGold1 = 4,
    RouletteGold2 = 5,
    RouletteGold3 = 6,
    BoosterIronball = 7,
    BoosterTennisball = 8,
    BuffCriticalUp1 = 9,
    BuffCriticalUp2 = 10,
    BuffCriticalUp3 = 11,
    BuffBigBatData1 = 12,
    BuffBigBatData2 = 13,
    BigBatBuffData3 = 14,
    AdvantageGoldenball = 15,
    AdvantageGolfball = 16,
    End = 17,
}

public enum Reward_Type { None, Gold, Jewel, End }
