using Swingvale;

/// <summary>What the match has brought so far: streaks, bests, and progress for achievements and quests.</summary>
public partial class InGameManager
{
    /// <summary>Home runs in a row.</summary>
    public int Combo { get; set; }

    /// <summary>Home runs in a row during the challenge's last minute.</summary>
    public int ScuffleCombo { get; set; }

    /// <summary>Critical swings in a row.</summary>
    public int Critical { get; set; }

    /// <summary>A skill has just saved the combo.</summary>
    public bool ComboBlock { get; set; }

    public int BestCombo { get; private set; }

    public int BestCritical { get; private set; }

    /// <summary>The longest home run, in feet.</summary>
    public float BestHitDistance { get; private set; }

    /// <summary>Fair balls, over the fence or not.</summary>
    public int Hits { get; private set; }

    /// <summary>The longest fair ball, in feet.</summary>
    public float LongestHit { get; private set; }

    public Dictionary<AchievementType, int> AchievCounts { get; } = [];

    public Dictionary<QuestType, int> QuestCounts { get; } = [];

    public void AddAchievCount(AchievementType type) => SetAchiev(type, AchievCounts.GetValueOrDefault(type) + 1);

    public void SetAchiev(AchievementType type, int count) => AchievCounts[type] = count;

    public void AddQuestCount(QuestType type) => SetQuest(type, QuestCounts.GetValueOrDefault(type) + 1);

    public void SetQuest(QuestType type, int count) => QuestCounts[type] = count;

    /// <summary>A critical swing lengthens its streak, any other ends it.</summary>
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

    /// <summary>A ball without a home run ends the streaks, unless a skill protects the combo.</summary>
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
        Hits++;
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
        BestHitDistance = LongestHit = Hits = BestCritical = BestCombo = 0;
        ScuffleCombo = Critical = Combo = 0;
    }
}
