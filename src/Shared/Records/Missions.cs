using MessagePack;

namespace Swingvale;

public enum ChallengeObjectType { None, RandomBox, Scoreboard, Clock, Statue, GoldZone, Pole, End }
public enum OpeningMissionState { None, Cleared, Rewarded }

/// <summary>A target that gives a reward in the challenge: an object, or the area where home runs earn additional gold.</summary>
[MessagePackObject]
public class ChallengeObject
{
    [Key(0)] public ChallengeObjectType ObjectType { get; set; }
    [Key(1)] public RewardType RewardType { get; set; } // gold, gems or additional time for the challenge
    [Key(2)] public int RewardMin { get; set; }
    [Key(3)] public int RewardMax { get; set; }
}

[MessagePackObject]
public class MissionFence
{
    [Key(1)] public int Id { get; set; }
    [Key(2)] public int Type { get; set; }
}

/// <summary>The player's progress in a mission for new players. Missions without an entry haven't been completed.</summary>
[MessagePackObject]
public class OpeningMissionData
{
    [Key(0)] public int MissionId { get; set; } // the OpmissionType of the mission in its table, or 0 for the final reward box
    [Key(1)] public OpeningMissionState State { get; set; }
}
