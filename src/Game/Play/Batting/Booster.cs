/// <summary>The gauge that good swings fill; when it is full, the next home run is announced.</summary>
public sealed class Booster : InGameMember
{
    /// <summary>Counts a swing of the own batter.</summary>
    public void AddGauge(HitSpot spot)
    {
        var hitter = InGame.Mine.Hitter;
        if (!Match.GamePlay || Match.GameMode == GameMode.Tutorial || hitter.IsCharged)
            return;
        var bonus = spot is HitSpot.CRITICAL or HitSpot.PERFECT or HitSpot.GREAT or HitSpot.GOOD ? hitter.Skills.Turn.PHRPointAdd : 0;
        var from = PercentOf(hitter);
        hitter.BoosterPoint += PointsOf(spot, hitter.Stats) + bonus;
        UiInGame.MoveBooster(from, hitter.IsCharged ? 100 : MathF.Min(PercentOf(hitter), 99), bonus > 0);
    }

    /// <summary>The home run was announced: what is left over begins the next round.</summary>
    public void EmptyAndRefill()
    {
        if (InGame.Playing)
            UiInGame.EmptyBooster(MathF.Min(PercentOf(InGame.Mine.Hitter), 100));
    }

    static float PercentOf(Hitter hitter) => hitter.BoosterPoint * 100f / hitter.BoosterGauge;

    static int PointsOf(HitSpot spot, BatterStats batter) => spot switch
    {
        HitSpot.CRITICAL or HitSpot.PERFECT or HitSpot.GREAT or HitSpot.GOOD =>
            (int)(Tuning.GetFloat(GMType.PHRPoint_Miss + (HitSpot.Miss - spot)) + (50 * batter.PhrPointUp) - 50),
        HitSpot.BAD or HitSpot.Miss => Tuning.GetInt(GMType.PHRPoint_Miss + (HitSpot.Miss - spot)),
        _ => 0,
    };
}
