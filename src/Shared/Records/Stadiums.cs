using MessagePack;

namespace Swingvale;

public enum SkillObjectType { None, Fixed, Random, End }
public enum StadiumRewardState { None, Cleared, Rewarded }

/// <summary>The player's trophies in a stadium; those of all stadiums add up to the player's total.</summary>
[MessagePackObject]
public class StadiumData
{
    [Key(0)] public int StadiumId { get; set; }
    [Key(1)] public int Trophy { get; set; }
}

/// <summary>A pitch of a match, agreed before it begins.</summary>
[MessagePackObject]
public class PitchingBallData
{
    [Key(0)] public int StrikeZoneId { get; set; } // 1 to 9, by rows from the top left
    // From a server, the place in the pitcher's list of balls, from 1; otherwise a ball's id.
    [Key(1)] public int BallType { get; set; }
}

/// <summary>An object in the park that turns a skill against the others when a ball hits it.</summary>
[MessagePackObject]
public class SkillObject
{
    [Key(0)] public SkillObjectType Type { get; set; } // every other type than Random counts as fixed
    [Key(1)] public int ObjectId { get; set; }
    [Key(2)] public int SkillId { get; set; }
}
