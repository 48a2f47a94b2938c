using MessagePack;

namespace Swingvale;

public enum ChallengeObjectType { None, RandomBox, Scoreboard, Clock, Statue, GoldZone, Pole, End }
public enum OpeningMissionState { None, Cleared, Rewarded }

/// <summary>An object in the park that pays when a ball hits it.</summary>
[MessagePackObject]
public class ChallengeObject
{
    [Key(0)] public ChallengeObjectType ObjectType { get; set; }
    [Key(1)] public RewardType RewardType { get; set; } // gold or gems
    [Key(2)] public int RewardMin { get; set; }
    [Key(3)] public int RewardMax { get; set; }
}

[MessagePackObject]
public class MissionFence
{
    [Key(1)] public int Id { get; set; }
    [Key(2)] public int Type { get; set; }
}

/// <summary>How far the player has come with a mission; one that isn't there hasn't been cleared.</summary>
[MessagePackObject]
public class OpeningMissionData
{
    [Key(0)] public int MissionId { get; set; } // OpmissionType in the missions' table
    [Key(1)] public OpeningMissionState State { get; set; }
}
