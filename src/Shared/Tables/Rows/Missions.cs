using MessagePack;

namespace SwingvaleTable;

/// <summary>A mission of a player's first days. The row of type 0 is the box for finishing them all.</summary>
[MessagePackObject]
public class Openingmission
{
    [Key(0)] public int Id { get; set; }
    [Key(1)] public int OpmissionType { get; set; } // the mission's number
    [Key(2)] public int SuccessCount { get; set; }
    [Key(3)] public int NameId { get; set; } // text
    [Key(4)] public int InfoId { get; set; } // text
    [Key(5)] public int BoxId { get; set; } // box that opens with the reward
    [Key(6)] public int RewardItemType { get; set; } // an ItemType
    [Key(7)] public int RewardItemCount { get; set; }
    [Key(8)] public int MessagesIngameNo { get; set; } // text
    [Key(9)] public int MessagesIngameTitle { get; set; } // text
    [Key(10)] public int StadiumId { get; set; }
}

/// <summary>Not in use.</summary>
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

/// <summary>What a zone in the field brings.</summary>
[MessagePackObject]
public class Missionzone
{
    [Key(0)] public uint MissionZoneType { get; set; }
    [Key(1)] public float SingleValue { get; set; } // gold, or points of power or contact
}
