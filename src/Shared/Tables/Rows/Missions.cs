using MessagePack;

namespace SwingvaleTable;

/// <summary>One of the first missions for new players. The row with type 0 is the reward for completing them all.</summary>
[MessagePackObject]
public class Openingmission
{
    [Key(0)] public int Id { get; set; }
    [Key(1)] public int OpmissionType { get; set; } // number of the mission, or 0 for the final reward
    [Key(2)] public int SuccessCount { get; set; }
    [Key(3)] public int NameId { get; set; }
    [Key(4)] public int InfoId { get; set; }
    [Key(5)] public int BoxId { get; set; }
    [Key(6)] public int RewardItemType { get; set; } // a value of Swingvale.ItemType
    [Key(7)] public int RewardItemCount { get; set; }
    [Key(8)] public int MessagesIngameNo { get; set; } // ID of the text that shows the mission's number in a match
    [Key(9)] public int MessagesIngameTitle { get; set; } // ID of the text that shows the mission's goal in a match
    [Key(10)] public int StadiumId { get; set; }
}

[MessagePackObject]
public class MissionObject
{
    [Key(0)] public int MissionObjectId { get; set; }
    [Key(1)] public int MissionObjectType { get; set; }
    [Key(2)] public string PrefabName { get; set; } = null!;
    [Key(3)] public float Point { get; set; }
    [Key(4)] public float Gold { get; set; }
    [Key(5)] public int Booster { get; set; }
}

/// <summary>The reward for hitting a zone of the field. No game mode has zones yet.</summary>
[MessagePackObject]
public class Missionzone
{
    [Key(0)] public uint MissionZoneType { get; set; }
    [Key(1)] public float SingleValue { get; set; } // amount of gold, or increase of the batter's power or contact
}
