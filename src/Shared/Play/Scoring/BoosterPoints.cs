/// <summary>What swings add to the gauge that announces home runs.</summary>
public static class BoosterPoints
{
    public const int FullGauge = 1200;

    public static bool IsGood(HitSpot spot) => spot is >= HitSpot.CRITICAL and <= HitSpot.GOOD;

    /// <summary>The table lists the qualities from a miss upwards; cards add to the good ones.</summary>
    public static int Of(HitSpot spot, BatterStats batter, GameModifierTable tuning)
    {
        var points = tuning.GetFloat(GMType.PHRPoint_Miss + (HitSpot.Miss - spot));
        return (int)(IsGood(spot) ? points + (50 * batter.PhrPointUp) - 50 : points);
    }

    /// <summary>What this turn's skills add to a good swing.</summary>
    public static int Bonus(HitSpot spot, TurnBuffs turn) => IsGood(spot) ? turn.PHRPointAdd : 0;
}
