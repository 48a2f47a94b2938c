/// <summary>
/// The booster gauge. Each swing fills it, and good ones fill it faster. When it is full, the game predicts a
/// home run: in the next turn, a home run to a random third of the field earns extra points.
/// </summary>
public sealed class Booster : InGameMember
{
    public void AddGauge(HitSpot spot)
    {
        var hitter = InGame.Mine.Hitter;
        if (!Match.GamePlay || !Match.Rules.CanFillBooster || hitter.IsCharged)
            return;
        var bonus = BoosterGaugePoints.GetBonus(spot, hitter.Skills.Turn);
        var from = PercentOf(hitter);
        hitter.BoosterPoint += BoosterGaugePoints.GetPoints(spot, hitter.Stats, Tuning) + bonus;
        if (bonus > 0)
            Stage.PlayFXSound(SoundType.Effect_Skill_PredictedHRGauge);
        UiInGame.MoveBooster(from, hitter.IsCharged ? 100 : MathF.Min(PercentOf(hitter), 99), bonus > 0);
    }

    /// <summary>Empties the full gauge with an animation. Points beyond the maximum are kept.</summary>
    public void EmptyAndRefill()
    {
        if (InGame.Playing)
            UiInGame.EmptyBooster(MathF.Min(PercentOf(InGame.Mine.Hitter), 100));
    }

    static float PercentOf(Hitter hitter) => hitter.BoosterPoint * 100f / hitter.BoosterGauge;
}
