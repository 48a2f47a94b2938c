/// <summary>The player's progress in an achievement.</summary>
public sealed class AchievementData : IComparable<AchievementData>
{
    public required int Id { get; init; }

    /// <summary>The level being worked on.</summary>
    public int Level { get; init; } = 1;

    /// <summary>Progress toward that level.</summary>
    public int Count { get; init; }

    /// <summary>The last level's reward has been collected.</summary>
    public bool IsRewarded { get; init; }

    /// <summary>A share of what the level asks for, from 1 on it can be claimed. A level that doesn't exist comes behind all others.</summary>
    double Progress => TableManager.Instance.AchievementTable.Get(Id, Level) is { } row
        ? (Count + 0.0001) / row.AchievementCondition
        : 0;

    /// <summary>The order of the list: the most advanced first, what is finished last.</summary>
    public int CompareTo(AchievementData? other) => other is null ? -1
        : IsRewarded != other.IsRewarded ? IsRewarded.CompareTo(other.IsRewarded)
        : IsRewarded ? 0
        : other.Progress.CompareTo(Progress);
}
