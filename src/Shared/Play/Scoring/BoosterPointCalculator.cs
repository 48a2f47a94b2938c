/// <summary>The points that swings add to the booster gauge. When the gauge is full, a home run can earn a bonus.</summary>
public static class BoosterPointCalculator
{
    public const int FullGauge = 1200;

    public static bool IsGood(HitSpot spot) => spot is >= HitSpot.CRITICAL and <= HitSpot.GOOD;

    /// <summary>Returns the points for a swing, depending on how well the bat hit the ball.</summary>
    public static int GetPoints(HitSpot spot, BatterStats batter, GameModifierTable tuning)
    {
        var points = tuning.GetFloat(GMType.PHRPoint_Miss + (HitSpot.Miss - spot));
        return (int)(IsGood(spot) ? points + (50 * batter.PhrPointUp) - 50 : points);
    }

    /// <summary>Returns the points that skills add for a hit in this turn, or 0 for a bad hit or a miss.</summary>
    public static int GetBonus(HitSpot spot, TurnBuffs turn) => IsGood(spot) ? turn.PHRPointAdd : 0;
}
