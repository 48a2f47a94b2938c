using Swingvale;

/// <summary>The records of the current match: streaks, best results, and progress for achievements and quests.</summary>
public partial class InGameManager
{
    public int Combo { get; set; }

    /// <summary>Number of consecutive home runs in the challenge's timed phase.</summary>
    public int ScuffleCombo { get; set; }

    /// <summary>The current streak of critical hits.</summary>
    public int Critical { get; set; }

    /// <summary>Whether a skill has just saved the player's series of home runs.</summary>
    public bool ComboBlock { get; set; }

    public int BestCombo { get; private set; }

    public int BestCritical { get; private set; }

    /// <summary>The longest home run, in feet.</summary>
    public float BestHitDistance { get; private set; }

    /// <summary>Number of fair balls, including home runs.</summary>
    public int FairBallCount { get; private set; }

    /// <summary>The longest fair ball, in feet.</summary>
    public float LongestHit { get; private set; }

    public Dictionary<AchievementType, int> AchievCounts { get; } = [];

    public Dictionary<QuestType, int> QuestCounts { get; } = [];

    public void AddAchievCount(AchievementType type) => SetAchiev(type, AchievCounts.GetValueOrDefault(type) + 1);

    public void SetAchiev(AchievementType type, int count) => AchievCounts[type] = count;

    public void AddQuestCount(QuestType type) => SetQuest(type, QuestCounts.GetValueOrDefault(type) + 1);

    public void SetQuest(QuestType type, int count) => QuestCounts[type] = count;

    /// <summary>Updates the streak of critical hits after a hit.</summary>
    public void CountCritical(bool critical)
    {
        Critical = critical ? Critical + 1 : 0;
        BestCritical = Math.Max(BestCritical, Critical);
    }

    public void CountHomerun()
    {
        Combo++;
        BestCombo = Math.Max(BestCombo, Combo);
    }

    public void CountScuffleHomerun()
    {
        ScuffleCombo++;
        BestCombo = Math.Max(BestCombo, ScuffleCombo);
    }

    /// <summary>Ends the player's streaks of home runs and critical hits after a miss or a ball that wasn't a home run.</summary>
    /// <param name="comboIsSafe">Whether a skill preserves the streak of home runs.</param>
    public void EndStreaks(bool comboIsSafe)
    {
        if (!comboIsSafe)
            Combo = 0;
        else if (Combo > 0)
            ComboBlock = true;
        Critical = 0;
    }

    public void CountHit(float metres)
    {
        FairBallCount++;
        LongestHit = Math.Max(LongestHit, Common.MeterToFit(metres, 1));
    }

    public void CountDistance(float metres)
    {
        var feet = Common.MeterToFit(metres, 1);
        if (feet <= BestHitDistance)
            return;
        BestHitDistance = feet;
        SetAchiev(AchievementType.DrivingDistance, (int)feet);
    }

    void ClearRecords()
    {
        AchievCounts.Clear();
        QuestCounts.Clear();
        BestHitDistance = LongestHit = FairBallCount = BestCritical = BestCombo = 0;
        ScuffleCombo = Critical = Combo = 0;
    }
}
