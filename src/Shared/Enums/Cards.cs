public enum BatterPoseType { None, Right_Batter, Left_Batter, End }
public enum EquipType { None, Bat, Accessory, Goggles, Hat, End }

/// <summary>The grades of cards as used in the tables. <see cref="Swingvale.GradeType"/> has the same numbers.</summary>
public enum GradeType { None, Normal, Minor, Major, Allstar, Legend, End }

/// <summary>How players get a type of ball. These are the values of <c>KeepType</c> in the table of balls.</summary>
public static class BallAvailability
{
    /// <summary>A ball that never runs out.</summary>
    public const int Unlimited = 0;

    /// <summary>A ball that is used up when it is thrown. The shop always sells it.</summary>
    public const int Counted = 1;

    /// <summary>A ball that is used up when it is thrown. The shop only sells it on some days.</summary>
    public const int Rare = 2;
}
