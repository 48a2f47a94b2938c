/// <summary>The gauge that good swings fill; when it is full, the next home run is announced.</summary>
public sealed class Booster : InGameMember
{
    /// <summary>Counts a swing of the player's own batter.</summary>
    public void AddGauge(HitSpot spot)
    {
        var hitter = InGame.Mine.Hitter;
        if (!Match.GamePlay || !Match.Rules.FillsBoost || hitter.IsCharged)
            return;
        var bonus = BoosterPoints.Bonus(spot, hitter.Skills.Turn);
        var from = PercentOf(hitter);
        hitter.BoosterPoint += BoosterPoints.Of(spot, hitter.Stats, Tuning) + bonus;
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
}
