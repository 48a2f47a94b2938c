/// <summary>
/// Numbers nine mission zones, three tiers each of three kinds, from 1 to 9 between None and End.
/// </summary>
public enum MissionZoneType
{
    None = 0,
    MissionZoneHittingGoldData1 = 1,
    MissionZoneHittingGoldData2 = 2,
    MissionZoneHittingGoldData3 = 3,
    MissionZonePowUpData1 = 4,
    MissionZonePowUpData2 = 5,
    MissionZonePowUpData3 = 6,
    MissionZoneConUpData1 = 7,
    MissionZoneConUpData2 = 8,
    MissionZoneConUpData3 = 9,
    End = 10,
}
