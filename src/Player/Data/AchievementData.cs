/// <summary>The player's progress in an achievement.</summary>
public sealed class AchievementData : IComparable<AchievementData>
{
    const int Levels = 5;

    public required int Id { get; init; }

    /// <summary>The level being worked on.</summary>
    public int Level { get; init; } = 1;

    /// <summary>Progress toward that level.</summary>
    public int Count { get; init; }

    /// <summary>The last level's reward has been collected.</summary>
    public bool IsRewarded { get; init; }

    /// <summary>Its level is done, and the reward waits.</summary>
    public bool IsClaimable =>
        !IsRewarded && Tables.AchievementTable.Get(Id, Level) is { } row && Count >= row.AchievementCondition;

    /// <summary>Levels that are done, whether their reward was taken or not.</summary>
    public int Stars
    {
        get
        {
            var level = Math.Min(Level, Levels);
            return IsRewarded || Count >= Tables.AchievementTable.Get(Id, level)?.AchievementCondition ? level : level - 1;
        }
    }

    /// <summary>From 1 on the level can be claimed. One that doesn't exist has none, and so comes after all others.</summary>
    double Progress => Tables.AchievementTable.Get(Id, Level) is { } row
        ? (Count + 0.0001) / row.AchievementCondition
        : 0;

    /// <summary>
    /// The order of the list: the most advanced first, what is finished last. Of equals, the one that a newcomer meets first.
    /// </summary>
    public int CompareTo(AchievementData? other) => other is null ? -1
        : IsRewarded != other.IsRewarded ? IsRewarded.CompareTo(other.IsRewarded)
        : !IsRewarded && Progress != other.Progress ? other.Progress.CompareTo(Progress)
        : Id.CompareTo(other.Id);
}
