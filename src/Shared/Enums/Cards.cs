public enum BatterPoseType { None, Right_Batter, Left_Batter, End }
public enum EquipType { None, Bat, Accessory, Goggles, Hat, End }

/// <summary>The grades of cards as used in the tables. The numbers match those of <see cref="Swingvale.GradeType"/>.</summary>
public enum GradeType { None, Normal, Minor, Major, Allstar, Legend, End }

/// <summary>The values of <c>KeepType</c> in the table of balls.</summary>
public static class BallSupplyType
{
    /// <summary>The player has an unlimited supply of this ball.</summary>
    public const int Unlimited = 0;

    public const int Counted = 1;

    /// <summary>The player has a limited number of these balls.</summary>
    public const int Rare = 2;
}
