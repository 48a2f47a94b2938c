using SwingvaleTable;

/// <summary>The effect of an opponent's skill on the speed of a hit.</summary>
/// <param name="SpeedFactor">The factor by which the opponent's skill changes the speed of the hit.</param>
/// <param name="RestoredShare">How much the batter's own skills increase the reduced speed again. 0.1 means 10 % more.</param>
public readonly record struct HitSpeedDebuff(float SpeedFactor, float RestoredShare, SkillBasic Skill)
{
    /// <summary>
    /// Returns the factor on the speed of a hit. Critical hits aren't affected. The result never exceeds 1, so an opponent's
    /// skill can't make hits faster.
    /// </summary>
    public float GetSpeedFactor(HitSpot spot) => spot == HitSpot.CRITICAL ? 1
        : MathF.Min(SpeedFactor * (MathF.Max(MathF.Min(Bonus(spot), Skill.VelocityUpRatioCritical), RestoredShare) + 1), 1);

    /// <summary>Returns how much a perfect or great hit increases the reduced speed again. 0.1 means 10 % more.</summary>
    float Bonus(HitSpot spot) => spot switch
    {
        HitSpot.PERFECT => Skill.VelocityUpRatioPerfect + (RestoredShare * Skill.DfSkillConstant),
        HitSpot.GREAT => Skill.VelocityUpRatioGreat + (RestoredShare * Skill.DfSkillConstant),
        _ => 0,
    };
}
