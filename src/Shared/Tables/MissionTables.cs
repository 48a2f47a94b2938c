using SwingvaleTable;

/// <summary>The first missions for new players, in order, and the reward box for completing them all.</summary>
public sealed class OpeningmissionTable : ListDataBase<Openingmission>
{
    public Openingmission? Get(int type) => First(row => row.OpmissionType == type);
}

/// <summary>The targets in the practice ballpark.</summary>
public sealed class MissionObjectTable : DictionaryDataBase<MissionObject, int>
{
    public MissionObject? GetMissionObject(int type) => First(row => row.MissionObjectType == type);
}

/// <summary>The values of the zones in the field, ordered by <see cref="MissionZoneType"/>.</summary>
public sealed class MissionzoneTable : ListDataBase<Missionzone>;
