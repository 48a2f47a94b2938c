using SwingvaleTable;

/// <summary>The track of first missions for new players, in order, with the box at its end.</summary>
public sealed class OpeningmissionTable : ListDataBase<Openingmission>
{
    public Openingmission? Get(int type) => First(row => row.OpmissionType == type);
}

/// <summary>The toys that stand in the field to be hit.</summary>
public sealed class MissionObjectTable : DictionaryDataBase<MissionObject, int>
{
    /// <summary>Nothing in the game needs it yet.</summary>
    public MissionObject? GetMissionObject(int type) => First(row => row.MissionObjectType == type);
}

/// <summary>What each kind of zone in the field is worth, in the order of the kinds.</summary>
public sealed class MissionzoneTable : ListDataBase<Missionzone>;
