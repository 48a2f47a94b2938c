using MessagePack;

namespace Swingvale;

public enum SkillObjectType { None, Fixed, Random, End }
public enum StadiumRewardState { None, Cleared, Rewarded }

/// <summary>The player's trophies in a ballpark. The player's total is the sum of all ballparks.</summary>
[MessagePackObject]
public class StadiumData
{
    [Key(0)] public int StadiumId { get; set; }
    [Key(1)] public int Trophy { get; set; }
}

/// <summary>A pitch in a match, chosen before the match starts.</summary>
[MessagePackObject]
public class PitchingBallData
{
    [Key(0)] public int StrikeZoneId { get; set; } // cell of the strike zone from 1 to 9, row by row from the top
    [Key(1)] public int BallType { get; set; } // position in the pitcher's list of balls, starting at 1
}

/// <summary>An object in the ballpark with a skill. The player whose ball hits it uses the skill against an opponent.</summary>
[MessagePackObject]
public class SkillObject
{
    [Key(0)] public SkillObjectType Type { get; set; } // the target above the field (Fixed) or the scoreboard (Random)
    [Key(1)] public int ObjectId { get; set; }
    [Key(2)] public int SkillId { get; set; }
}
