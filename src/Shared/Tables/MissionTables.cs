using SwingvaleTable;

/// <summary>The first missions for new players, in order, and the reward box for completing them all.</summary>
public sealed class OpeningmissionTable : ListDataBase<Openingmission>
{
    public Openingmission? Get(int type) => First(row => row.OpmissionType == type);
}

/// <summary>The targets in the practice ballpark. Not used yet.</summary>
public sealed class MissionObjectTable : DictionaryDataBase<MissionObject, int>
{
    public MissionObject? GetMissionObject(int type) => First(row => row.MissionObjectType == type);
}

/// <summary>The rewards for hitting zones of the field, in the order of <see cref="MissionZoneType"/>.</summary>
public sealed class MissionzoneTable : ListDataBase<Missionzone>;
