/// <summary>The gauge that good swings fill; when it is full, the next home run is announced.</summary>
public sealed class Booster : InGameMember
{
    /// <summary>Counts a swing of the own batter.</summary>
    public void AddGauge(HitSpot spot)
    {
        var hitter = InGame.Mine.Hitter;
        if (!Match.GamePlay || !Match.Rules.FillsBoost || hitter.IsCharged)
            return;
        var bonus = IsGood(spot) ? hitter.Skills.Turn.PHRPointAdd : 0;
        var from = PercentOf(hitter);
        hitter.BoosterPoint += PointsOf(spot, hitter.Stats) + bonus;
        if (bonus > 0)
            Stage.PlayFXSound(SoundType.Effect_Skill_PredictedHRGauge);
        UiInGame.MoveBooster(from, hitter.IsCharged ? 100 : MathF.Min(PercentOf(hitter), 99), bonus > 0);
    }

    /// <summary>The home run was announced: what is left over begins the next round.</summary>
    public void EmptyAndRefill()
    {
        if (InGame.Playing)
            UiInGame.EmptyBooster(MathF.Min(PercentOf(InGame.Mine.Hitter), 100));
    }

    static float PercentOf(Hitter hitter) => hitter.BoosterPoint * 100f / hitter.BoosterGauge;

    static bool IsGood(HitSpot spot) => spot is >= HitSpot.CRITICAL and <= HitSpot.GOOD;

    /// <summary>The table lists the qualities from a miss upwards; cards add to the good ones.</summary>
    static int PointsOf(HitSpot spot, BatterStats batter)
    {
        var points = Tuning.GetFloat(GMType.PHRPoint_Miss + (HitSpot.Miss - spot));
        return (int)(IsGood(spot) ? points + (50 * batter.PhrPointUp) - 50 : points);
    }
}
