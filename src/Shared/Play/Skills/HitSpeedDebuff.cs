using SwingvaleTable;

/// <summary>The effect of an opponent's skill on the speed of a hit.</summary>
/// <param name="SpeedFactor">The factor by which the opponent's skill changes the speed of the hit.</param>
/// <param name="RestoredShare">The fraction by which the batter's own skills raise the reduced speed. 0.1 means 10 %.</param>
public readonly record struct HitSpeedDebuff(float SpeedFactor, float RestoredShare, SkillBasic Skill)
{
    /// <summary>
    /// Returns the factor on the speed of a hit. Critical hits aren't affected. The result never exceeds 1, so an opponent's
    /// skill can't make hits faster.
    /// </summary>
    public float GetSpeedFactor(HitSpot spot) => spot == HitSpot.CRITICAL ? 1
        : MathF.Min(SpeedFactor * (MathF.Max(MathF.Min(Bonus(spot), Skill.VelocityUpRatioCritical), RestoredShare) + 1), 1);

    /// <summary>Returns the fraction by which a perfect or great hit raises the reduced speed. 0.1 means 10 %.</summary>
    float Bonus(HitSpot spot) => spot switch
    {
        HitSpot.PERFECT => Skill.VelocityUpRatioPerfect + (RestoredShare * Skill.DfSkillConstant),
        HitSpot.GREAT => Skill.VelocityUpRatioGreat + (RestoredShare * Skill.DfSkillConstant),
        _ => 0,
    };
}
