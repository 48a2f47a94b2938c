using MessagePack;

namespace Swingvale;

public enum SkillObjectType { None, Fixed, Random, End }
public enum StadiumRewardState { None, Cleared, Rewarded }

[MessagePackObject]
public class StadiumData
{
    [Key(0)] public int StadiumId { get; set; }
    [Key(1)] public int Trophy { get; set; }
}

[MessagePackObject]
public class PitchingBallData
{
    [Key(0)] public int StrikeZoneId { get; set; }
    [Key(1)] public int BallType { get; set; }
}

[MessagePackObject]
public class SkillObject
{
    [Key(0)] public SkillObjectType Type { get; set; }
    [Key(1)] public int ObjectId { get; set; }
    [Key(2)] public int SkillId { get; set; }
}
