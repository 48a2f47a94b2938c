/// <summary>
/// The booster gauge. Each swing fills it a little, and good hits fill it faster. When it is full, the game predicts a home run:
/// in the next turn, a home run to a random third of the field earns extra points.
/// </summary>
public sealed class Booster : InGameMember
{
    public void AddGauge(HitSpot spot)
    {
        var hitter = InGame.Mine.Hitter;
        if (!Match.GamePlay || !Match.Rules.CanFillBooster || hitter.IsCharged)
            return;
        var bonus = BoosterPointCalculator.GetBonus(spot, hitter.Skills.Turn);
        var from = PercentOf(hitter);
        hitter.BoosterPoint += BoosterPointCalculator.GetPoints(spot, hitter.Stats, Tuning) + bonus;
        if (bonus > 0)
            Stage.PlayFXSound(SoundType.Effect_Skill_PredictedHRGauge);
        UiInGame.MoveBooster(from, hitter.IsCharged ? 100 : MathF.Min(PercentOf(hitter), 99), bonus > 0);
    }

    /// <summary>Shows how the full gauge is emptied and then filled with the points that are left over.</summary>
    public void EmptyAndRefill()
    {
        if (InGame.Playing)
            UiInGame.EmptyBooster(MathF.Min(PercentOf(InGame.Mine.Hitter), 100));
    }

    static float PercentOf(Hitter hitter) => hitter.BoosterPoint * 100f / hitter.BoosterGauge;
}
