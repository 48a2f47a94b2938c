using SwingvaleTable;

/// <summary>The effect of an opponent's skill on the speed of a hit.</summary>
/// <param name="Minus">The factor on the speed.</param>
/// <param name="Plus">The share of the speed that the batter's passive skills restore.</param>
public readonly record struct Debuff(float Minus, float Plus, SkillBasic Skill)
{
    /// <summary>
    /// Returns the factor on the speed of a hit. Critical hits aren't affected. The result never exceeds 1, so an opponent's
    /// skill can't make hits faster.
    /// </summary>
    public float Factor(HitSpot spot) => spot == HitSpot.CRITICAL ? 1
        : MathF.Min(Minus * (MathF.Max(MathF.Min(Bonus(spot), Skill.VelocityUpRatioCritical), Plus) + 1), 1);

    /// <summary>Returns the share of the speed that perfect and great hits restore.</summary>
    float Bonus(HitSpot spot) => spot switch
    {
        HitSpot.PERFECT => Skill.VelocityUpRatioPerfect + (Plus * Skill.DfSkillConstant),
        HitSpot.GREAT => Skill.VelocityUpRatioGreat + (Plus * Skill.DfSkillConstant),
        _ => 0,
    };
}
