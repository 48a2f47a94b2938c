/// <summary>The limits of the reward box that players fill by winning duels.</summary>
public static class DuelWinBoxLimits
{
    /// <summary>Number of stars needed to fill the box.</summary>
    public const int StarsPerBox = 12;

    /// <summary>Maximum number of boxes that a player can open per period of 24 hours.</summary>
    public const int MaxBoxes = 2;
}
