using SwingvaleTable;

/// <summary>How a skill that the opponent sent weakens this turn's hit, and how the batter's own skills counter it.</summary>
/// <param name="Minus">Factor on the hit's speed.</param>
/// <param name="Plus">Counter of the passives against skills of this kind.</param>
public readonly record struct Debuff(float Minus, float Plus, SkillBasic Skill)
{
    /// <summary>Only a critical hit is free of it. Whatever is won back, nobody hits harder for a prank.</summary>
    public float Factor(HitSpot spot) => spot == HitSpot.CRITICAL ? 1
        : MathF.Min(Minus * (MathF.Max(MathF.Min(Bonus(spot), Skill.VelocityUpRatioCritical), Plus) + 1), 1);

    /// <summary>Good hits win some back by themselves.</summary>
    float Bonus(HitSpot spot) => spot switch
    {
        HitSpot.PERFECT => Skill.VelocityUpRatioPerfect + (Plus * Skill.DfSkillConstant),
        HitSpot.GREAT => Skill.VelocityUpRatioGreat + (Plus * Skill.DfSkillConstant),
        _ => 0,
    };
}
