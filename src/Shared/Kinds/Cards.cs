public enum BatterPoseType { None, Right_Batter, Left_Batter, End }
public enum EquipType { None, Bat, Accessory, Goggles, Hat, End }

/// <summary>The tables' word for <see cref="Swingvale.GradeType"/>; the numbers that both have mean the same.</summary>
public enum GradeType { None, Normal, Minor, Major, Allstar, Legend, End }

/// <summary>What a ball's <c>KeepType</c> says.</summary>
public static class BallKeep
{
    /// <summary>It never runs out.</summary>
    public const int Unlimited = 0;

    public const int Counted = 1;

    /// <summary>It is counted, and listed only while the player has it or the shop sells it.</summary>
    public const int Rare = 2;
}
