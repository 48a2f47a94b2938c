using MessagePack;

namespace Swingvale;

/// <summary>The player's progress in an achievement.</summary>
[MessagePackObject]
public class AchievementData
{
    [Key(0)] public int Id { get; set; }
    [Key(1)] public int Level { get; set; } // being worked on
    [Key(2)] public int Count { get; set; } // toward that level
    [Key(3)] public bool IsRewarded { get; set; } // the last level's reward has been collected
}
