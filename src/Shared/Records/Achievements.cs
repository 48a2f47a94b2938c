using MessagePack;

namespace Swingvale;

[MessagePackObject]
public class AchievementData
{
    [Key(0)] public int Id { get; set; }
    [Key(1)] public int Level { get; set; }
    [Key(2)] public int Count { get; set; }
    [Key(3)] public bool IsRewarded { get; set; }
}
