/// <summary>The player's progress in an achievement.</summary>
public sealed class AchievementData : IComparable<AchievementData>
{
    const int Levels = 5;

    public required int Id { get; init; }

    /// <summary>The level that the player is working on.</summary>
    public int Level { get; init; } = 1;

    /// <summary>The progress towards the current level.</summary>
    public int Count { get; init; }

    /// <summary>Whether the reward of the highest level was collected, so that the achievement is finished.</summary>
    public bool IsRewarded { get; init; }

    /// <summary>Whether the current level is complete and its reward can be collected.</summary>
    public bool IsClaimable =>
        !IsRewarded && Tables.AchievementTable.Get(Id, Level) is { } row && Count >= row.AchievementCondition;

    /// <summary>The number of completed levels, including one whose reward hasn't been collected yet.</summary>
    public int Stars
    {
        get
        {
            var level = Math.Min(Level, Levels);
            return IsRewarded || Count >= Tables.AchievementTable.Get(Id, level)?.AchievementCondition ? level : level - 1;
        }
    }

    /// <summary>The completed share of the current level, or 0 if the level doesn't exist.</summary>
    double Progress => Tables.AchievementTable.Get(Id, Level) is { } row
        ? (Count + 0.0001) / row.AchievementCondition
        : 0;

    /// <summary>Sorts achievements by the progress towards their current level, highest first. Finished ones are last.</summary>
    public int CompareTo(AchievementData? other) => other is null ? -1
        : IsRewarded != other.IsRewarded ? IsRewarded.CompareTo(other.IsRewarded)
        : !IsRewarded && Progress != other.Progress ? other.Progress.CompareTo(Progress)
        : Id.CompareTo(other.Id);
}
