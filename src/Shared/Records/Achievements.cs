using MessagePack;

namespace Swingvale;

/// <summary>The player's progress in an achievement.</summary>
[MessagePackObject]
public class AchievementData
{
    [Key(0)] public int Id { get; set; }
    [Key(1)] public int Level { get; set; } // the level that the player is working on
    [Key(2)] public int Count { get; set; } // progress towards the current level
    [Key(3)] public bool IsRewarded { get; set; } // whether the reward for the highest level has been claimed
}
